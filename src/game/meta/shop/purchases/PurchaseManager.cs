using Questboard.Events;
using Tavu.Offers;
using Tavu.Timer;

namespace Shop;

/// <summary>
/// The counter where money would be paid. None is taken: its window says so, and hands the goods over. Whoever connects a store asks it here,
/// between the press of the button and <see cref="HandOver"/>.
/// </summary>
public sealed class PurchaseManager : AServiceManager<PurchaseManager>
{
    /// <summary>Opened with the <see cref="Goods"/>. Answers with true when the player takes them.</summary>
    [Authored] private WindowDefinition Counter = null!;
    /// <summary>Pays the offers that have no way of their own.</summary>
    [Authored] private APurchaseRewardResolver RewardResolver = null!;

    private WindowDetail? _counter;

    /// <summary>The goods have been handed over.</summary>
    public Signal<PurchasedProduct> Purchased { get; } = new();

    /// <param name="whenDone">True when the goods were handed over.</param>
    public bool Purchase(IOfferDefinition offer, Action<bool>? whenDone = null) =>
        Purchase(offer.OfferID, new Goods(offer.RewardDefinition, null), product => RewardResolver.ApplyReward(offer, product), whenDone);

    /// <summary>One at a time: what is asked for while the counter is open was a second click. Then it answers false, and nobody hears of the end.</summary>
    /// <param name="grant">Hands the goods over. False when nothing was given: then nothing was bought.</param>
    public bool Purchase(string offerID, Goods goods, Func<PurchasedProduct, bool> grant, Action<bool>? whenDone = null)
    {
        if (_counter != null)
            return false;
        _counter = VevIvaz.WindowManager.OpenWindowOnRoot(Counter, goods, answer =>
        {
            _counter = null;
            var isBought = answer.TryCastResult<bool>(out var isTaken) && isTaken && HandOver(new PurchasedProduct(offerID), grant);
            whenDone?.Invoke(isBought);
        });
        return _counter != null;
    }

    private bool HandOver(PurchasedProduct product, Func<PurchasedProduct, bool> grant)
    {
        if (!grant(product))
            return false;
        SaveData.ApplicationData.RegisterOfferBought(product.ProductID, AGame.Service<ITimerManager>().GetCurrentLocalDateTime());
        VevIvaz.Tell(new EventQuestboardIAPPurchaseCompleted());
        Purchased.DispatchGuarded(product);
        return true;
    }
}

/// <summary>What lies on the counter: what the offer will give, or what has been drawn already.</summary>
public readonly record struct Goods(IRewardDefinition? Definition, IRewardInstance? Drawn);
