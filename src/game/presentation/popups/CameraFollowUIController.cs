/*
 * Moves this element so that it stays over a map location while the camera changes.
 * RegisterCameraMove stores what to follow, subscribes to two events of the camera and places the
 * element at once; each event then runs HandleCameraChanged again. Disabling ends the following,
 * so an element that is used again has to be registered again.
 */
using Tavu.TurnBasedGame.Map.Controls;
using UI.LevelUI;

namespace Map.Presentation;

/// <summary>Keeps a piece of the interface over its place on the map, however the camera moves, until it is switched off.</summary>
public sealed class CameraFollowUIController : Component
{
    private CameraController? _cameraController;
    private IMapEntityContainerLocation? _containerLocation;
    private Transform? _parent;

    /// <param name="parent">Its position is written in the space of this one.</param>
    public void RegisterCameraMove(CameraController? cameraController, IMapEntityContainerLocation? containerLocation, Transform parent)
    {
        // Has to come before the fields are overwritten, because Leave unsubscribes from the
        // camera stored in them. Without it, a second registration would have the handler called
        // twice.
        Leave();
        (_cameraController, _containerLocation, _parent) = (cameraController, containerLocation, parent);
        if (!cameraController.Exists())
            return;
        cameraController.OnCameraChangedEvent += HandleCameraChanged;
        cameraController.OnPlayerChangedCameraEvent += HandleCameraChanged;
        // Places the element now; otherwise it would stay at its old position until the camera
        // moves.
        HandleCameraChanged();
    }

    public void HandleCameraChanged()
    {
        // If anything needed is missing, the element keeps its last position.
        if (!_cameraController.Exists() || !_parent.Exists() || FindCell() is not { } cell || !cell.Exists()
            || !AGame.TryGetService(out LevelPositionTranslator? map) || !AGame.TryGetService(out WindowManager? windows))
            return;
        var screenPosition = map.WorldToScreen(cell.Transform.Position);
        Transform.LocalPosition = _parent.ToLocal(windows.TransformScreenPositionToWindowSpace(screenPosition));
    }

    protected override void WhenDisabled()
    {
        Leave();
        base.WhenDisabled();
    }

    /// <summary>Whoever is carried is where the ship is.</summary>
    private ABaseCell? FindCell()
    {
        // Climbs from carrier to carrier up to a cell. For a unit aboard a ship the location is
        // the ship, which is no cell, so its own location is taken, and that cell ends the loop. A
        // chain that ends without a cell gives null.
        var place = _containerLocation;
        while (place is IMapEntity carrier and not ABaseCell)
            place = carrier.ContainerLocation;
        return place as ABaseCell;
    }

    private void Leave()
    {
        if (_cameraController.Exists())
        {
            _cameraController.OnCameraChangedEvent -= HandleCameraChanged;
            _cameraController.OnPlayerChangedCameraEvent -= HandleCameraChanged;
        }
        (_cameraController, _containerLocation, _parent) = (null, null, null);
    }
}
