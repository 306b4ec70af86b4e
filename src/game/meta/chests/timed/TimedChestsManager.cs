using Questboard.Events;
using Tavu.Offers;
using Tavu.Purchasing;
using Tavu.Timer;
using UI.Menu;

namespace Shop;

/// <summary>
/// The chests that victories bring: which one comes next, in which slot it stands, and what it takes to open it early.
/// The slots belong to the isles and register themselves there.
/// </summary>
public sealed class TimedChestsManager : AServiceManager<TimedChestsManager>
{
    private const int SecondsInHour = 3600, LargeChestsPerDay = 3;

    /// <summary>So many chests are for novices.</summary>
    [Authored] private int numOfTutorialChests = 2;
    /// <summary>After those come small ones until there are so many more, then medium ones, then large ones.</summary>
    [Authored] private int smallChestTutAmountOffset = 2;
    [Authored] private int mediumChestTutAmountOffset = 3;
    [Authored] private int largeChestTutAmountOffset = 4;
    /// <summary>What it costs to open a chest early, for each hour that is left. It is also the least that it costs.</summary>
    [Authored] private int gemsPerHour = 6;
    /// <summary>Hours that a song takes off.</summary>
    [Authored] private int videoSkipTimeAmount = 2;
    /// <summary>Seconds that the first chests take to open.</summary>
    [Authored] private List<int> tutorialUnlockTimesOverrides = [];
    /// <summary>These a song opens at once.</summary>
    [Authored] private List<string> instantAdOpenChests = [];

    [Authored] private string NoviceSupplyOffer = "";
    [Authored] private string SmallSupplyOffer = "";
    [Authored] private string MediumSupplyOffer = "";
    [Authored] private string LargeSupplyOffer = "";
    [Authored] private List<TimedChestDef> ChestWithDropChances = [];
    /// <summary>For who has got enough large ones today.</summary>
    [Authored] private List<TimedChestDef> ChestWithDropChancesWithoutLarge = [];
    /// <summary>A song for a chest costs one of them.</summary>
    [Authored] private CurrencyDefinitionInt AdWatchedTimeChestsCurrencyDefinition = null!;
    /// <summary>Runs until midnight.</summary>
    [Authored] private BaseTimerController TimedChestTimer = null!;
    [Authored] private RemoteConfigValueUpdater RemoteParameters = new();

    private readonly List<ChestSlotController> _controllers = [];

    /// <summary>A chest has come, gone, or changed its state. That touches all slots: only one chest opens at a time.</summary>
    public Signal SlotsChanged { get; } = new();

    public IReadOnlyList<ChestSlotController> Controllers => _controllers;
    public int ChestInSlotsCount => _controllers.Count(slot => !slot.IsEmpty);
    public bool IsAnyChestRunning => _controllers.Exists(slot => slot.IsRunning);
    /// <summary>Of those that there are.</summary>
    public bool AllChestClosed => _controllers.TrueForAll(slot => slot.IsEmpty || slot.IsClosed);
    public bool AnyChestReadyToOpen => _controllers.Exists(slot => slot.IsReadyToClaim);

    /// <summary>Seconds that a song takes off.</summary>
    public int VideoSkipSeconds => videoSkipTimeAmount * SecondsInHour;
    public int Tickets => AGame.Service<ICurrencyManager>().GetAmount(AdWatchedTimeChestsCurrencyDefinition);

    private static TimedChestsSO Saved => SaveData.ApplicationData.TimedChestsSO;

    public void RegisterController(ChestSlotController slot) => _controllers.Add(slot);
    public void UnRegisterController(ChestSlotController slot) => _controllers.Remove(slot);

    /// <summary>What stands in a slot. One that the game does not know any more leaves its place free.</summary>
    public TimedChestOfferDefinition? GetChestIn(string slotKey) => GetChestOfferByID(Saved.GetChestsOfferConfig(slotKey)?.OfferID);

    public TimedChestOfferDefinition? GetChestOfferByID(string? offerID) =>
        offerID != null && AGame.TryGetService(out IOfferManager? offers) ? offers.GetOfferGenerator<ChestOfferGenerator>()?.GetChestOffer(offerID) : null;

    /// <summary>The next chest that a victory brings.</summary>
    public string GetChestIDByCondition()
    {
        var number = Saved.NumTimedChestsDropped - numOfTutorialChests;
        if (number < 0)
            return NoviceSupplyOffer;
        if (number < smallChestTutAmountOffset)
            return SmallSupplyOffer;
        if (number < mediumChestTutAmountOffset)
            return MediumSupplyOffer;
        if (number < largeChestTutAmountOffset)
            return LargeSupplyOffer;
        if (Saved.SmallSupplyGiven)
            return GetChestByPercentualChance(Saved.LargeSupplyDayCount < LargeChestsPerDay ? ChestWithDropChances : ChestWithDropChancesWithoutLarge);
        Saved.SmallSupplyGiven = true;
        return SmallSupplyOffer;
    }

    /// <summary>It takes its slot when the player comes back to the isles. Only the last one is kept until then.</summary>
    public bool EnqueueChestReward(string offerID)
    {
        if (GetChestOfferByID(offerID) == null)
            return false;
        Saved.EnqueuedChest = offerID;
        if (offerID == LargeSupplyOffer)
            Saved.LargeSupplyDayCount++;
        return true;
    }

    /// <summary>Without a free slot the chest is lost.</summary>
    public void TryToDequeueChestRewards()
    {
        if (GetChestOfferByID(Saved.EnqueuedChest) is not { } chest)
            return;
        Saved.EnqueuedChest = null;
        GiveChestToSlot(chest);
    }

