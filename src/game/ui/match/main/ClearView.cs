using Engine.Animation;
using Engine.Ui;
using Tavu.TurnBasedGame.Map.Controls;
using Tutorials;

namespace UI.LevelUI;

/// <summary>Moves the camera just far enough for what was chosen, and the cells that it can reach, to be seen above its panel and the edge of the screen.</summary>
public sealed class ClearView : Component
{
    private const float Seconds = 0.25f;
    /// <summary>Below the panels, in canvas units.</summary>
    private const float Margin = 24;

    /// <summary>How much land is kept free around the middle of the chosen cell, in cells.</summary>
    [Authored] private float _cellsAround = 0.8f;
    /// <summary>The chosen cell stays below this share of the screen, however far a ship can go.</summary>
    [Authored] private float _highestPlace = 0.55f;

    /// <summary>The cell to which a lesson sends the player stays below this share of the screen: its sign and the words of the goal are above it.</summary>
    [Authored] private float _highestGoal = 0.665f;

    private Routine? _waiting;

    /// <summary>Once the camera has arrived where others have sent it.</summary>
    /// <param name="panel">In the lower left corner. It may still slide in.</param>
    /// <param name="reach">May be tapped next.</param>
    public void Free(ABaseCell cell, RectTransform panel, IReadOnlyList<ABaseCell>? reach = null)
    {
        Stop();
        _waiting = StartRoutine(FreeAtRest(cell, panel, reach ?? []));
    }

    public void Stop() => _waiting?.Stop();

    private IEnumerator FreeAtRest(ABaseCell cell, RectTransform panel, IReadOnlyList<ABaseCell> reach)
    {
        // The panel gets its size in the layout of this frame.
        yield return null;
        while (AGame.TryGetService(out IMapSequencer? sequencer) && sequencer.IsMapEventPlaying)
            yield return null;
        if (!cell.Exists() || !AGame.TryGetService(out CameraController? camera) || camera.MainCamera is not { Orthographic: true } eye)
            yield break;
        var cover = panel.GetScreenRect();
        // How far a step on the ground, away from the player, leads up the screen.
        var pixels = Device.ScreenHeight / (2 * eye.OrthographicSize) * MathF.Sin(float.DegreesToRadians(camera.CameraVerticalAngle));
        var cellHeight = cell.GetCellDimensions().Z * pixels;
        var panelTop = cover.Height * (1 + Margin / panel.Rect.Height);
        var missingForReach = reach.Select(Missing).DefaultIfEmpty().Max();
        var room = RoomAbove(cell, _highestPlace);
        if (HexInitialTutMatchController.AwaitedCell is { } goal)
            room = Math.Min(room, RoomAbove(goal, _highestGoal));
        var missing = Math.Max(Missing(cell), Math.Min(missingForReach, room));
        if (missing <= 0)
            yield break;
        var target = camera.LookAtPosition - camera.Transform.Forward * (missing / pixels);
        Tweens.To(() => camera.LookAtPosition, value => camera.LookAtPosition = value, target, Seconds).Eased(Ease.OutQuad).On(camera);

        float RoomAbove(ABaseCell seen, float highest) => highest * Device.ScreenHeight - eye.WorldToScreen(seen.Transform.Position).Y;

        float Missing(ABaseCell seen)
        {
            var place = eye.WorldToScreen(seen.Transform.Position);
            var isAbovePanel = place.X - _cellsAround * cellHeight <= cover.Max.X;
            return (isAbovePanel ? panelTop : 0) + _cellsAround * cellHeight - place.Y;
        }
    }
}
