using Analytics;
using Currency;
using Newtonsoft.Json;
using Tavu.Rewards;

namespace Questboard;

/// <summary>
/// The season: whoever beats enemies climbs its steps, is given something at each, and fills a bank after the last one. The other
/// file holds how one season follows another.
/// </summary>
public sealed partial class BattlePassManager : AServiceManager<BattlePassManager>
{
    private const int UsualBankFilling = 50;

    /// <summary>Shows what was taken.</summary>
    [Authored] private WindowDefinition? claimWindow;
    [Authored] private BattlePassDefinitionData definitionData = new();
    [Authored] private RemoteConfigValueUpdater remoteDefinitionData = new();

    private IBattlePassSeasonDefinition? _season;

    /// <summary>Another season has begun, or the player has looked at it.</summary>
    public Signal SeasonStateChanged { get; } = new();
    public Signal<int> CurrentTierChanged { get; } = new();
    public Signal<PremiumRewardType, int> RewardClaimed { get; } = new();

    /// <summary>From 1. What lies above the last tier are fillings of the bank.</summary>
    public int CurrentTier
    {
        get => Saved.CurrentTier;
        private set
        {
            Saved.CurrentTier = value;
            CurrentTierChanged.DispatchGuarded(value);
        }
    }

    public int MaxTier => _season?.MaxTier ?? 0;

    /// <summary>Negative while there are tiers left.</summary>
    public int CurrentBonusBankTier { get => CurrentTier - MaxTier; private set => CurrentTier = value + MaxTier; }
    public int BonusBankTierCount => _season?.BonusBankTiers ?? 0;
    public int CurrentTargetBonusBankKilledEnemies => _season?.BonusBankRequiredKilledEnemies ?? 0;
    public int BonusBankTotalMatAmount => _season?.BonusBankRewardMaterialAmount ?? UsualBankFilling;
    public int BonusBankBuffer { get => Saved.BonusBankBuffer; private set => Saved.BonusBankBuffer = value; }
    public bool HasAnyRewardInBonusBank => BonusBankBuffer > 0;

    /// <summary>Since the last step.</summary>
    public int CurrentKilledEnemies { get => Saved.CurrentKilledEnemies; private set => Saved.CurrentKilledEnemies = value; }

    /// <summary>For the next step.</summary>
    public int CurrentTargetKilledEnemies => PassUnlocked && CurrentBonusBankTier >= 0
        ? CurrentTargetBonusBankKilledEnemies
        : GetTierDefinition(CurrentTier + 1)?.requiredKilledEnemies ?? 0;

    public CurrencyAmountInt SkipTierPrice => definitionData.skipTierPrice;

    /// <summary>The second gift of each step is open to everybody, as long as there is a season.</summary>
    public bool PassUnlocked => _season != null;

    private static BattlePassSO Saved => SaveData.BattlepassData;

    public BattlePassTierDefinition? GetTierDefinition(int tier) => _season?.GetTierDefinition(tier);

    public bool GetTierRewardClaimed(int tier, PremiumRewardType type) => type switch
    {
        PremiumRewardType.Free => Saved.GetDataForTier(tier).FreeRewardClaimed,
        PremiumRewardType.Pass => Saved.GetDataForTier(tier).PassRewardClaimed,
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };

    public void SetTierRewardClaimed(int tier, PremiumRewardType type, bool claimed)
    {
        var data = Saved.GetDataForTier(tier);
        Saved.SetDataForTier(tier, type switch
        {
            PremiumRewardType.Free => data with { FreeRewardClaimed = claimed },
            PremiumRewardType.Pass => data with { PassRewardClaimed = claimed },
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        });
    }

    public IRewardDefinition? GetTierReward(BattlePassTierDefinition tierDefinition, PremiumRewardType type) => type switch
    {
        PremiumRewardType.Free => tierDefinition.freeReward,
        PremiumRewardType.Pass => tierDefinition.passReward,
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };

    /// <summary>The bank counts as one.</summary>
    public int CountUnclaimedRewards() => FindUnclaimedRewards().Count() + (HasAnyRewardInBonusBank ? 1 : 0);

    /// <summary>The lowest of the steps; without the bank.</summary>
    public (int Tier, PremiumRewardType Type)? FindFirstUnclaimedReward() => FindUnclaimedRewards().Cast<(int, PremiumRewardType)?>().FirstOrDefault();

    public bool HasAnyUnclaimedRewards() => CountUnclaimedRewards() > 0;

    /// <summary>Pays the gift of a tier and shows it. What cannot be paid now stays there to be taken.</summary>
    public bool TryClaimTierReward(int tier, PremiumRewardType type)
    {
        if (tier > CurrentTier || !IsWaiting(tier, type))
            return false;
        var reward = GetTierReward(GetTierDefinition(tier)!, type)!.CreateReward();
        // Before the payment tells its listeners: one that fails must not let the gift be taken again.
        SetTierRewardClaimed(tier, type, true);
        if (!TryClaim(reward))
        {
            SetTierRewardClaimed(tier, type, false);
            return false;
        }
        RewardClaimed.DispatchGuarded(type, tier);
        TrackBattlePassInfo(reward, tier, type, Analytics.Events.EventType.Claim, null);
        return true;
    }

