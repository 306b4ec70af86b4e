using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator;

/// <summary>The ring of cells beside a city and the one behind it, where things that cities live from are put.</summary>
internal sealed class CitySurroundings(ObjectMap objects, HexValueMap<AMapObjectPreset?> terrain, IRandom rng)
{
    private const int NearCount = 6;

    private readonly Position2D[] _cells = new Position2D[18];
    private readonly HexMapMask _cleared = new(objects.Size, objects.HexGridType);

    /// <summary>Cells beyond the map are among them; nothing can be put there.</summary>
    public ArraySegment<Position2D> Near => new(_cells, 0, NearCount);
    public ArraySegment<Position2D> Far => new(_cells, NearCount, _cells.Length - NearCount);
    public ArraySegment<Position2D> All => _cells;

    /// <summary>Goes on to another city and empties its rings, but for cells where another city has got its things already.</summary>
    /// <param name="kept">Things that stay.</param>
    public void MoveTo(Position2D city, IReadOnlyCollection<AMapObjectPreset>? kept = null)
    {
        var center = city.ToCubeCoord(objects.HexGridType);
        for (var i = 0; i < _cells.Length; i++)
        {
            var step = i < NearCount ? CubeCoordinates.BaseDirectionVectors[i] : CubeCoordinates.LengthTwoDirectionVectors[i - NearCount];
            var cell = _cells[i] = (center + step).ToOffsetCoord(objects.HexGridType);
            if (!_cleared.TryGetValueAt(cell.x, cell.y, out var isCleared) || isCleared)
                continue;
            objects.GetValueAt(cell)?.RemoveAll(thing => kept?.Contains(thing) != true);
            _cleared.SetValueAt(cell, true);
        }
    }

    public List<AMapObjectPreset>? ObjectsAt(Position2D cell) => objects.TryGetValueAt(cell.x, cell.y, out var things) ? things : null;

    /// <summary>Puts a number of things on random cells, at most one on each.</summary>
    /// <param name="kinds">How many kinds there are to choose from on each cell.</param>
    public void Spawn(ArraySegment<Position2D> cells, int amount, int kinds, Func<int, Position2D, MapObjectRestrictionPreset?> kindAt)
    {
        using var free = TempList<Position2D>.GetList(cells.Count);
        foreach (var cell in cells)
            if (TileAt(cell) != null)
                free.Add(cell);

        foreach (var index in RandomHelper.RandomIndexEnumerate(free.Count, rng))
        {
            if (amount <= 0)
                break;
            foreach (var kind in RandomHelper.RandomIndexEnumerate(kinds, rng))
            {
                if (!TrySpawn(free[index], kindAt(kind, free[index])))
                    continue;
                amount--;
                break;
            }
        }
    }

    public bool TrySpawn(Position2D cell, MapObjectRestrictionPreset? preset)
    {
        var things = ObjectsAt(cell);
        if (preset == null || !preset.CanBeSpawnedOnTile(TileAt(cell), things))
            return false;
        if (things == null)
            objects.SetValueAt(cell, things = []);
        things.Add(preset.MapObject!);
        return true;
    }

    private AMapObjectPreset? TileAt(Position2D cell) => terrain.TryGetValueAt(cell.x, cell.y, out var tile) ? tile : null;
}
