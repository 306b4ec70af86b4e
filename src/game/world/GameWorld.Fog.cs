using Map.Presentation;
using UI.LevelUI;

namespace Map.World;

/// <summary>What the player before the screen sees of the match.</summary>
public sealed partial class GameWorld
{
    /// <summary>Seconds between the first two cells that appear; each next step is shorter.</summary>
    [Authored] public float PerCellDelay = 0.05f;
    [Authored] public float DelayDelta = 0.005f;
    [Authored] public float MinDelay = 0.000001f;

    /// <summary>Shows the map through the eyes of another player.</summary>
    public override void SetObserver(int playerNumber)
    {
        MapEventAggregator.Trigger(UIEvent.DeselectMapObjectBtnEvent);
        WorldGraphics.SetObserver(playerNumber, apply: true);
    }

    public bool IsCellRevealed(HexCell hexCell, int observer) => WorldGraphics.IsCellRevealed(hexCell, observer);
    public void UpdateRevealedCellNeighbors(HexCell hexCell, int observer) => WorldGraphics.UpdateRevealedCellNeighbors(hexCell, observer);

    /// <summary>Draws the border of a city anew.</summary>
    public void UpdateCityBoarder(HexCity city) =>
        city.ExecuteOnOwnedEntitiesOfType<OwnedLand>(land => land.Graphic?.UpdateBorder(land, null));

    /// <summary>Lets the known map appear as a wave from a centre, land first and then the fog around it. Fog that lies there already stays.</summary>
    public void SpiralReveal(CubeCoordinates center, HexGridType hexGridType, int observer)
    {
        var isOtherObserver = observer != Observer;
        if (isOtherObserver)
            WorldGraphics.SetObserver(observer, apply: false);
        var wave = GetWave(center, hexGridType, cell => cell.IsRevealed);
        var landCount = wave.Count;
        wave.AddRange(GetWave(center, hexGridType, cell => !cell.IsRevealed && cell.IsShadow && cell.Graphics is not HexCellGraphic { State: HexCellGraphic.DisplayState.ShadowMerged }));

        foreach (var cell in wave)
        {
            cell.Graphics?.SetStaticState(false, update: false);
            cell.SetShadowState(false, notify: false);
            cell.SetRevealedState(false, notify: true);
        }
        for (var i = 0; i < wave.Count; i++)
        {
            if (i < landCount)
                wave[i].SetRevealedState(true, notify: true);
            else
                wave[i].SetShadowState(true, notify: true);
        }
        if (isOtherObserver)
            WorldGraphics.UpdateGraphics();
        WorldGraphics.AnimateRevealAndShadow([.. wave], PerCellDelay, DelayDelta, MinDelay);
    }

    /// <summary>The wanted cells ring by ring, until the farthest corner of the map is reached.</summary>
    private List<HexCell> GetWave(CubeCoordinates center, HexGridType hexGridType, Predicate<HexCell> isWanted)
    {
        List<HexCell> wave = [];
        var radius = _cells.Max(cell => GetDistance(center, cell.CubeCoord));
        foreach (var position in CubeCoordinates.SpiralOffsetIterator(center, radius, hexGridType))
            if (TryGetCell(position, out HexCell? cell) && isWanted(cell))
                wave.Add(cell);
        return wave;
    }

    private static int GetDistance(CubeCoordinates from, CubeCoordinates to) =>
        Math.Max(Math.Abs(from.x - to.x), Math.Max(Math.Abs(from.y - to.y), Math.Abs(from.z - to.z)));
}
