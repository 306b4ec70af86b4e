/*
 * Opens a trader's window with a possible gift and up to two offers, and applies what the player
 * takes from it. Find runs from the base class and waits until _offerWindowClosed is set, by the
 * window's callback or by the short show that stands in for the window. After that the base class
 * adds the score and removes the place.
 */
using Map.Rules;
using Tavu.Offers;
using UI.LevelUI;

namespace Map.Presentation;

/// <summary>A trader. Only a human at the helm gets something from him.</summary>
public sealed class InteractableWithOffersDiscoverAction : ADiscoverAction
{
    private readonly InteractableWOffersMO _place;
    private bool _offerWindowClosed;

    public InteractableWithOffersDiscoverAction(ClassicGameStateController gameStateController, InteractableWOffersMO interactable, BaseHexUnit byUnit)
        : base(gameStateController, interactable, byUnit)
    {
        StringID = "InteractableWithActionDiscovered";
        _place = interactable;
    }

    public void OnOfferWindowClosed() => _offerWindowClosed = true;

    protected override IEnumerator Find(HexPlayer player)
    {
        // Nothing is given here, but the base class still scores the visit and takes the place off
        // the map.
        if (!IsShown)
            yield break;
        if (CanOpenWindows)
            ShowWindow(player);
        else
            ShowFirst(ShowWithoutWindow(null, OnOfferWindowClosed));
        while (!_offerWindowClosed)
            yield return null;
    }

    private void ShowWindow(HexPlayer player)
    {
        ShowFirst();
        var preset = _place.InteractableWOffersPreset!;
        var data = (InteractableWOffersMOPersistantData)_place.InteractableMOData;
        // An empty list gives no gift and draws no number from the match's generator.
        var gift = preset.FreeRewards.Length > 0 ? RandomHelper.RandomItem(preset.FreeRewards, World.MapData.RandomNumberGenerator) : null;
        GameStateController.OpenWindow(preset.OffersWindowDefinition, new InteractableWOfferWindowContext(gift, Offer(data.ADOffer), Offer(data.CurrencyOffer), _place.EntityID), taken =>
        {
            (taken as ABaseIngameReward)?.ApplyReward(player, _place, Unit);
            // Needed whatever was taken: a result that is no reward pays nothing, but Find must
            // still be released.
            OnOfferWindowClosed();
        });
    }

    /// <summary>What was bought in this turn before the player left and came back is sold.</summary>
    private IVirtualCurrencyOfferInstance? Offer(IOfferDefinition? definition) =>
        definition?.CreateOfferInstance(noConditionalCheck: true) is IVirtualCurrencyOfferInstance offer && !TurnLedger.Current.IsTaken(_place.EntityID, offer.OfferID) ? offer : null;
}
