using Engine.Ui;
using Tavu.StateControls.Toggle;

namespace UI.LevelUI;

/// <summary>A tag on the map. It is hidden and shown again, never destroyed.</summary>
public class BaseMapUI : Component, ICameraRotationChangeListener
{
    [Authored] public Transform OffsetContainer = null!;

    public event Action<ICameraRotationChangeListener>? OnDestroyed;

    public virtual void OnCameraRotationChanged(Vector3 cameraPosition, Quaternion cameraRotation, bool orthographic, Vector3 lookAtCameraVector) =>
        FacingCamera.Turn(Transform, OffsetContainer, orthographic, lookAtCameraVector);

    public virtual void HideMapUI()
    {
        OnDestroyed?.Invoke(this);
        SceneObject.SetActive(false);
    }
}

/// <summary>A tag that the player can tap.</summary>
public class BaseMapUIButton : BaseMapUI
{
    /// <summary>Forgotten when the tag is hidden.</summary>
    public Action? OnButtonClicked;

    [Authored] private Button _button = null!;

    public override void HideMapUI()
    {
        OnButtonClicked = null;
        base.HideMapUI();
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        _button.Clicked.Add(OnButtonClickedHandler);
    }

    protected override void WhenDisabled()
    {
        _button.Clicked.Remove(OnButtonClickedHandler);
        base.WhenDisabled();
    }

    private void OnButtonClickedHandler() => OnButtonClicked?.Invoke();
}

/// <summary>A bubble that marks a cell.</summary>
public class CellRelatedBubbleTagButton : BaseMapUIButton
{
    /// <summary>Not below the tag, since it lies under all signs of the map.</summary>
    [Authored] private ToggleState _cellBorderOutlineToggle = null!;
    [Authored] private ToggleState _seeThroughVisualsToggle = null!;

    public void SetBorderOutlineActivity(bool active)
    {
        _cellBorderOutlineToggle.Transform.Position = Transform.Position;
        _cellBorderOutlineToggle.State = active;
    }

    public void SetVisualAsSeeThrough(bool seeThrough) => _seeThroughVisualsToggle.State = seeThrough;

    protected override void WhenDisabled()
    {
        if (_cellBorderOutlineToggle.Exists())
            _cellBorderOutlineToggle.State = false;
        base.WhenDisabled();
    }
}

/// <summary>The tag of a city. Pairs of the same city are equal.</summary>
public sealed class CityAndCityHintTagPair(EnemyCityBubbleTagButton hintTag, BaseCity city)
{
    public EnemyCityBubbleTagButton HintTag { get; } = hintTag;
    public BaseCity City { get; } = city;

    public override bool Equals(object? obj) => obj is CityAndCityHintTagPair other && ReferenceEquals(City, other.City);
    public override int GetHashCode() => City.GetHashCode();
}
