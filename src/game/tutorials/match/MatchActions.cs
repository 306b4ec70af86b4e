/*
 * Lets the steps of a lesson act on a running match: draw or clear a way, lock or free buttons,
 * move the camera. Each action looks up its target in the scene when it is executed and keeps no
 * reference to it, so it does nothing where the target is missing.
 */
using Map.Presentation;
using Tavu.Tutorials;
using UI.LevelUI;

namespace Tutorials;

public sealed class ClearWaypointsTutorialLevel : ATutorialAction
{
    public override void Execute() => SceneManager.FindFirst<WaypointManager>()?.Clear();
}

/// <summary>Shows a way over the map, with a flag where it ends.</summary>
public sealed class DrawPathTutorialLevel : ATutorialAction
{
    [Authored] public List<Position2D> CellPositions = [];

    public override void Execute()
    {
        if (SceneManager.FindFirst<WaypointManager>() is not { } waypoints || !AGame.TryGetService(out AGameController? match))
            return;
        var world = match.GameStateController.World;
        // A position without a cell, or with one that is no HexCell, becomes null and is dropped
        // by OfType, while the order stays. Of three positions with the second off the map, the
        // path holds the first and the third.
        var path = CellPositions.Select(position => world.TryGetCell(position, out var cell) ? cell as HexCell : null).OfType<HexCell>().ToList();
        waypoints.DrawPath(path, drawObjectiveFlag: true);
    }
}

public sealed class SetInteractablityEndTurnButtonTutorialLevel : ATutorialAction
{
    [Authored] public bool Interactable;

    public override void Execute() => SceneManager.FindFirst<MainUIController>()?.SetInteractablityEndTurnButton(Interactable);
}

public sealed class SetInteractablityNextUnitButtonTutorialLevel : ATutorialAction
{
    [Authored] public bool Interactable;

    public override void Execute() => SceneManager.FindFirst<MainUIController>()?.SetInteractablityNextActorButton(Interactable);
}

public sealed class FocusInitialCityTutorialLevel : ATutorialAction
{
    public override void Execute() => SceneManager.FindFirst<HexInitialTutMatchController>()?.CameraFocusInitialCity();
}

public sealed class FocusInitialUnitTutorialLevel : ATutorialAction
{
    public override void Execute() => SceneManager.FindFirst<HexInitialTutMatchController>()?.CameraFocusInitialUnit();
}
