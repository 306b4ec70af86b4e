/*
 * Turns requests to reveal a radius, coordinates or cells into lasting knowledge of one player.
 * The ForPlayer methods write that knowledge and collect only what was new. Show then takes this
 * list and stops unless the player is the observer; otherwise the cells are uncovered, scored and
 * edged with shadow. A spiral reveal takes another way: it hands the controller a new game state.
 * The lists in between are borrowed and live only as long as the call.
 */
using Engine.Animation;
using Tavu.TurnBasedGame.Map.Controls;

namespace Map.Rules;

/// <summary>
/// Players discover the map for good. The match notes it for everybody; on the map it shows, and earns score, only for the player through
/// whose eyes it is seen.
/// </summary>
public sealed class FogRules(ClassicGameStateController controller)
{
    private const float ZoomBackDelay = 2;

    /// <summary>From so many cells on, their score does not fly.</summary>
    private const int ManyCells = 7;

    private GameWorld World => controller.GameWorld;

    public void HandleRevealCoordinatesInRadiusEvent(RevealCellsInRadiusEvent evt) =>
        RevealCellsInRadius(evt.CenterHexPosition, evt.Radius, evt.ForPlayerNumber, addScore: true);

    /// <summary>From a mountain one sees further.</summary>
    public void HandleRevealCellsInRadiusEvent(RevealCellsInCellRadiusEvent evt)
    {
        var cell = (AHexagonCell)evt.FromCell;
        // Only the camera move goes to the sequencer; the cells below are revealed within this
        // call.
        if (evt.AnimateCameraAndPlaySound)
            World.MapSequencer.PrependMapEvent(() => Zoom(evt));
        // A radius of 2 becomes 3 on a mountain. The cell must have a terrain preset, or this
        // throws.
        var isHigh = (cell.Data.TerrainTilePreset!.TerrainTags & TerrainTag.Mountains) != 0;
        RevealCellsInRadius(cell.CubeCoord, isHigh ? evt.Radius + 1 : evt.Radius, evt.ForPlayerNumber, evt.AddScore);
    }

    public void HandleRevealCoordinatesEvent(RevealCoordinatesEvent evt) => RevealCoordinates(evt.Coordinates, evt.ForPlayerNumber, addScore: true);
    public void HandleRevealCellsEvent(RevealCellsEvent evt) => RevealCells(evt.Cells, evt.ForPlayerNumber, addScore: true);

    public void HandleSpiralRevealEvent(DoSpiralRevealEvent evt) =>
        controller.GameState = new AnimatingRevealState(controller, evt.CubeCoordinates, evt.HexGridType, evt.Observer);

    public void RevealCellsInRadius(CubeCoordinates center, int radius, int forPlayerNumber, bool addScore)
    {
        using var coordinates = TempList<CubeCoordinates>.GetList();
        RevealCoordinates(CubeCoordinates.GetSpiralCubeCoords(center, radius, coordinates), forPlayerNumber, addScore);
    }

    public void RevealCoordinates(IReadOnlyList<CubeCoordinates> cubeCoordinates, int forPlayerNumber, bool addScore)
    {
        using var revealed = TempList<HexCell>.GetList();
        RevealCoordinatesForPlayer(cubeCoordinates, forPlayerNumber, revealed);
        Show(revealed, forPlayerNumber, addScore);
    }

    public void RevealCells(IReadOnlyList<ABaseCell> cells, int forPlayerNumber, bool addScore)
    {
        using var revealed = TempList<HexCell>.GetList();
        RevealCellsForPlayer(cells, forPlayerNumber, revealed);
        Show(revealed, forPlayerNumber, addScore);
    }

    /// <summary>Shows nothing.</summary>
    /// <param name="revealedCells">Gets those that are new to the player.</param>
    public void RevealCoordinatesForPlayer(IReadOnlyList<CubeCoordinates> cubeCoordinates, int forPlayerNumber, List<HexCell>? revealedCells)
    {
        var fog = World.MapData.RevealedAreaPersistentData;
        for (var i = 0; i < cubeCoordinates.Count; i++)
        {
            // The match's record is indexed by offset coordinates, so cube coordinates must be
            // converted first.
            var position = cubeCoordinates[i].ToOffsetCoord(World.MapData.HexGridType);
            // Skips positions for which the record has no state, and those already known. As the
            // state is set right below, a coordinate listed twice is reported once.
            if (!fog.TryGetStateAt(position.x, position.y, forPlayerNumber, out var isRevealed) || isRevealed)
                continue;
            fog.SetStateAt(position.x, position.y, forPlayerNumber, true);
            // The record is kept even where no HexCell is found; such a position is just not
            // reported, and so brings no score.
            if (World.TryGetCell(position, out HexCell? cell))
                revealedCells?.Add(cell);
        }
    }

