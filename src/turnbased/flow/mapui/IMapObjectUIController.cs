namespace Tavu.TurnBasedGame.Flow;

/// <summary>The piece of interface that floats over something on the map.</summary>
public interface IMapObjectUIController
{
    void OnShow();
    void OnHide();
    void OnSelectionChange(bool selected);
    void OnDispose();
    void Destroy();
}

public interface IBaseCityUIController : IMapObjectUIController
{
    /// <param name="unit">Because a unit on the land was selected.</param>
    void OnLandSelectionChange(bool selected, bool unit);

    /// <summary>The map is shown through another player's eyes.</summary>
    void SetObserver(int observerPlayerNumber, bool update);
}

/// <summary>Turns with the camera.</summary>
public interface ICameraRotationChangeListener
{
    event Action<ICameraRotationChangeListener>? OnDestroyed;
    void OnCameraRotationChanged(Vector3 cameraPosition, Quaternion cameraRotation, bool orthographic, Vector3 lookAtCameraVector);
}
