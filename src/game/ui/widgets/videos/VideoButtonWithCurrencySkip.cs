/*
 * Adds a second way to the reward of a video button, which is to pay for it. The trade gets
 * OnVideoWatched as its callback, so listeners of SignalVideoWatched hear a paid skip just as they
 * hear a watched video. The cost and the toggle are refreshed on show and after each tap on the
 * skip button.
 */
using Analytics;
using Engine.Ui;
using Tavu.Analytics;
using Tavu.Purchasing;
using Tavu.StateControls.Toggle;

namespace Shop;

/// <summary>Whoever does not want to hear the song pays instead and gets the same.</summary>
public sealed class VideoButtonWithCurrencySkip : VideoButtonWithMessage
{
    /// <summary>On while the player can pay.</summary>
    [Authored] private AToggleableBehaviour? _currencySkipStateToggle;
    [Authored] private CurrencyDisplay? _costDisplay;
    [Authored] private CurrencyAmountInt _skipCost = new();
    [Authored] private Button? _currencySkipBtn;
    [Authored] private bool _forceDisableCurrencySkip;

    /// <summary>
    /// The authored switch counts as not being able to pay, so the toggle and the tap obey it
    /// alike.
    /// </summary>
    private bool CanPay => !_forceDisableCurrencySkip && AGame.Service<ICurrencyManager>().HasEnoughCurrency((ICurrencyAmount)_skipCost);

    /// <summary>
    /// To be called again when the balance changes elsewhere while the button is visible, since
    /// this class listens to no currency signal.
    /// </summary>
    public void UpdateVideoButton()
    {
        _costDisplay.OrNull()?.SetAmount(_skipCost);
        if (_currencySkipStateToggle.Exists())
            _currencySkipStateToggle.State = CanPay;
    }

    protected override void OnShow()
    {
        base.OnShow();
        _currencySkipBtn?.Clicked.Add(OnCurrencySkipClick);
        UpdateVideoButton();
    }

    protected override void OnHide()
    {
        base.OnHide();
        _currencySkipBtn?.Clicked.Remove(OnCurrencySkipClick);
    }

    private void OnCurrencySkipClick()
    {
        // The player may have spent it since the button was shown.
        if (CanPay && Trade.TryBuy(_skipCost, OnVideoWatched))
        {
            // Reached only when TryBuy has returned true, so refused purchases are not counted as
            // skips.
            if (AGame.TryGetService(out IAnalytics? analytics) && analytics is OrbitanneAnalyticsManager statistics)
                statistics.RewardedVideoPaidSkip(LocationID);
            VevIvaz.Tell(new MatchGameplayAdPlacementInteraction(MatchGameplayAdInteractionType.PaidAdSkip, LocationID, GemSpend: 0));
        }
        // Runs after a refused purchase too, so that the toggle follows the current balance.
        UpdateVideoButton();
    }
}
