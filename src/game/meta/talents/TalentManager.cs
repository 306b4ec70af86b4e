/*
 * Keeps the levels of the player's talents, picks which one rises, and tells the attributes, the
 * save data and the notification about it. A purchase goes from GetCurrentPrice and
 * GetTalentForUpgrade to UpgradeTalent, which raises the level and requests a refresh of the
 * attributes; RefreshAllTalentAttributes then applies the levels. Price, limit and fixed order all
 * depend on TotalLevel, the sum over allTalents. WhenCreated empties the levels, and WhenStarted
 * connects the listeners before it loads the saved ones. Rivals get a collection of their own,
 * which leaves the player's levels untouched.
 */
using Analytics;
using Analytics.AnalyticsEvent;
using Questboard.Events;
using Tavu.Services;
using Tavu.TurnBasedGame.Research;
using UI.Menu;

namespace TalentSystem;

/// <summary>
/// The talents of the player. He pays for one level after the other, but does not choose what rises: first it is a fixed order,
/// then chance, which helps the weakest. Rivals draw theirs here, too.
/// </summary>
public sealed class TalentManager : AServiceManager<TalentManager>, IContentRule
{
    [Authored] private TalentsPricingDefinition pricingDefinition = null!;
    [Authored] private CurrencyDefinitionInt CurrencyForUpgrade = null!;
    [Authored] private TalentsLevelingDefinition levelingDefinition = null!;
    /// <summary>When players have talents at all; none: always.</summary>
    [Authored] private ICondition? systemUnlockCondition;
    [Authored] private List<TalentDefinition> allTalents = [];
    /// <summary>What rivals may have.</summary>
    [Authored] private List<TalentDefinition> talentPoolForAI = [];
    /// <summary>The levels of all its talents at which a rival learns no more.</summary>
    [Authored] private int maxAITalentLevel = 60;
    /// <summary>What the first levels raise.</summary>
    [Authored] private List<TalentDefinition> fixedInitialTalentOrder = [];
    /// <summary>Counts what the player could learn right now.</summary>
    [Authored] private GlobalNotificationHolder? talentsNotification;

    /// <summary>
    /// UpgradeTalent and OnCurrencyChanged dispatch this instead of counting themselves;
    /// UpdateTalentNotification listens.
    /// </summary>
    private readonly Signal _updateNotificationSignal = new();
    private readonly Signal _tryUnlockSystemSignal = new();

    public IReadOnlyList<TalentDefinition> AllTalents => allTalents;
    /// <summary>
    /// False until WhenStarted has run the first check.
    /// </summary>
    public bool SystemUnlocked { get; private set; }

    /// <summary>The saved levels are there.</summary>
    public Signal TalentsLoaded { get; } = new();

    public int TotalLevel => allTalents.Sum(talent => talent.CurrentLevel);
    public bool AnyUpgradableTalents => allTalents.Exists(talent => !talent.IsMaxLevel);
    /// <summary>
    /// With 10 levels allowed, a total of 9 permits one more and a total of 10 none.
    /// </summary>
    public bool IsNextTalentLevelAllowed => TotalLevel < AllowedLevel;
    public bool CanUpgradeTalents => AnyUpgradableTalents && IsNextTalentLevelAllowed;

    /// <summary>
    /// Without a PlayerManager the player counts as level 1.
    /// </summary>
    private static int PlayerLevel => AGame.TryGetService(out PlayerManager? player) ? player.CurrentLevel : 1;

    private int AllowedLevel => levelingDefinition.GetAllowedTalentLevel(PlayerLevel);

    /// <summary>
    /// The price belongs to the level after the present total, so it changes as soon as any talent
    /// rises. Read it before UpgradeTalent.
    /// </summary>
    public CurrencyAmountInt GetCurrentPrice() => pricingDefinition.GetPriceForLevel(TotalLevel + 1, CurrencyForUpgrade);

    /// <summary>The next level of the player that may allow more; 0 when there is none.</summary>
    public int GetNextLevelAllowingUpgrade() => levelingDefinition.GetNextLevelAllowingUpgrade(PlayerLevel);

    public IEnumerable<string> FindMistakes() => IContentRule.FindMissing(allTalents).Select(name => $"{name} is not in allTalents, so nobody can learn it");

