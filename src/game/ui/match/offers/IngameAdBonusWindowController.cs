using Engine.Ui;
using Shop;
using Tavu.Adverts;
using Tavu.View.Screen;
using UI.Menu;
using UI.Shared;

namespace UI.LevelUI;

/// <summary>
/// Offers a bonus in a match for a song of the bard or for gems, until a clock runs out. The answer is the bonus, or that it was refused:
/// whoever has opened the window gives it. Where there is no bard, or the player could neither listen nor pay, the window does not appear.
/// </summary>
public class IngameAdBonusWindowController : WindowControllerExtended
{
    [Authored] private IngamePopupAdOffersConfigTable offerConfigTable = null!;
    /// <summary>The clock.</summary>
    [Authored] private SceneObject timerParent = null!;
    [Authored] private Image timeoutImage = null!;
    [Authored] private Text timeoutText = null!;
    [Authored] private VideoButtonWithCurrencySkip videoButton = null!;
    [Authored] private PurchaseWithIngameCurrencyButton premiumPurchaseButton = null!;
    /// <summary>Refuses.</summary>
    [Authored] private Button closeButton = null!;
    /// <summary>The land around the place, where the offer comes from one.</summary>
    [Authored] private MapCutout? _land;

    private int _remainingTimeTillTimeout;
    private Routine? _countdown;

    public IngamePopupAdOffersConfigTable OfferConfigTable => offerConfigTable;

    /// <summary>Names the offer in the statistics.</summary>
    protected virtual string PlacementID => videoButton.LocationID;
    protected virtual object? AnswerWhenTaken => true;
    protected virtual object? AnswerWhenExpired => false;

    protected VideoButtonWithCurrencySkip VideoButton => videoButton;

