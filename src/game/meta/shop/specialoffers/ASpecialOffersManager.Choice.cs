namespace Tavu.SpecialOffers.Core;

/// <summary>The offers are a ladder: nobody is shown one more than a step above the highest that he has seen, or bought.</summary>
public abstract partial class ASpecialOffersManager
{
    /// <summary>The weight of each offer, in their order. False when none can come.</summary>
    public bool GetOfferWeights(out float[] weights)
    {
        var highestShown = FindHighest(SpecialOffersSO.TryGetSpecialOfferLastShownTime);
        var highestBought = FindHighest(SpecialOffersSO.TryGetSpecialOfferLastBoughtTime);
        weights = new float[SpecialOfferGenerators.Count];
        var (best, isAnyPossible) = (-1.0, false);
        for (var i = weights.Length - 1; i >= 0; i--)
        {
            var rate = GetOfferSuccessRate(i);
            if (!SpecialOfferGenerators[i].IsAvailable() || i > highestShown + 1 || i > highestBought + 1 || rate <= best)
                continue;
            isAnyPossible = true;
            if (rate > 0)
                (weights[i], best) = ((float)((i + 1) * rate), rate);
            else // One that was never wanted fades.
                weights[i] = 2f / (SpecialOffersSO.GetNumTimesSpecialOfferExpired(SpecialOfferGenerators[i].OfferID) + 2);
        }
        return isAnyPossible;
    }

    private delegate bool TimeOf(string offerID, out DateTime time);

    private ISpecialOfferRewardPack? ChooseNewActiveOffer()
    {
        if (!GetOfferWeights(out var weights))
            return null;
        var offer = SpecialOfferGenerators[RandomHelper.RandomWeighted(weights)];
        if (offer.CreateSpecialOfferPack() is not { } pack)
            return null;
        SpecialOffersSO.ActiveRewardPack = pack;
        RegisterSpecialOfferShown(offer.OfferID);
        return pack;
    }

    /// <summary>How often it was bought, of all the times that it was there. 1 while it has never run out.</summary>
    private double GetOfferSuccessRate(int index)
    {
        var id = SpecialOfferGenerators[index].OfferID;
        var (bought, expired) = (SpecialOffersSO.GetNumTimesSpecialOfferBought(id), SpecialOffersSO.GetNumTimesSpecialOfferExpired(id));
        return expired < 1 ? 1 : (double)bought / (bought + expired);
    }

    private int FindHighest(TimeOf time) => SpecialOfferGenerators.Index().LastOrDefault(offer => time(offer.Item.OfferID, out _), (-1, null!)).Index;
}
