/*
 * Adds a popup for capturing a city to the plate of a unit. The base class drives it through its
 * overridable steps, and each override adds the part for the popup. SetCanCapture switches the
 * popup, whose active state in turn tells the base class to hold back the level-up popup.
 */
using Engine.Ui;

namespace UI.LevelUI;

/// <summary>The plate of people, who can take cities.</summary>
public sealed class HumanoidUnitOnMapUIController : UnitOnMapUIController
{
    [Authored] public RectTransform CapturePopupContainer = null!;
    [Authored] public Graphic? CapturePopupBackgroundImage;
    [Authored] public Button? CapturePopupButton;

    protected override bool HasSomethingToDoHere => base.HasSomethingToDoHere || CapturePopupContainer.SceneObject.ActiveSelf;

    /// <summary>
    /// Null for any other kind of unit, while the handlers below rely on it being there.
    /// </summary>
    private HumanoidHexUnitData? Data => (TargetUnit as HumanoidHexUnit)?.UnitData;

    protected override void SetColor(Color color)
    {
        base.SetColor(color);
        Tint(CapturePopupBackgroundImage, color with { A = 1 });
    }

    protected override void RegisterCallbacks()
    {
        // Has to run before the base method, which sets IsRegistered; afterwards this test would
        // fail and nothing would be attached.
        if (TargetUnit is not null && !IsRegistered)
        {
            Data!.OnCanCaptureChanged += HandleCanCaptureChanged;
            CapturePopupButton.OrNull()?.Clicked.Add(HandleCaptureClicked);
        }
        base.RegisterCallbacks();
    }

    protected override void UnregisterCallbacks()
    {
        // Before the base method for the same reason: that one clears IsRegistered.
        if (TargetUnit is not null && IsRegistered)
        {
            Data!.OnCanCaptureChanged -= HandleCanCaptureChanged;
            CapturePopupButton?.Clicked.Remove(HandleCaptureClicked);
        }
        base.UnregisterCallbacks();
    }

    protected override void UpdateAll()
    {
        base.UpdateAll();
        UpdateCanCapture();
        UpdateButtonIcons();
    }

    protected override void OnUnitMovingChange(bool isMoving)
    {
        base.OnUnitMovingChange(isMoving);
        // Stopping does not bring the popup back by itself; the next UpdateCanCapture does.
        if (isMoving)
            SetCanCapture(false);
    }

    private void HandleCanCaptureChanged(bool canCapture)
    {
        UpdateLevelUp();
        UpdateCanCapture();
    }

    private void UpdateCanCapture()
    {
        // A unit without an owner leaves the popup as it was.
        if (TargetUnit is { } unit && unit.Exists() && unit.GetOwnerPlayer() is { } owner)
            SetCanCapture(Data!.CanCaptureCity && owner.IsLocalPlayer && !unit.IsMoving);
    }

    private void SetCanCapture(bool state)
    {
        CapturePopupContainer.SceneObject.SetActive(state);
        UpdateLevelUp();
    }

    /// <summary>
    /// The city is null if the unit is not directly on a cell, or no city is there.
    /// </summary>
    private void HandleCaptureClicked() =>
        MapEvents.Raise(new CaptureCityByUnitPAEvent((TargetUnit!.ContainerLocation as ABaseCell)?.GetMapEntityOnCell<BaseCity>(), TargetUnit));
}
