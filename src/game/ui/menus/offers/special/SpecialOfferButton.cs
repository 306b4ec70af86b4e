/*
 * Shows a button for the special offer while the offer timer is running or paused, and hides it
 * otherwise. The timer listener hangs on OnWanted and not on OnShow, because OnOfferTimerChanged
 * switches off the button's own object and must still be called to switch it on again. A click
 * opens the offer only if ShowOfferWindowAfterClick is set.
 */
using Engine.Ui;
using Tavu.SpecialOffers.Core;
using Tavu.Timer;
using Tavu.Timer.View;

namespace Tavu.SpecialOffers.Impl.Display;

/// <summary>Leads back to the special offer, as long as it stays.</summary>
public sealed class SpecialOfferButton : ParentViewBehaviour
{
    [Authored] private Button OfferButton = null!;
    [Authored] private bool ShowOfferWindowAfterClick = true;
    [Authored] private TimerView TimerView = null!;
    [Authored] private ASpecialOfferRewardsDisplay RewardDisplay = null!;

    private static ASpecialOffersManager Offers => AGame.Service<ASpecialOffersManager>();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (ShowOfferWindowAfterClick)
            OfferButton.Clicked.Add(static () => Offers.ShowActiveOffer());
    }

    /// <summary>Also while the button is not there: an offer may begin at any time.</summary>
    protected override void OnWanted(bool isWanted)
    {
        base.OnWanted(isWanted);
        if (!AGame.TryGetService(out ASpecialOffersManager? offers))
            return;
        // Removed first, so that repeated calls with isWanted true leave one listener and not
        // several.
        offers.SpecialOfferTimer.SignalOnTimerStateChange.RemoveListener(OnOfferTimerChanged);
        if (!isWanted)
            return;
        offers.SpecialOfferTimer.SignalOnTimerStateChange.AddListener(OnOfferTimerChanged);
        OnOfferTimerChanged(offers.SpecialOfferTimer.State);
    }

    protected override void OnShow()
    {
        base.OnShow();
        TimerView.BaseTimerController = Offers.SpecialOfferTimer;
    }

    private void OnOfferTimerChanged(TimerState state)
    {
        // Paused counts too, so the button stays while a purchase holds the timer.
        var pack = state is TimerState.Running or TimerState.Paused ? Offers.GetActiveOffer() : null;
        SceneObject.SetActive(pack != null);
        if (pack != null)
            RewardDisplay.SetRewardPack(pack);
    }
}