    /// <inheritdoc cref="RevealCoordinatesForPlayer"/>
    public void RevealCellsForPlayer(IReadOnlyList<ABaseCell> cells, int forPlayerNumber, List<HexCell>? revealedCells)
    {
        for (var i = 0; i < cells.Count; i++)
        {
            if (cells[i] is not HexCell cell || cell.IsRevealedForPlayer(forPlayerNumber))
                continue;
            cell.SetRevealedForPlayer(forPlayerNumber, true);
            revealedCells?.Add(cell);
        }
    }

    private void Show(List<HexCell> revealed, int forPlayerNumber, bool addScore)
    {
        // For other players the record has been made by now, but nothing is drawn and no score is
        // given.
        if (revealed.Count == 0 || World.Observer != forPlayerNumber)
            return;
        var player = World.GetPlayerByItsNumber(forPlayerNumber);
        // The count is read while the cells are being uncovered, before the caller gives the list
        // back. Six new cells let their points fly, seven do not; the score is added either way.
        AnimateRevealHexCells(revealed, addScore ? cell => controller.AddScore(player, scores => scores.CellExplored, cell, 1, animate: revealed.Count < ManyCells) : null);
    }

    /// <summary>The clouds withdraw to the next cells.</summary>
    private void AnimateRevealHexCells(List<HexCell> cells, Action<HexCell>? onRevealed)
    {
        using var shadow = TempList<HexCell>.GetList();
        foreach (var cell in cells)
        {
            // All cells are marked before the search for neighbours, which skips revealed ones.
            // Otherwise cells of this same batch would be taken for the new edge and end up in
            // shadow.
            cell.SetRevealedState(true, notify: false);
            cell.Graphics?.SetStaticState(true, update: false);
        }
        foreach (var cell in GetNeighborShadowCells(cells, shadow))
            cell.Graphics?.SetStaticState(true, update: false);
        foreach (var cell in cells)
        {
            // Shadow goes silently first, so that whoever is notified by the next call finds the
            // cell already without it.
            cell.SetShadowState(false, notify: false);
            cell.SetRevealedState(true, notify: true);
            onRevealed?.Invoke(cell);
            World.WorldGraphics.PlayShadowRemovedParticles(cell.Transform.Position);
        }
        // The search has set this shadow silently; it is announced only now, after all revealed
        // cells are done.
        foreach (var cell in shadow)
            cell.SetShadowState(true, notify: true);
    }

    /// <summary>Each once: whoever has been found lies in shadow from then on.</summary>
    private static List<HexCell> GetNeighborShadowCells(List<HexCell> revealedCells, List<HexCell> dest)
    {
        foreach (var cell in revealedCells)
            for (var i = 0; i < cell.Neighbors?.Count; i++)
                if (cell.Neighbors[i] is HexCell { IsShadow: false, IsRevealed: false } neighbour)
                {
                    neighbour.SetShadowState(true, notify: false);
                    dest.Add(neighbour);
                }
        return dest;
    }

    private static void Zoom(RevealCellsInCellRadiusEvent evt)
    {
        if (!AGame.TryGetService(out CameraController? camera))
            return;
        // Read when the zoom starts, so the way back leads to the scale from before it. With a
        // scale of 10 and a factor of 0.5 the camera goes to 5, waits, and returns to 10, each way
        // taking the event's duration.
        var scale = camera.CameraScale;
        var zoom = ScaleTo(scale * evt.ScaleMultiplication);
        if (evt.AnimateBack)
            zoom.OnComplete(() => ScaleTo(scale).Delay(ZoomBackDelay));

        Tween ScaleTo(float target) => Tweens.To(() => camera.CameraScale, value => camera.CameraScale = value, target, evt.Duration).Eased(Ease.InOutQuad).On(camera);
    }
}
