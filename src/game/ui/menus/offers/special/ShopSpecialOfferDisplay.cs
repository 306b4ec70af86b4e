/*
 * Switches the shop's offer area between a running offer and the wait for the next one. While
 * shown, it listens to the manager's offer and cooldown timers and to the purchase result. These
 * signals only say when to look: UpdateOffer then asks the manager afresh for the active pack. An
 * expired cooldown also makes this display ask for a new offer, which appears once the offer timer
 * reports Running.
 */
using Tavu.SpecialOffers.Core;
using Tavu.Timer;
using Tavu.Timer.View;

namespace Tavu.SpecialOffers.Impl.Display;

/// <summary>The place of the special offer in the shop. Between two offers it tells when the next one comes.</summary>
public sealed class ShopSpecialOfferDisplay : ParentViewBehaviour
{
    [Authored] private SceneObject InactiveOffer = null!;
    [Authored] private SceneObject Cooldown = null!;
    [Authored] private SceneObject ActiveOffer = null!;
    [Authored] private SpecialOfferDisplay SpecialOfferDisplay = null!;
    [Authored] private TimerView CooldownTimerView = null!;

    private static ASpecialOffersManager Offers => AGame.Service<ASpecialOffersManager>();

    protected override void OnShow()
    {
        base.OnShow();
        Offers.SpecialOfferTimer.SignalOnTimerStateChange.AddListener(OnOfferTimerChanged);
        Offers.SpecialOfferCooldownTimer.SignalOnTimerStateChange.AddListener(OnCooldownTimerChanged);
        SpecialOfferDisplay.ResultSignal.AddListener(OnBought);
        CooldownTimerView.BaseTimerController = Offers.SpecialOfferCooldownTimer;
        // Applies the present state by hand, so a cooldown that has already expired tries to start
        // an offer at once. UpdateOffer comes afterwards and can show that offer.
        OnCooldownTimerChanged(Offers.SpecialOfferCooldownTimer.State);
        UpdateOffer();
    }

    protected override void OnHide()
    {
        if (AGame.TryGetService(out ASpecialOffersManager? offers))
        {
            offers.SpecialOfferTimer.SignalOnTimerStateChange.RemoveListener(OnOfferTimerChanged);
            offers.SpecialOfferCooldownTimer.SignalOnTimerStateChange.RemoveListener(OnCooldownTimerChanged);
        }
        SpecialOfferDisplay.ResultSignal.RemoveListener(OnBought);
        base.OnHide();
    }

    private void OnBought(bool isBought) => UpdateOffer();

    private void OnOfferTimerChanged(TimerState state)
    {
        // A pause, such as SpecialOfferPurchaseButton makes during a purchase, is passed over, so
        // the offer stays on screen meanwhile.
        if (state is TimerState.Running or TimerState.Expired)
            UpdateOffer();
    }

    private void OnCooldownTimerChanged(TimerState state)
    {
        Cooldown.SetActive(state == TimerState.Running);
        if (state == TimerState.Expired && !Offers.IsOfferTimerRunning)
            Offers.TryStartOffer();
    }

    private void UpdateOffer()
    {
        // Both objects below depend on this one value, so exactly one of them is active.
        var pack = Offers.IsOfferTimerRunning ? Offers.GetActiveOffer() : null;
        ActiveOffer.SetActive(pack != null);
        InactiveOffer.SetActive(pack == null);
        if (pack != null)
            SpecialOfferDisplay.SetOffer(pack);
    }
}