    /// <summary>Puts it into the first free slot.</summary>
    public bool GiveChestToSlot(TimedChestOfferDefinition chest)
    {
        if (_controllers.Where(slot => slot.IsEmpty).MinBy(slot => slot.Position) is not { } free)
            return false;
        free.ChestTimer.RemoveTimer();
        Saved.RegisterChestOffer(free.UniqueID, chest);
        free.HasNewChest = true;
        SlotsChanged.DispatchGuarded();
        return true;
    }

    /// <summary>The player has got what it held.</summary>
    public void RemoveChestFromSlot(ChestSlotController slot)
    {
        slot.ChestTimer.RemoveTimer();
        Saved.NumTimedChestsOpened++;
        Saved.UnRegisterChestOffer(slot.UniqueID);
        SlotsChanged.DispatchGuarded();
        VevIvaz.Tell(new EventQuestboardTimedChestOpened());
    }

    public void StartOpening(ChestSlotController slot)
    {
        if (slot.OfferDefinition is not { } chest || !slot.IsClosed)
            return;
        slot.ChestTimer.StartTimer(TryToOverrideWithOnboardUnlockTime(chest.UnlockTime));
        Saved.NumTimedChestsStartedOpening++;
    }

    /// <summary>The player has heard a song for it, which costs a ticket. A closed chest begins to open.</summary>
    public void RemoveTimeFromChest(ChestSlotController slot) => Trade.TryBuy(new CurrencyAmountInt(AdWatchedTimeChestsCurrencyDefinition, 1), () =>
    {
        StartOpening(slot);
        if (IsOpenedBySong(slot))
            slot.ChestTimer.ExpireTimer(expireImmediately: true);
        else
            slot.ChestTimer.RemoveTime(VideoSkipSeconds);
    });

    /// <summary>Whether one song is enough for what is left.</summary>
    public bool IsOpenedBySong(ChestSlotController slot) => slot.OfferDefinition is { } chest
        && (instantAdOpenChests.Contains(chest.OfferID) || VideoSkipSeconds >= (slot.IsRunning ? slot.ChestTimer.GetRemainingTime() : chest.UnlockTime));

    /// <summary>What it costs to open it now: nothing once its time is over. Null without a chest.</summary>
    public CurrencyAmountInt? ComputePrice(ChestSlotController slot)
    {
        if (slot.OfferDefinition is not { Price: var price })
            return null;
        if (slot.IsReadyToClaim)
            return new CurrencyAmountInt(price.CurrencyDefinition, 0);
        if (!slot.IsRunning)
            return price;
        var hours = slot.ChestTimer.GetRemainingTime() / SecondsInHour;
        return new CurrencyAmountInt(price.CurrencyDefinition, Math.Max(gemsPerHour, (int)Math.Ceiling(gemsPerHour * hours)));
    }

    /// <summary>The first chests open sooner, so that a new player sees soon what they are.</summary>
    public int TryToOverrideWithOnboardUnlockTime(int seconds) =>
        Saved.IsEligableForTimedChestOnboarding && tutorialUnlockTimesOverrides.ElementAtOrDefault(Saved.NumTimedChestsStartedOpening) is >= 1 and var shorter
            ? Math.Min(shorter, seconds) : seconds;

    /// <summary>Chests hold more, the more isles the player has reached.</summary>
    public string GetCurrentTier() => $"Tier{Math.Max(1, AGame.Service<WorldManager>().GetHighestReachedWorldNumber(WorldModeDiffType.Normal))}";

    /// <summary>A price of nothing or less would be a present for ever.</summary>
    public void LoadDataFromServer(TimedChestsParametersData data)
    {
        numOfTutorialChests = data.NumOfTutorialChests ?? numOfTutorialChests;
        smallChestTutAmountOffset = data.SmallChestTutorialAmountOffset ?? smallChestTutAmountOffset;
        mediumChestTutAmountOffset = data.MediumChestTutorialAmountOffset ?? mediumChestTutAmountOffset;
        largeChestTutAmountOffset = data.LargeChestTutorialAmountOffset ?? largeChestTutAmountOffset;
        gemsPerHour = data.GemsPerHour is > 0 and var gems ? gems : gemsPerHour;
        videoSkipTimeAmount = data.VideoSkipTimeAmount is > 0 and var hours ? hours : videoSkipTimeAmount;
        tutorialUnlockTimesOverrides = data.TutorialUnlockTimesOverrides ?? tutorialUnlockTimesOverrides;
        instantAdOpenChests = data.InstantAdOpenChests ?? instantAdOpenChests;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        RemoteParameters.ReplaceValue<TimedChestsParametersData>(LoadDataFromServer);
        if (TimedChestTimer.IsRunning)
            return;
        (Saved.LargeSupplyDayCount, Saved.SmallSupplyGiven) = (0, false);
        TimedChestTimer.StartTimerUntilMidnight();
    }

    private string GetChestByPercentualChance(List<TimedChestDef> table)
    {
        var draw = GlobalRandom.Range(1f, 100f);
        var sum = 0;
        foreach (var (offerName, chance) in table)
            if (chance >= 1 && draw <= (sum += chance))
                return offerName;
        return SmallSupplyOffer;
    }
}

/// <param name="Chance">In per cent.</param>
public readonly record struct TimedChestDef([property: Authored] string OfferName, [property: Authored] int Chance);
