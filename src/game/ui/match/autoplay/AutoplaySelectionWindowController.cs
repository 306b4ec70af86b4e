/*
 * Shows the basic brain and the premium brains as the autoplay manager currently offers them, and
 * carries out what the player presses. The manager arrives through a service callback; from then
 * on each of its change events redraws all rows through UpdateState. Clicks come up from the rows
 * as named events into HandleGameEvent, and TryAnswer turns them into calls on the manager. Those
 * calls raise the change event in turn, so the rows need no update by hand.
 */
using Engine.Ui;
using Tavu.CustomUI.DynamicObjectList;
using Tavu.TurnBasedGame.AI;
using UI.Menu;

namespace UI.LevelUI;

/// <summary>Lets the player choose who plays for him. It hangs below the button that has opened it.</summary>
public sealed class AutoplaySelectionWindowController : WindowControllerExtended
{
    [Authored] private RectTransform? _ContentTransform;
    [Authored] private RectTransform? _PremiumBrainsTransform;
    [Authored] private AutoplayBasicBrainTypeSelector? _BasicBrainTypeSelector;
    /// <summary>The row of a premium brain.</summary>
    [Authored] private SceneObject? _PremiumBrainTemplate;

    private AStrategyAutoplayManager? _autoplayManager;
    private DynamicSceneObjectList<AutoplayPremiumBrainTypeSelector>? _premiumBrainSelectors;

    /// <param name="context">A place on the screen, or nothing.</param>
    public override void PrepareToOpenWindow(object? context)
    {
        // Without a position the content stays where it is laid out.
        if (context is Vector3 position && _ContentTransform != null && AGame.TryGetService(out WindowManager? windows))
            _ContentTransform.Position = windows.TransformScreenPositionToWindowSpace(position);
        base.PrepareToOpenWindow(context);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        AGame.AddOnServiceCallback<AStrategyAutoplayManager>(OnAutoplayManagerAvailable);
        // Does nothing while no manager has been delivered; OnAutoplayManagerAvailable calls it
        // again.
        UpdateState();
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        if (AGame.HasInstance)
            AGame.RemoveOnServiceCallback<AStrategyAutoplayManager>(OnAutoplayManagerAvailable);
        // The manager can outlive this window, and would otherwise go on calling it.
        if (_autoplayManager != null)
            _autoplayManager.OnChangeEvent -= HandleAutoplayChangeEvent;
        _autoplayManager = null;
    }

    protected override void HandleGameEvent(string eventID, out bool stopPropagation, object? param)
    {
        // An event that belongs to the rows stops here even if the manager refused it. The rest
        // goes to the base class, which then decides about stopPropagation.
        stopPropagation = _autoplayManager is { } manager && param is PlayerBrain brain && TryAnswer(manager, eventID, brain);
        if (!stopPropagation)
            base.HandleGameEvent(eventID, out stopPropagation, param);
    }

    /// <summary>False for events that do not come from the rows.</summary>
    private bool TryAnswer(AStrategyAutoplayManager manager, string eventID, PlayerBrain brain)
    {
        // Three outcomes: true means the brain may be selected, false that unlocking or buying
        // failed, null that the event is not ours. A purchase the player cannot pay for gives
        // false: nothing is selected, the window stays open, and the event still counts as
        // answered.
        bool? isUnlocked = eventID switch
        {
            AutoplayBasicBrainTypeSelector.SELECT_BASIC_BRAIN or AutoplayPremiumBrainTypeSelector.SELECT_PREMIUM_BRAIN => true,
            AutoplayPremiumBrainTypeSelector.PURCHASE_PREMIUM_BRAIN => manager.TryPurchasePremiumAI(brain),
            AutoplayBasicBrainTypeSelector.WATCH_AD_BASIC_BRAIN => manager.TryUnlockBasicAIForAd(),
            AutoplayBasicBrainTypeSelector.UNLOCK_FREE_BASIC_BRAIN => manager.TryUnlockBasicAIForFree(),
            _ => null,
        };
        // Somebody may have begun to play while the player was choosing.
        if (isUnlocked == true && !manager.IsAutoplayActive)
            manager.SelectBrain(brain);
        // Choosing closes the window even if the selection was skipped above. After an unlock or a
        // purchase it stays open, with the brain already selected.
        if (eventID is AutoplayBasicBrainTypeSelector.SELECT_BASIC_BRAIN or AutoplayPremiumBrainTypeSelector.SELECT_PREMIUM_BRAIN)
            CloseWindow();
        return isUnlocked != null;
    }

    private void OnAutoplayManagerAvailable(AStrategyAutoplayManager manager)
    {
        _autoplayManager = manager;
        manager.OnChangeEvent += HandleAutoplayChangeEvent;
        UpdateState();
    }

    private void HandleAutoplayChangeEvent(AStrategyAutoplayManager manager) => UpdateState();

    private void UpdateState()
    {
        if (_autoplayManager == null)
            return;
        // The row is filled first and its visibility follows from the result.
        if (_BasicBrainTypeSelector != null)
            _BasicBrainTypeSelector.SceneObject.SetActive(ShowBasicBrain(_BasicBrainTypeSelector, _autoplayManager));
        ShowPremiumBrains(_autoplayManager);
    }

    /// <summary>False when it is not to be had.</summary>
    private static bool ShowBasicBrain(AutoplayBasicBrainTypeSelector selector, AStrategyAutoplayManager manager)
    {
        // A match without a basic brain hides the row.
        if (manager.BasicPlayerBrain.OrNull() is not { } brain)
            return false;
        selector.DisplayBrain(brain);
        // The order sets what is offered first: with 2 free uses left and a video available, the
        // row shows "2x", and the video comes up once the count is 0 or below.
        if (manager.IsUnlocked)
            selector.ShowUnlocked();
        else if (manager.RemainingFreeAutoplayCount > 0)
            selector.ShowAvailableForFree(manager.RemainingFreeAutoplayCount);
        else if (manager.IsAutoplayAvailableForAd)
            selector.ShowAvailableForAd();
        else
            return false;
        return true;
    }

    private void ShowPremiumBrains(AStrategyAutoplayManager manager)
    {
        var price = manager.GetPriceForPremiumAutoplay();
        // Without a price and without the unlock the list is empty. That is why the price can be
        // used below unchecked: a locked row exists only when there is one.
        var brains = price != null || manager.IsPremiumUnlocked ? manager.PremiumPlayerBrains ?? [] : [];
        // Built at the first update that has a manager and filled again afterwards, so the
        // template and its parent must be assigned by then.
        _premiumBrainSelectors ??= new(_PremiumBrainTemplate!, _PremiumBrainsTransform!);
        _premiumBrainSelectors.Fill(brains, (selector, brain) =>
        {
            selector.DisplayBrain(brain);
            if (manager.IsPremiumUnlocked)
                selector.ShowUnlocked();
            else
                selector.ShowAvailableForPurchase(price!);
        });
    }
}