    public IRewardInstance GetCurrentBonusBankReward() =>
        _season == null ? new EmptyRewardInstance() : new RandomDistributedCurrencyIntRewardDefinition(_season.BonusBankCurrencies, BonusBankBuffer).CreateReward();

    /// <summary>What cannot be paid now stays in the bank.</summary>
    public bool TryClaimBonusBank()
    {
        if (!HasAnyRewardInBonusBank || _season == null)
            return false;
        var (reward, amount) = (GetCurrentBonusBankReward(), BonusBankBuffer);
        BonusBankBuffer = 0;
        if (!TryClaim(reward))
        {
            BonusBankBuffer = amount;
            return false;
        }
        TrackBattlePassInfo(reward, CurrentTier, PremiumRewardType.Pass, Analytics.Events.EventType.Claim, null);
        return true;
    }

    /// <summary>The player has paid for it. What he has beaten counts for the step after.</summary>
    public void SkipTier()
    {
        TrackBattlePassInfo(null, CurrentTier, PassUnlocked ? PremiumRewardType.Pass : PremiumRewardType.Free, Analytics.Events.EventType.Skip, SkipTierPrice);
        if (CurrentTier < MaxTier)
            CurrentTier++;
        else if (PassUnlocked && CurrentBonusBankTier < BonusBankTierCount)
            NextBonusBankTier();
    }

    /// <summary>Called when a match begins. The match takes its events with it when it ends.</summary>
    public void RegisterBattlePassEvents()
    {
        UnregisterBattlepassEvents();
        VevIvaz.Map.EventAggregator?.Register<UnitAddKillEvent>(OnUnitAddKillEvent);
    }

    public void UnregisterBattlepassEvents() => VevIvaz.Map.EventAggregator?.Unregister<UnitAddKillEvent>(OnUnitAddKillEvent);

    /// <summary>A turn of the match begins once more, and its kills are still to come. No step is lost whose gifts were taken.</summary>
    public void TakeBackKills(int kills)
    {
        for (; kills > 0 && (CurrentKilledEnemies > 0 || TryStepBack()); kills--)
            CurrentKilledEnemies--;
    }

    /// <summary>Daily tasks pay by themselves, and maps of the player's own making pay nothing.</summary>
    private void OnUnitAddKillEvent(UnitAddKillEvent kill)
    {
        if (!AGame.TryGetService(out LevelManager? levels) || levels.CurrentLevelContext is null or DailyTaskLevelContext
            || !kill.Unit.TryCastRelatedEntityOwnerPlayer(out ABasePlayer? killer) || !killer.IsLocalPlayer)
            return;
        TurnLedger.Current.AddKill();
        CurrentKilledEnemies++;
        if (_season == null || CurrentBonusBankTier >= BonusBankTierCount || CurrentKilledEnemies < CurrentTargetKilledEnemies)
            return;
        CurrentKilledEnemies -= CurrentTargetKilledEnemies;
        if (CurrentTier < MaxTier)
            CurrentTier++;
        else
            NextBonusBankTier();
    }

    private void NextBonusBankTier()
    {
        BonusBankBuffer += BonusBankTotalMatAmount;
        CurrentBonusBankTier++;
    }

    /// <summary>To the moment before the last step.</summary>
    private bool TryStepBack()
    {
        if (_season == null || CurrentTier <= 1)
            return false;
        if (CurrentBonusBankTier > 0)
        {
            if (BonusBankBuffer < BonusBankTotalMatAmount)
                return false;
            BonusBankBuffer -= BonusBankTotalMatAmount;
        }
        else if (Enum.GetValues<PremiumRewardType>().Any(type => GetTierRewardClaimed(CurrentTier, type)))
        {
            return false;
        }
        CurrentTier--;
        CurrentKilledEnemies = CurrentTargetKilledEnemies;
        return true;
    }

    private IEnumerable<(int Tier, PremiumRewardType Type)> FindUnclaimedRewards() =>
        from tier in Enumerable.Range(1, Math.Min(CurrentTier, MaxTier))
        from type in Enum.GetValues<PremiumRewardType>()
        where IsWaiting(tier, type)
        select (tier, type);

    private bool IsWaiting(int tier, PremiumRewardType type) =>
        GetTierDefinition(tier) is { } definition && GetTierReward(definition, type) != null && !GetTierRewardClaimed(tier, type);

    private bool TryClaim(IRewardInstance reward)
    {
        if (!AGame.TryGetService(out IGlobalCurrencyClaimer? claimer) || !claimer.CanBeFullyClaimed(reward) || !claimer.TryClaimSilently(reward, claimAllCondition: true, out _))
        {
            Debug.LogError("[BattlePass] Unable to claim all rewards");
            return false;
        }
        if (claimWindow.Exists() && VevIvaz.WindowManager.Exists())
            VevIvaz.WindowManager.OpenWindowOnRoot(claimWindow, reward);
        return true;
    }

    private void TrackBattlePassInfo(IRewardInstance? reward, int tier, PremiumRewardType type, Analytics.Events.EventType eventType, CurrencyAmountInt? price) =>
        VevIvaz.Tell(new EventBattlePass(_season?.SeasonId, type, reward, eventType, tier.ToString(), price));
}

/// <summary>What the season costs.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class BattlePassDefinitionData
{
    /// <summary>For the next step at once.</summary>
    [Authored, JsonProperty] public CurrencyAmountInt skipTierPrice = new();
}