    /// <summary>Draws the one that rises next; null when all have grown as far as they can.</summary>
    public TalentDefinition? GetTalentForUpgrade()
    {
        // The total serves as the index: with 3 entries, totals 0, 1 and 2 take them in turn, and
        // from 3 on chance decides.
        if (TotalLevel < fixedInitialTalentOrder.Count)
            return fixedInitialTalentOrder[TotalLevel];
        // The weakest level is the measure for all weights. With a randomWeight of 1, a talent
        // level with it weighs 1, one level ahead about 0.67, two about 0.33 and three 0.
        var minLevel = allTalents.Min(talent => talent.CurrentLevel);
        var talent = new WeightedRandomBag<TalentDefinition>(allTalents, talent => talent.CalculateWeight(minLevel), talent => !talent.IsMaxLevel).GetRandom();
        if (talent == null)
            Debug.LogError("No talent for upgrade selected!", this);
        return talent;
    }

    /// <summary>One level more. The caller has paid.</summary>
    public void UpgradeTalent(TalentDefinition talent)
    {
        // Must come before the level rises, since the event adds 1 to the level and asks for the
        // present price. A talent at 2 with a total of 10 is reported as level 3 at the price of
        // the 11th level; afterwards it would be 4 and the 12th.
        TrackTalentUpgrade(talent);
        talent.CurrentLevel++;
        // The new level has no effect by itself; it is applied when AttributeRefreshRequested
        // reaches RefreshAllTalentAttributes.
        if (AGame.TryGetService(out PlayerAttributesManager? attributes))
            attributes.RequestAllAttributesRefresh();
        SaveAll();
        _updateNotificationSignal.DispatchOnEOF();
        VevIvaz.Tell(new EventQuestboardTalentBought());
    }

    /// <summary>
    /// FindAll builds a new list, so a caller may change it without touching allTalents.
    /// </summary>
    public List<TalentDefinition> GetTalents(Predicate<TalentDefinition> filter) => allTalents.FindAll(filter);
    public List<TalentDefinition> GetTalentsWithMinLevel(int minLevel) => GetTalents(talent => talent.CurrentLevel >= minLevel);

    /// <summary>The talents of a rival.</summary>
    /// <param name="level">Of the best card that he brings: so many times he tries to learn.</param>
    public HexPlayerAttributesCollection GenerateTalentValuePairForAI(int level)
    {
        var collection = new HexPlayerAttributesCollection();
        // A draw is used up even when it teaches nothing, so a rival may end with fewer levels
        // than draws. Level 0 gives an empty collection.
        for (var draw = 0; draw < level && collection.GetTotalLevel() <= maxAITalentLevel; draw++)
        {
            var talent = talentPoolForAI[GlobalRandom.Range(0, talentPoolForAI.Count)];
            var known = collection.GetTalentValuePairByID(talent.UniqueID).Level;
            // The first level brings the base value and each later one the increment: 5, 2 and 2
            // add up to 9, the same as GetValue(3). Talents with another kind of attribute are
            // passed over.
            if (known < talent.MaxLevel && talent.Attribute is FloatTalentAttribute attribute)
                collection.IncrementTalent(talent.UniqueID, known < 1 ? attribute.BaseValue : attribute.Increment);
        }
        return collection;
    }

    public void SaveAll() => allTalents.ForEach(talent => SaveData.TalentData.SetTalentData(talent, talent.Data));

    public void LoadAll()
    {
        // A talent without saved data is emptied, so that no level from before the load remains.
        foreach (var talent in allTalents)
            if (SaveData.TalentData.TryGetTalentData(talent, out var data))
                talent.Data = data;
            else
                talent.ClearData();
    }

    /// <summary>
    /// Talents at level 0 are called too, but their attributes then do nothing.
    /// </summary>
    public void RefreshAllTalentAttributes() => allTalents.ForEach(talent => talent.ApplyAttributes());

    /// <summary>Whether the player has come far enough for talents.</summary>
    public void CheckSystemUnlocked()
    {
        // No condition means unlocked. The result is stored before the views are told, so that
        // they can read the new state.
        SystemUnlocked = systemUnlockCondition?.Evaluate() ?? true;
        if (AGame.TryGetService(out ViewExtensions? view))
            view.TryUnlockViews();
        if (SystemUnlocked)
            UpdateTalentNotification();
    }

    /// <summary>Counts the levels that the player could buy one after the other.</summary>
    public void UpdateTalentNotification()
    {
        // While the system is locked the count is set to 0, whatever the player could pay.
        if (talentsNotification.Exists())
            talentsNotification.OwnNotificationsCount = SystemUnlocked ? CountAffordableLevels() : 0;
    }

