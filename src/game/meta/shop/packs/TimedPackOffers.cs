using Newtonsoft.Json;

namespace Shop;

/// <summary>An offer of a pack that stays for a day or a week.</summary>
[JsonTypeName("TimedOffDef")]
public sealed class TimedOfferDefinition : IAPOfferDefinition
{
    /// <summary>How many times the usual amount it gives.</summary>
    [Authored, JsonProperty] private int infoValueMultiplier;
    /// <summary>Names it in the store. Offers of one price may share it.</summary>
    [Authored, JsonProperty] private string productID = "";

    public int InfoValueMultiplier => infoValueMultiplier;
    public string ProductID => productID;
}

/// <summary>Offers that come and go together.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class TimedOfferPack(string offerPackID)
{
    [Authored, JsonProperty] private string offerPackID = offerPackID;
    /// <summary>Its chance beside the others.</summary>
    [Authored, JsonProperty] private float baseWeight = 1;
    [Authored, JsonProperty] private List<TimedOfferDefinition> offers = [];

    public TimedOfferPack() : this("Unnamed offer pack") { }

    public string OfferPackID => offerPackID;
    public List<TimedOfferDefinition> Offers => offers;

    public float CalculateWeight() => baseWeight;
}

/// <summary>The packs of which one is sold each day and each week. Nobody finds their offers by an id: only those of the present packs are for sale.</summary>
public sealed class TimedPackOfferGenerator : AIAPOfferGenerator
{
    [Authored] private List<TimedOfferPack> dailyPacks = [];
    [Authored] private List<TimedOfferPack> limitedTimePacks = [];
    [Authored] private RemoteConfigValueUpdater dailyPacksRemoteUpdater = new();
    [Authored] private RemoteConfigValueUpdater limitedTimePacksRemoteUpdater = new();

    public override List<IAPOfferDefinition> RealCurrencyOffers => [];

    public TimedOfferPack? GenerateRandomDailyPack() => GenerateRandomPack(dailyPacks);
    public TimedOfferPack? GenerateRandomLimitedTimePack() => GenerateRandomPack(limitedTimePacks);
    public static TimedOfferPack? GenerateRandomPack(List<TimedOfferPack> packs) =>
        new WeightedRandomBag<TimedOfferPack>(packs, pack => pack.CalculateWeight()).GetRandom();

    public bool GetDailyPack(string id, [NotNullWhen(true)] out TimedOfferPack? pack) => TryGetPack(dailyPacks, id, out pack);
    public bool GetLimitedTimePack(string id, [NotNullWhen(true)] out TimedOfferPack? pack) => TryGetPack(limitedTimePacks, id, out pack);

    public override void TryRemoteUpdate()
    {
        dailyPacksRemoteUpdater.ReplaceValue<List<TimedOfferPack>>(packs => Add(packs, dailyPacks));
        limitedTimePacksRemoteUpdater.ReplaceValue<List<TimedOfferPack>>(packs => Add(packs, limitedTimePacks));
    }

    private static bool TryGetPack(List<TimedOfferPack> packs, string id, [NotNullWhen(true)] out TimedOfferPack? pack) =>
        (pack = packs.Find(candidate => candidate.OfferPackID == id)) != null;

    /// <summary>What the game brings itself stays as it is.</summary>
    private static void Add(List<TimedOfferPack> remotePacks, List<TimedOfferPack> packs)
    {
        var known = packs.Select(pack => pack.OfferPackID).ToHashSet();
        if (known.Count == packs.Count)
            packs.AddRange(remotePacks.FindAll(pack => known.Add(pack.OfferPackID)));
        else
            Debug.LogError("Two packs have the same id: none is added");
    }
}
