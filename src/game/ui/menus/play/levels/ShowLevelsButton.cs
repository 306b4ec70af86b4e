using Engine.Animation;
using Engine.Ui;

namespace UI.Menu;

/// <summary>Opens the levels of the present isle in a window, with what they bring. The crown over the last one is such a button.</summary>
public sealed class ShowLevelsButton : AViewBehaviour
{
    private const float ScaleSeconds = 0.25f;

    /// <summary>Gets the isle.</summary>
    [Authored] private WindowDefinition ShowLevelsWindowDefinition = null!;
    [Authored] private Button? _button;
    /// <summary>Draws the eye to it while it is there.</summary>
    [Authored] private Component? scaler;

    public void SetState(bool state, bool animate)
    {
        if (!_button.Exists())
            return;
        _button.Interactable = state;
        Tweens.KillAll(_button.Transform);
        if (animate)
        {
            _button.Transform.TweenScale(new Vector3(state ? 1 : 0), ScaleSeconds).Eased(state ? Ease.OutBack : Ease.InBack).Completed += () => SwitchScaler(state);
            return;
        }
        _button.Transform.LocalScale = new Vector3(state ? 1 : 0);
        SwitchScaler(state);
    }

    protected override void OnShow()
    {
        _button?.Clicked.Add(OnButtonClicked);
        base.OnShow();
    }

    protected override void OnHide()
    {
        _button?.Clicked.Remove(OnButtonClicked);
        base.OnHide();
    }

    private void OnButtonClicked() => VevIvaz.WindowManager.OpenWindowOnRoot(ShowLevelsWindowDefinition, AGame.Service<WorldManager>().CurrentWorld);
    private void SwitchScaler(bool state) => scaler.OrNull()?.IsEnabled = state;
}