    public void OnSaveDataLoaded()
    {
        // The levels must be in place before the refresh applies them and before listeners of
        // TalentsLoaded read them.
        LoadAll();
        if (AGame.TryGetService(out PlayerAttributesManager? attributes))
            attributes.RequestAllAttributesRefresh();
        TalentsLoaded.Dispatch();
    }

    public void OnCurrencyChanged(ACurrencyPocket pocket, object data)
    {
        if (pocket.Definition == CurrencyForUpgrade)
            _updateNotificationSignal.DispatchOnEOF();
    }

    public void TrackTalentUpgrade(TalentDefinition talent) =>
        VevIvaz.Tell(new EventPurchaseCompleted($"{talent.CurrentLevel + 1}_{talent.SaveID}", PurchaseType.Talents, GetCurrentPrice()));

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // Every talent begins at level 0 here, until OnSaveDataLoaded brings the saved levels.
        allTalents.ForEach(talent => talent.ClearData());
        RemoteConfigFetcher.GetValue("talents_config", OverrideUnlockCondition);
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        // This runs before the saved levels are loaded, so its count is provisional; the call at
        // the end of the method counts again.
        CheckSystemUnlocked();
        _tryUnlockSystemSignal.AddListener(CheckSystemUnlocked);
        _updateNotificationSignal.AddListener(UpdateTalentNotification);
        if (AGame.TryGetService(out ViewExtensions? view))
            view.PlayViewFocused.AddListener(_tryUnlockSystemSignal.DispatchOnEOF);
        // Has to be connected before OnSaveDataLoaded below, or the refresh requested there could
        // pass unheard.
        if (AGame.TryGetService(out PlayerAttributesManager? attributes))
            attributes.AttributeRefreshRequested.AddListener(RefreshAllTalentAttributes);
        if (AGame.TryGetService(out PlayerManager? player))
            player.LevelUpdated.AddListener(UpdateTalentNotification);
        AGame.AddOnServiceCallback<ICurrencyManager>(ListenToCurrencies);
        OnSaveDataLoaded();
        UpdateTalentNotification();
    }

    protected override void WhenDestroyed()
    {
        // Each service is looked up again, because it may already be gone when this manager is
        // destroyed.
        if (AGame.HasInstance)
            AGame.RemoveOnServiceCallback<ICurrencyManager>(ListenToCurrencies);
        if (AGame.TryGetService(out ViewExtensions? view))
            view.PlayViewFocused.RemoveListener(_tryUnlockSystemSignal.DispatchOnEOF);
        if (AGame.TryGetService(out PlayerAttributesManager? attributes))
            attributes.AttributeRefreshRequested.RemoveListener(RefreshAllTalentAttributes);
        if (AGame.TryGetService(out PlayerManager? player))
            player.LevelUpdated.RemoveListener(UpdateTalentNotification);
        if (AGame.TryGetService(out ICurrencyManager? currencies))
            currencies.SignalOnCurrencyChange.RemoveListener(OnCurrencyChanged);
        base.WhenDestroyed();
    }

    private void ListenToCurrencies(ICurrencyManager currencies) => currencies.SignalOnCurrencyChange.AddListener(OnCurrencyChanged);

    private void OverrideUnlockCondition(RemoteConfigValue config)
    {
        // The authored condition stays unless a value is present, can be read as a condition and
        // is not null.
        if (config.TryGetChildValue("UnlockSystemCondition", out var value) && value.TryGetTypedValue(out ICondition? condition) && condition != null)
            systemUnlockCondition = condition;
    }

    private int CountAffordableLevels()
    {
        if (!AGame.TryGetService(out ICurrencyManager? currencies))
            return 0;
        var (count, cost) = (0, 0);
        // Costs are summed, since the levels are bought one after the other. With 25 coins and
        // prices of 10, 12 and 14, the sums 10 and 22 are affordable and 36 is not, so the count
        // is 2.
        while (TotalLevel + count < AllowedLevel)
        {
            cost += pricingDefinition.GetPriceForLevel(TotalLevel + count + 1, CurrencyForUpgrade).Value;
            if (!currencies.HasEnoughCurrency(CurrencyForUpgrade, cost))
                break;
            count++;
        }
        return count;
    }
}
