using Engine.Ui;
using Tavu.View.Window.Blur;

namespace Tavu.View.Window;

/// <summary>Whether the window can be seen and clicked: hidden windows stay where they are, ready to be shown again.</summary>
public partial class BaseWindowController
{
    private CanvasGroup? _canvasGroup;
    private CanvasRaycaster? _graphicRaycaster;
    private bool _blocksRaycasts;
    private bool _isHidden;

    // A window that waits inactive has not been created yet.
    private CanvasGroup Group => _canvasGroup ??= GetOrAdd<CanvasGroup>();
    private CanvasRaycaster Raycaster => _graphicRaycaster ??= GetOrAdd<CanvasRaycaster>();

    /// <summary>Forgets the last opening and takes the picture of what lies behind.</summary>
    internal void WindowWillOpen(WindowHidingBehaviour hidingBehaviour)
    {
        _hasFocus = _isOccluded = _windowReady = false;
        if (hidingBehaviour == WindowHidingBehaviour.Hide)
            SceneObject.SetActive(true);
        if (!BlurredBackground.Exists() || !AGame.TryGetService<WindowManager>(out var manager) || manager.TurnOffBlurredBackgrounds)
            return;

        var alpha = Group.Alpha;
        if (hidingBehaviour == WindowHidingBehaviour.Hide)
            Group.Alpha = 0;
        BlurredBackground.IsEnabled = true;
        if (BlurredBackground is WindowBlurredBackground background)
            background.LayerMask = ~manager.BlurredBackgroundIgnoreLayers;
        Call(BlurredBackground.CreateBackground);
        Group.Alpha = alpha;
    }

    /// <summary>The hook may cover the window again, as that of hiding may uncover it: the newer counts.</summary>
    internal void InternalShow()
    {
        SetHidden(false);
        Call(ShowWindow);
        if (_isHidden)
            return;
        OnShowView(this);
        UpdateInteractive();
        if (BlurredBackground.Exists())
            BlurredBackground.IsEnabled = !_isHidden;
    }

    internal void InternalHide()
    {
        _isHidden = true;
        Call(HideWindow);
        if (!_isHidden)
            return;
        if (BlurredBackground.Exists())
            BlurredBackground.IsEnabled = false;
        SetHidden(true);
        OnHideView(this);
        UpdateInteractive();
    }

    private void FollowOcclusion()
    {
        switch (ActionOnBeingOccluded)
        {
            case WindowOccludedAction.Hide when _isOccluded:
                InternalHide();
                break;
            case WindowOccludedAction.Hide:
                InternalShow();
                break;
            case WindowOccludedAction.Deactivate when _isOccluded:
                Call(DeactivateWindow);
                break;
            case WindowOccludedAction.Deactivate:
                Call(ActivateWindow);
                break;
        }
    }

    private void SetHidden(bool isHidden)
    {
        _isHidden = isHidden;
        Group.Alpha = isHidden ? 0 : 1;
        Raycaster.IsEnabled = !isHidden;
        SetBlocksRaycasts(_blocksRaycasts);
    }

    /// <summary>A hidden window lets the pointer through until it is shown again.</summary>
    private void SetBlocksRaycasts(bool blocks)
    {
        _blocksRaycasts = blocks;
        Group.BlocksPointer = blocks && !_isHidden;
    }

    private void UpdateInteractive() =>
        Group.Interactable = IsViewVisible && Interactive && !(AnimationController.Exists() && AnimationController.IsAnimating);
}
