namespace Map.Presentation;

/// <summary>What the player before the screen may see: known land, a rim of fog beside it, and nothing beyond.</summary>
public sealed partial class WorldGraphics
{
    private const int SeesEverything = -1;
    private const float AnimationTime = 0.5f;

    /// <summary>Fog lies on all unknown land, not only beside the known.</summary>
    [Authored] private bool _cellShadowOnEntireMap;
    /// <summary>The number of the player through whose eyes the map is shown; -1 sees everything.</summary>
    [Authored] public int Observer;

    public bool CellShadowOnEntireMap
    {
        get => _cellShadowOnEntireMap;
        set
        {
            _cellShadowOnEntireMap = value;
            SetObserver(Observer, apply: true);
        }
    }

    public override int GetObserver() => Observer;
    public bool IsCellRevealed(HexCell cell, int observer) => observer == SeesEverything || cell.IsRevealedForPlayer(observer);

    /// <param name="apply">Shows it at once.</param>
    public void SetObserver(int player, bool apply)
    {
        Observer = player;
        foreach (var graphic in _hexCellGraphics)
            graphic.TargetCell!.ClearRevealedAndShadowState();
        foreach (var graphic in _hexCellGraphics)
        {
            var cell = graphic.TargetCell!;
            if (IsCellRevealed(cell, player))
            {
                cell.SetRevealedState(true, notify: false);
                graphic.SetStaticState(true, update: false);
                if (!_cellShadowOnEntireMap)
                    UpdateRevealedCellNeighbors(cell, player);
            }
            else if (_cellShadowOnEntireMap)
            {
                cell.SetShadowState(true, notify: false);
                graphic.SetStaticState(true, update: false);
            }
        }
        if (apply)
            UpdateGraphics();
    }

    /// <summary>Clouds on everything, whatever is known.</summary>
    public void CoverMap()
    {
        foreach (var graphic in _hexCellGraphics)
        {
            graphic.TargetCell!.ClearRevealedAndShadowState();
            graphic.TargetCell.SetShadowState(true, notify: false);
            graphic.SetStaticState(true, update: false);
        }
        UpdateGraphics();
    }

    /// <summary>The cells around a known one are known as well, or lie below the rim of the fog.</summary>
    public void UpdateRevealedCellNeighbors(HexCell cell, int observer)
    {
        for (var i = 0; i < cell.Neighbors?.Count; i++)
        {
            if (cell.Neighbors[i] is not HexCell { IsRevealed: false, IsShadow: false } neighbour)
                continue;
            if (IsCellRevealed(neighbour, observer))
                neighbour.SetRevealedState(true, notify: false);
            else
                neighbour.SetShadowState(true, notify: false);
            neighbour.Graphics?.SetStaticState(true, update: false);
        }
    }

    /// <summary>Cells and all that stands on them take the pictures that they should have.</summary>
    public void UpdateGraphics()
    {
        foreach (var graphic in _hexCellGraphics)
            graphic.TargetCell!.SetRevealedState(graphic.TargetCell.IsRevealed, notify: true);
    }

    /// <summary>Lifts the fog from cells that have just been revealed, faster and faster.</summary>
    /// <returns>When a next cell would begin, in seconds.</returns>
    public float AnimateCellReveal(IReadOnlyList<HexCell> cells)
    {
        if (cells.Count == 0)
            return 0;
        var (delay, step) = (0f, 0.05f);
        foreach (var cell in cells)
        {
            cell.Graphics?.SetStaticState(false, update: false);
            cell.Graphics?.AnimateCellReveal(MapSequencer!, AnimationTime, delay);
            cell.Graphics?.AnimateHideCellShadow(MapSequencer!, AnimationTime, 0);
            Hurry(ref delay, ref step, 0.01f);
        }
        PlaySideBySide();
        return cells.Count == 1 ? 0.05f : delay;
    }

    /// <summary>Lays fog on cells beside land that has just been revealed.</summary>
    public void AnimateCellShadow(IReadOnlyList<HexCell> cells, float initialDelay)
    {
        var (delay, step) = (initialDelay, 0.1f);
        foreach (var cell in cells)
        {
            cell.Graphics?.AnimateShowCellShadow(MapSequencer!, AnimationTime, delay);
            Hurry(ref delay, ref step, 0.05f);
        }
        if (cells.Count > 0)
            PlaySideBySide();
    }

    public void AnimateRevealAndShadow(IReadOnlyList<HexCell> revealedCells, IReadOnlyList<HexCell> shadowCells) =>
        AnimateCellShadow(shadowCells, AnimateCellReveal(revealedCells));

    /// <summary>Shows land and fog in the order of the list, however it is now.</summary>
    /// <param name="perCellDelay">Seconds between the first two; it shrinks by the next number from cell to cell.</param>
    /// <returns>When a next cell would begin, in seconds.</returns>
    public float AnimateRevealAndShadow(HexCell[] cells, float perCellDelay, float delayDelta, float minDelay)
    {
        if (cells.Length == 0)
            return 0;
        var delay = 0f;
        foreach (var cell in cells)
        {
            if (cell.IsRevealed)
                cell.Graphics?.AnimateCellReveal(MapSequencer!, AnimationTime, delay);
            if (cell.IsShadow)
                cell.Graphics?.AnimateShowCellShadow(MapSequencer!, AnimationTime, delay);
            delay += perCellDelay;
            perCellDelay = Math.Max(perCellDelay - delayDelta, minDelay);
        }
        PlaySideBySide();
        return delay;
    }

    /// <summary>After half a second the steps from cell to cell get shorter.</summary>
    private static void Hurry(ref float delay, ref float step, float lessPerCell)
    {
        if (delay > 0.5f)
            step = Math.Max(0, step - lessPerCell);
        delay += step;
    }

    /// <summary>Each cell waits only for its own delay.</summary>
    private void PlaySideBySide()
    {
        if (MapSequencer?.GetCellRevealTrack() is { } track)
            track.RunActionsInParallel = true;
    }
}
