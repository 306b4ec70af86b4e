using Engine.Animation;
using Engine.Ui;
using Questboard;
using TalentSystem;
using Tavu.ExtensionMethods;
using Tavu.View.Screen;

namespace UI.Menu;

/// <summary>The bar with the buttons of the main screens: when it is there, and which of its buttons are locked.</summary>
public sealed partial class ViewExtensions
{
    /// <summary>How far below its place it waits, in canvas units.</summary>
    private const float HiddenBelow = 350;
    private const float NavigationSeconds = 0.5f;

    [Authored] private SceneObject? _navigation;
    /// <summary>Who the player is, above the same screens.</summary>
    [Authored] private CanvasGroup? PlayerPlate;
    /// <summary>Claimed cards fly there.</summary>
    [Authored] private SceneObject? _EquipmentGO;
    [Authored] private UIViewSelectButton? _TalentGO;
    [Authored] private UIViewSelectButton? _EventsGO;

    /// <summary>From the lower edge, wherever that is: windows change their height.</summary>
    private float _navigationY;
    private bool _isNavigationWanted;
    private bool _pendingOnShowNavigation;

    /// <summary>Slides the bar in or out. The last wish counts, also while it still moves.</summary>
    public void SetNavigationVisibility(bool visible)
    {
        if (!_navigation.Exists() || visible == _isNavigationWanted)
            return;
        _isNavigationWanted = visible;
        var bar = (RectTransform)_navigation.Transform;
        Tweens.KillAll(bar);
        PlayerPlate.OrNull()?.SetVisible(visible, NavigationSeconds, Ease.InOutCubic);
        if (visible)
        {
            PlaceNavigation(true);
            bar.AnchoredPosition = bar.AnchoredPosition with { Y = _navigationY - HiddenBelow };
            bar.TweenAnchoredPositionY(_navigationY, NavigationSeconds).Eased(Ease.InOutCubic);
        }
        else
        {
            bar.TweenAnchoredPositionY(_navigationY - HiddenBelow, NavigationSeconds).Eased(Ease.InOutCubic).OnComplete(() => PlaceNavigation(false));
        }
    }

    public void UpdateNavigationButtons() => _navigation?.Get<UIViewController>()?.UpdateSelection();

    /// <summary>A locked screen shows its lock, and its button cannot be pressed.</summary>
    public void SetEventsLocked(bool active) => _EventsGO?.SetButtonLockedOverlayActive(active);
    public void SetTalentsLocked(bool active) => _TalentGO?.SetButtonLockedOverlayActive(active);
    public void OpenTalentsView() => _TalentGO?.OnFakeButtonActivation();

    /// <summary>Asks the events and the talents whether they are open; both call it again when that may have changed.</summary>
    public void TryUnlockViews()
    {
        SetEventsLocked(!AGame.TryGetService(out GameEventsManager? events) || !events.SystemUnlocked);
        SetTalentsLocked(!AGame.TryGetService(out TalentManager? talents) || !talents.SystemUnlocked);
    }

    private void HideNavigationAtStart()
    {
        if (!_navigation.Exists())
            return;
        _navigationY = ((RectTransform)_navigation.Transform).AnchoredPosition.Y;
        PlaceNavigation(false);
        PlayerPlate.OrNull()?.SetVisible(false);
    }

    /// <summary>The bar leaves with the screen that it stands on, and comes when the next one is there.</summary>
    private void OnNewScreenShown(ScreenDetail screen)
    {
        if (screen.ScreenController is ScreenControllerExtended { ShowNavigation: true })
            _pendingOnShowNavigation = true;
        else
            SetNavigationVisibility(false);
    }

    private void OnScreenChanged(string screenID)
    {
        if (_pendingOnShowNavigation)
            SetNavigationVisibility(true);
        _pendingOnShowNavigation = false;
    }

    private void PlaceNavigation(bool visible)
    {
        var bar = (RectTransform)_navigation!.Transform;
        bar.AnchoredPosition = bar.AnchoredPosition with { Y = _navigationY };
        var view = _navigation.Get<ABaseViewBehaviour>();
        if (visible)
        {
            _navigation.SetActive(true);
            view?.OnShowView();
        }
        else
        {
            view?.OnHideView();
            _navigation.SetActive(false);
        }
    }
}
