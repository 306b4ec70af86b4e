/*
 * A click on a navigation button goes out as a signal that carries its screen type and group, and
 * the toggles are set only by listening to that same signal. Within the group, the button whose
 * type matches turns on and the others turn off, so no button has to know its neighbours.
 * DefaultViewSelector sends one such choice when it starts.
 */
using Engine.Ui;
using Tavu.StateControls.Toggle;

namespace UI.Menu;

/// <summary>A button of the navigation.</summary>
public sealed class UIViewSelectButton : Component
{
    [Authored] public Button? Button;
    /// <summary>On while its screen is shown.</summary>
    [Authored] public AToggleableBehaviour? ToggleButton;
    [Authored] public RectTransform? LockedOverlay;
    [Authored] public UIViewController.UINavigationView UIView;

    public void SetButtonLockedOverlayActive(bool active)
    {
        LockedOverlay?.SceneObject.SetActive(active);
        Button!.Interactable = !active;
    }

    /// <summary>As a click does, also while it is locked.</summary>
    public void OnFakeButtonActivation() => UIViewController.SelectSignal.Dispatch(UIView);

    /// <summary>
    /// Clicks and choices are heard only while the button is enabled, so a choice sent in the
    /// meantime does not reach its toggle.
    /// </summary>
    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Button?.Clicked.Add(OnFakeButtonActivation);
        UIViewController.SelectSignal.AddListener(OnViewSelected);
    }

    protected override void WhenDisabled()
    {
        Button?.Clicked.Remove(OnFakeButtonActivation);
        UIViewController.SelectSignal.RemoveListener(OnViewSelected);
        base.WhenDisabled();
    }

    private void OnViewSelected(UIViewController.UINavigationView view)
    {
        // A choice from another group leaves the toggle as it was.
        if (view.group == UIView.group && ToggleButton.Exists())
            ToggleButton.State = view.type == UIView.type;
    }
}

/// <summary>Chooses a button when the navigation appears.</summary>
public sealed class DefaultViewSelector : Component
{
    [Authored] public UIViewSelectButton? defaultButtonToActivate;

    protected override void WhenStarted()
    {
        base.WhenStarted();
        defaultButtonToActivate?.OnFakeButtonActivation();
    }
}
