using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;
using Tavu.Timer;
using Tavu.TurnBasedGame.Research;
using TalentSystem;

namespace Shop;

/// <summary>Gold and materials gather while the player is away, once he has the talent for it. What has gathered is kept until he takes it.</summary>
public sealed class OfflineEarningsManager : AServiceManager<OfflineEarningsManager>
{
    private const int SecondsInHour = 3600;

    /// <summary>Its level decides how many materials come.</summary>
    [Authored] private TalentDefinition offlineEarningsTalent = null!;
    [Authored] private WindowDefinition offlineEarningsWinDef = null!;
    [Authored] private CurrencyDefinitionInt goldCurrency = null!;
    [Authored] private List<CurrencyDefinitionInt> materialCurrencies = [];
    /// <summary>Seconds of absence after which the window opens by itself.</summary>
    [Authored] private int minTotalPlayToAutoOpen = 12 * SecondsInHour;
    [Authored] private BaseTimerController claimCountdownTimer = null!;
    /// <summary>Seconds from one claim to the next.</summary>
    [Authored] private float countdownSeconds = SecondsInHour;
    /// <summary>Seconds after which nothing more gathers.</summary>
    [Authored] private float maxEarningTimeSeconds = 72 * SecondsInHour;
    /// <summary>How far a material may run ahead of the rarest one, in per cent of what all may reach.</summary>
    [Authored] private float maxRandomMaterialDifferencePercentage = 30;
    [Authored] private OfflineEarningsRandomSetup randomSetup;

    private bool _alreadyAutoOpenedInCurrentInstance;

    public Signal RewardChanged { get; } = new();

    public bool EarningsEnabled => Attribute.TotalValue > 0;
    public int EarningsPerHour => Maths.Round(Attribute.TotalValue);
    public bool CanClaim => EarningsEnabled && !claimCountdownTimer.IsRunning;
    public MultiRewardInstance CurrentReward => SaveData.TimeReward.CurrentOfflineReward;
    public float MaxEarningTimeSeconds => maxEarningTimeSeconds;
    public BaseTimerController ClaimCountdownTimer => claimCountdownTimer;
    /// <summary>Seconds since the last claim, as far as they count.</summary>
    public float TotalPlayTime => (float)Math.Clamp((Now - SaveData.TimeReward.StartTimeReward).TotalSeconds, 0, maxEarningTimeSeconds);

    private static FloatPlayerAttribute Attribute => AGame.Service<PlayerAttributesManager>().LocalOfflineEarnings;
    private static DateTime Now => AGame.Service<ITimerManager>().GetCurrentLocalDateTime();

    /// <summary>Adds what is due by now. Materials come with the gold of each full hour.</summary>
    public void TryRecalculateReward()
    {
        var (reward, time) = (CurrentReward, TotalPlayTime);
        var gold = (int)(time / SecondsInHour) * EarningsPerHour - GetAmount(reward, goldCurrency);
        if (gold <= 0)
            return;
        reward.SimplifyAndAdd(new CurrencyIntRewardInstance(goldCurrency, gold));
        foreach (var (material, amount) in DrawMaterials(reward, time))
            reward.SimplifyAndAdd(new CurrencyIntRewardInstance(material, amount));
        SaveData.TimeReward.SetDirty(DirtyFlag.OnEndOfFrame);
        RewardChanged.Dispatch();
    }

    /// <summary>The player has got it: a new time begins.</summary>
    public void RewardClaimed()
    {
        BeginAnew();
        RewardChanged.Dispatch();
    }

    public void StartClaimCountdown() => claimCountdownTimer.StartTimer(countdownSeconds);
    public void OpenEarningsWindow() => VevIvaz.WindowManager.OpenWindowOnRoot(offlineEarningsWinDef);

    /// <summary>Once in each run, for who was away for long. False when there is nothing to show.</summary>
    public bool TriggerAutoOpen()
    {
        if (!CanClaim || _alreadyAutoOpenedInCurrentInstance || TotalPlayTime < minTotalPlayToAutoOpen)
            return false;
        _alreadyAutoOpenedInCurrentInstance = true;
        OpenEarningsWindow();
        return true;
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        Attribute.AttributeRecalculated.AddListener(TryEnableEarningsFirstTime);
        TryEnableEarningsFirstTime();
    }

    protected override void WhenDestroyed()
    {
        if (AGame.TryGetService(out PlayerAttributesManager? _))
            Attribute.AttributeRecalculated.RemoveListener(TryEnableEarningsFirstTime);
        base.WhenDestroyed();
    }

    private void TryEnableEarningsFirstTime()
    {
        if (EarningsEnabled && SaveData.TimeReward.StartTimeReward == DateTime.MinValue)
            BeginAnew();
        // A clock that was set back must not make the player wait until it has caught up.
        else if (SaveData.TimeReward.StartTimeReward > Now)
            SaveData.TimeReward.StartTimeReward = Now;
    }

    private void BeginAnew()
    {
        SaveData.TimeReward.StartTimeReward = Now;
        SaveData.TimeReward.CurrentOfflineReward = new MultiRewardInstance();
        StartClaimCountdown();
    }

    /// <summary>One by one, so that no material runs far ahead of the others.</summary>
    private Dictionary<CurrencyDefinitionInt, int> DrawMaterials(MultiRewardInstance reward, float time)
    {
        var most = randomSetup.GetMaterialValue(offlineEarningsTalent.CurrentLevel);
        var amounts = materialCurrencies.ToDictionary(material => material, material => GetAmount(reward, material));
        var drawn = new Dictionary<CurrencyDefinitionInt, int>();
        var lead = (int)(maxRandomMaterialDifferencePercentage / 100 * most);
        for (var due = (int)(time * (materialCurrencies.Count * most / maxEarningTimeSeconds) - amounts.Values.Sum()); due > 0; due--)
        {
            var least = amounts.Values.Min();
            var candidates = materialCurrencies.FindAll(material => amounts[material] - least <= lead && amounts[material] < most);
            if (candidates.Count == 0)
            {
                Debug.LogError("No Material Selected!", this);
                break;
            }
            var material = candidates[GlobalRandom.Range(0, candidates.Count)];
            amounts[material]++;
            drawn[material] = drawn.GetValueOrDefault(material) + 1;
        }
        return drawn;
    }

    private static int GetAmount(MultiRewardInstance reward, CurrencyDefinitionInt currency) =>
        reward.TryExtractCurrencyRewardInstance(currency, out CurrencyIntRewardInstance? found) ? found.Value : 0;
}

/// <summary>How many of each material may gather, by the level of the talent.</summary>
public struct OfflineEarningsRandomSetup
{
    [Authored] private int baseValue;
    [Authored] private int increment;

    public readonly int GetMaterialValue(int level) => level == 0 ? 0 : baseValue + (level - 1) * increment;
}
