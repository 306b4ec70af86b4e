using Engine.Ui;

namespace Tavu.SpecialOffers.Core;

/// <summary>An offer that comes by itself and stays for some hours.</summary>
public interface ISpecialOfferDefinition
{
    string OfferID { get; }
    LocalizedString OfferName { get; }
    /// <summary>How long it stays.</summary>
    double HourDuration { get; }
    /// <summary>What the player saves.</summary>
    int PercentDiscount { get; }

    bool IsAvailable();

    /// <summary>Draws what it gives this time. Null for an offer that cannot be sold.</summary>
    ISpecialOfferRewardPack? CreateSpecialOfferPack();
}

/// <summary>A special offer that is there now.</summary>
public interface ISpecialOfferRewardPack
{
    string OfferID { get; }
    LocalizedString OfferName { get; }
    double HourDuration { get; }
    int PercentDiscount { get; }
    IRewardInstance? RewardInstance { get; }

    /// <summary>Gives it to the player. False when nothing was given.</summary>
    bool GrantContent();
}

/// <summary>What became of the special offers. Times are local.</summary>
public interface ISpecialOffersSO
{
    ISpecialOfferRewardPack? ActiveRewardPack { get; set; }
    DateTime? LastShownSpecialOfferTime { get; }

    bool TryGetSpecialOfferLastShownTime(string offerID, out DateTime time);
    bool TryGetSpecialOfferLastBoughtTime(string offerID, out DateTime time);
    void RegisterSpecialOfferShown(string offerID);
    void RegisterSpecialOfferBought(string offerID);
    /// <summary>It ran out, and was not bought.</summary>
    void RegisterSpecialOfferExpired(string offerID);
    int GetNumTimesSpecialOfferBought(string offerID);
    int GetNumTimesSpecialOfferExpired(string offerID);
    int GetTotalTimesSpecialOfferBought();
    /// <summary>The clock was ahead: what it wrote down as the future becomes now, or nothing would come until that day. False when all was right.</summary>
    bool CorrectTimes();
    /// <summary>How often each one ran out stays known.</summary>
    void WipeData();
}
