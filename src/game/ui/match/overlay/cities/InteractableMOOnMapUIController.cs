/*
 * Shows the icon of one place and turns it whenever MapUIController passes on a camera rotation,
 * until it raises OnDestroyed.
 */
using Engine.Rendering;
using Engine.Ui;

namespace UI.LevelUI;

/// <summary>The sign of a place that a unit can discover.</summary>
public sealed class InteractableMOOnMapUIController : AMapObjectUIController, ICameraRotationChangeListener
{
    [Authored] public Transform OffsetContainer = null!;
    [Authored] public Image Icon = null!;

    public event Action<ICameraRotationChangeListener>? OnDestroyed;

    /// <summary>
    /// MapUIController passes null for a place without a buildable preset.
    /// </summary>
    public void UpdateIcon(Sprite? sprite) => Icon.Sprite = sprite;

    public void OnCameraRotationChanged(Vector3 cameraPosition, Quaternion cameraRotation, bool orthographic, Vector3 lookAtCameraVector) =>
        FacingCamera.Turn(Transform, OffsetContainer, orthographic, lookAtCameraVector);

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        // Takes the sign off the list in MapUIController, which would otherwise go on turning a
        // destroyed object.
        OnDestroyed?.Invoke(this);
    }
}
