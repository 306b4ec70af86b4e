/*
 * Answers questions about the running match and keeps the lists behind the answers. AddCell fills
 * _cells, while RegisterMapEntity and UnregisterMapEntity keep _cities and _units in step with the
 * entities that come and go. Turn number, play time and current player live in the map data, not
 * here, so they need a loaded match. A flag raised by OnTurnStarted and lowered by OnTurnEnded
 * decides whether SaveWorld may run.
 */
using Map.Presentation;

namespace Map.World;

/// <summary>
/// The living match. This side answers questions about it; the others load it, bring it to life entity by entity, make what is
/// new in it, and show it out of the fog.
/// </summary>
public sealed partial class GameWorld : AGameWorld<HexCell, HexPlayer>, IGameWorldWithCities
{
    private readonly List<HexCell> _cells = [];
    private readonly List<HexCity> _cities = [];
    private AMapData? _mapData;
    private bool _hasTurnBegun;

    /// <summary>Makes everything that the match has in the scene.</summary>
    [Authored] public WorldGraphics WorldGraphics = null!;

    public override IReadOnlyList<HexCell> Cells => _cells;
    public IReadOnlyList<HexCity> Cities => _cities;
    IReadOnlyList<BaseCity> IGameWorldWithCities.Cities => _cities;
    public override WorldGraphics Graphics => WorldGraphics;
    /// <summary>
    /// Null until LoadWorld has run, in spite of its type; members that read through it fail before
    /// then.
    /// </summary>
    public override AMapData MapData => _mapData!;
    public override int TurnNumber { get => MapData.TurnNumber; set => MapData.TurnNumber = value; }
    public override long WorldPlayTime { get => MapData.WorldPlayTime; set => MapData.WorldPlayTime = value; }
    public override int CurrentPlayerNumber { get => MapData.CurrentPlayerNumber; set => MapData.CurrentPlayerNumber = value; }
    public override ABasePlayer? CurrentPlayer => GetPlayerByItsNumber(CurrentPlayerNumber);
    public override int Observer => WorldGraphics.Observer;

    public override int GetNewUniqueEntityID() => MapData.GamePersistentData.GetNewUniqueEntityID();
    public override int GetNumberOfActivePlayers() => Players.Count(player => !player.Data.IsDefeated);

    /// <summary>
    /// Goes by the number a player carries, not by its place in the list; null if nobody has it.
    /// </summary>
    public override ABasePlayer? GetPlayerByItsNumber(int playerNumber)
    {
        foreach (var player in Players)
            if (player.PlayerNumber == playerNumber)
                return player;
        return null;
    }

    /// <summary>Adds to the given list, or to a new one.</summary>
    public override List<ABaseUnit> GetUnits(int playerNumber, List<ABaseUnit>? destList)
    {
        destList ??= [];
        foreach (var unit in _units)
            if (unit.TryGetOwnerPlayer(out var owner) && owner.PlayerNumber == playerNumber)
                destList.Add(unit);
        return destList;
    }

    /// <summary>
    /// Both lists are added to and not emptied first, so pass empty ones for a fresh answer. A unit
    /// whose relation to the player is neither Owned nor Enemy lands in neither.
    /// </summary>
    public override void SplitUnits(int playerNumber, List<ABaseUnit> ownedList, List<ABaseUnit> enemyList, bool onlyVisibleEnemies)
    {
        GetOwnedUnits(playerNumber, ownedList);
        GetEnemyUnits(playerNumber, enemyList, onlyVisibleEnemies);
    }

    public override void GetOwnedUnits(int playerNumber, List<ABaseUnit> ownedList)
    {
        var player = GetPlayerByItsNumber(playerNumber);
        foreach (var unit in _units)
            if (unit.GetRelationTo(player) == EntityRelation.Owned)
                ownedList.Add(unit);
    }

    /// <param name="onlyVisibleEnemies">Those on cells that the player knows; nobody sees who is aboard a ship.</param>
    public override void GetEnemyUnits(int playerNumber, List<ABaseUnit> enemyList, bool onlyVisibleEnemies)
    {
        var player = GetPlayerByItsNumber(playerNumber);
        // With onlyVisibleEnemies false the cell is not looked at. With it true, a unit whose
        // container is not a cell fails the cast and is left out, even if its carrier stands on
        // known land.
        foreach (var unit in _units)
            if (unit.GetRelationTo(player) == EntityRelation.Enemy
                && (!onlyVisibleEnemies || unit.TryCastParentContainer(out ABaseCell? cell) && cell.IsRevealedForPlayer(playerNumber)))
                enemyList.Add(unit);
    }

    public bool TryGetAnyPlayerCity<T>(int playerNumber, [NotNullWhen(true)] out T? city) where T : BaseCity
    {
        // The first match in the order in which the cities were registered; null if the player has
        // none of type T.
        city = _cities.OfType<T>().FirstOrDefault(candidate => candidate.TryGetOwnerPlayer(out var owner) && owner.PlayerNumber == playerNumber);
        return city != null;
    }

    public override void SaveWorld()
    {
        if (_hasTurnBegun)
            throw new InvalidOperationException($"The turn of player {CurrentPlayerNumber} has begun. It begins once more when the match is resumed, "
                + "and would pay twice: save before it, or after its end.");
        MapData.Save();
    }

    public override void OnTurnStarted()
    {
        // Raised before the base starts the turn, so a save asked for during that work is refused
        // already.
        _hasTurnBegun = true;
        base.OnTurnStarted();
    }

    public override void OnTurnEnded()
    {
        base.OnTurnEnded();
        (CurrentPlayer as HexPlayer)?.CountDownEffects();
        // Lowered last, so a save cannot fall between the end of the turn and the countdown of
        // effects. If a step above throws, saving stays barred.
        _hasTurnBegun = false;
    }

    public override void AddCell(HexCell? cell)
    {
        if (!cell.Exists())
            return;
        _cells.Add(cell);
        base.AddCell(cell);
    }

    /// <summary>The files of the match are let go with its scene.</summary>
    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        // Done here and not in UnloadWorld, because Reload still needs the records after the scene
        // is emptied. Null when no match was loaded.
        _mapData?.Dispose();
    }

    protected override void RegisterMapEntity(IMapEntity mapEntity)
    {
        if (mapEntity is HexCity city)
            _cities.Add(city);
        else if (mapEntity is ABaseUnit unit)
            _units.Add(unit);
    }

    protected override void UnregisterMapEntity(IMapEntity mapEntity)
    {
        // The graphics may be gone before the entity when the scene is torn down, hence OrNull.
        if (mapEntity is IBuildableMapObject buildable)
            WorldGraphics.OrNull()?.DestroyGraphics(buildable);
        else if (mapEntity is HexCity city)
            _cities.Remove(city);
        else if (mapEntity is ABaseUnit unit)
            _units.Remove(unit);
    }
}