    private IngamePopupAdOffersConfig Config => offerConfigTable.Config!;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        premiumPurchaseButton.SetPurchaseCost(Config.PremiumPrice!);
        premiumPurchaseButton.PurchaseButton!.SceneObject.SetActive(premiumPurchaseButton.CanLeadToPurchase);
        if (!AGame.IsServiceRegistered<IAds>() || !premiumPurchaseButton.CanLeadToPurchase && (!videoButton.IsRewardedVideoReady || videoButton.IsRewardedVideoTurnedOff))
        {
            CloseWindowImmediately();
            return;
        }
        if (context is IngameInteractibleObjAdContext place)
        {
            AggregativeLevelStatsManager.Stats?.IncrementGameplayPlacementRecordOfferedCount(place.Preset.PlacementID);
            _land.OrNull()?.Middle = VevIvaz.Map.GameWorld?.GetEntity<IVisualMapEntity>(place.PlaceID)?.GetPosition();
        }
        _remainingTimeTillTimeout = Config.ExpirationTime;
        timerParent.SetActive(true);
        UpdateTimerVisuals();
        closeButton.Clicked.Add(HandleCloseButtonClick);
        // Whoever leaves the match leaves the offer.
        if (AGame.TryGetService(out ScreenManager? screens))
            screens.OnScreenWillChangeSignal.AddListener(CloseWindowImmediately);
    }

    public override void OnWindowOpened()
    {
        base.OnWindowOpened();
        videoButton.SignalVideoWatched.AddListener(TakeBonus);
        videoButton.SignalVideoCanceled.AddListener(HandleVideoCanceled);
        videoButton.Button.Clicked.Add(HandleAdButtonClick);
        premiumPurchaseButton.SignalOnPurchaseSuccess.AddListener(HandlePremiumPurchase);
        premiumPurchaseButton.PurchaseButton!.Clicked.Add(HandlePremiumPurchaseButtonClick);
    }

    /// <summary>Not before: a window that still opens cannot be closed by its clock.</summary>
    public override void OnWindowReady()
    {
        base.OnWindowReady();
        StartExpirationTimeout();
    }

    /// <summary>While it moves out, nobody refuses any more.</summary>
    public override void OnWindowClosing()
    {
        base.OnWindowClosing();
        StopExpirationTimeout();
    }

    public override void OnWindowClosed(bool onPreload)
    {
        base.OnWindowClosed(onPreload);
        videoButton.SignalVideoWatched.RemoveListener(TakeBonus);
        videoButton.SignalVideoCanceled.RemoveListener(HandleVideoCanceled);
        videoButton.Button.Clicked.Remove(HandleAdButtonClick);
        premiumPurchaseButton.SignalOnPurchaseSuccess.RemoveListener(HandlePremiumPurchase);
        premiumPurchaseButton.PurchaseButton!.Clicked.Remove(HandlePremiumPurchaseButtonClick);
        closeButton.Clicked.Remove(HandleCloseButtonClick);
        if (AGame.TryGetService(out ScreenManager? screens))
            screens.OnScreenWillChangeSignal.RemoveListener(CloseWindowImmediately);
        // The map is free again at once.
        if (!onPreload && AGame.TryGetService(out ViewExtensions? view) && !view.IsCurrencyAnimating())
            view.ClearCurrencies();
    }

    /// <summary>The key does what the cross does, if there is one.</summary>
    public override void HandleBackKeyPress()
    {
        if (closeButton.IsActiveAndEnabled)
            HandleCloseButtonClick();
    }

    protected virtual void TakeBonus() => CloseWindow(AnswerWhenTaken);
    protected virtual void HandleVideoCanceled() => StartExpirationTimeout();

    protected void StopExpirationTimeout()
    {
        if (_countdown == null)
            return;
        _countdown.Stop();
        _countdown = null;
        timerParent.SetActive(false);
    }

    /// <summary>The clock rests while the bard sings.</summary>
    private void HandleAdButtonClick()
    {
        if (AGame.TryGetService(out IAds? ads) && (ads.IsRewardedVideoReady || ads.IsVideoPlaying))
            StopExpirationTimeout();
    }

    /// <summary>The clock rests while the player gets the gems that are missing.</summary>
    private void HandlePremiumPurchaseButtonClick()
    {
        if (AGame.TryGetService(out ICurrencyManager? currencies) && !currencies.HasEnoughCurrency((ICurrencyAmount)Config.PremiumPrice!))
            StopExpirationTimeout();
    }

    /// <summary>What a player keeps who leaves the match in this turn.</summary>
    protected virtual bool OutlivesTurn => false;

    private void HandlePremiumPurchase()
    {
        if (!OutlivesTurn)
            TurnLedger.Current.AddPrice(Config.PremiumPrice!);
        Report(MatchGameplayAdInteractionType.GemPurchase, Config.PremiumPrice!.Value);
        TakeBonus();
    }

    private void HandleExpirationTimeoutEnd()
    {
        Report(MatchGameplayAdInteractionType.Rejection);
        CloseWindow(AnswerWhenExpired);
    }

    private void HandleCloseButtonClick()
    {
        StopExpirationTimeout();
        Report(MatchGameplayAdInteractionType.Rejection);
        CloseWindow(false);
    }

    /// <summary>Goes on from the time that is left.</summary>
    private void StartExpirationTimeout()
    {
        StopExpirationTimeout();
        _countdown = StartRoutine(CountDown());
    }

    private IEnumerator CountDown()
    {
        for (timerParent.SetActive(true); _remainingTimeTillTimeout > 0;)
        {
            _remainingTimeTillTimeout--;
            UpdateTimerVisuals();
            yield return Wait.Seconds(1);
        }
        HandleExpirationTimeoutEnd();
    }

    private void UpdateTimerVisuals()
    {
        timeoutText.Value = _remainingTimeTillTimeout.ToString();
        timeoutImage.FillAmount = Config.ExpirationTime > 0 ? (float)_remainingTimeTillTimeout / Config.ExpirationTime : 0;
    }

    private void Report(MatchGameplayAdInteractionType answer, int gems = 0) => VevIvaz.Tell(new MatchGameplayAdPlacementInteraction(answer, PlacementID, gems));
}
