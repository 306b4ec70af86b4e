/*
 * Logs the ID of each offer that the IOfferConsumer on the same object reports as consumed,
 * listening from creation until destruction.
 */
using Tavu.Purchasing.Display.Buttons;

namespace Tavu.Analytics.Utils;

/// <summary>Tells of each offer that the button beside it sells.</summary>
public sealed class OfferUsedTracking : Component
{
    private const string OfferConsumedID = "OfferConsumed";

    private IOfferConsumer? _offers;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _offers = Get<IOfferConsumer>();
        if (_offers == null)
            Debug.LogWarning($"[{nameof(OfferUsedTracking)}] IOfferConsumer not found", this);
        else
            _offers.OnOfferConsumedEvent += OnOfferConsumed;
    }

    protected override void WhenDestroyed()
    {
        if (_offers != null)
            _offers.OnOfferConsumedEvent -= OnOfferConsumed;
        base.WhenDestroyed();
    }

    private static void OnOfferConsumed(object? sender, OfferConsumedArgs consumed)
    {
        // Looked up for each offer, because the service can be found only once its implementation
        // is ready; an offer consumed before that isn't logged.
        if (AGame.TryGetService(out IAnalytics? analytics))
            analytics.LogEvent(OfferConsumedID, "offer", consumed.OfferID);
    }
}
