namespace Questboard;

/// <summary>The season: whoever beats enemies climbs its steps and is given something at each.</summary>
public sealed partial class BattlePassManager : AServiceManager<BattlePassManager>
{
    /// <summary>Another season has begun, or waits.</summary>
    public Signal SeasonStateChanged { get; } = new();
    public Signal<int> CurrentTierChanged { get; } = new();
    public Signal<PremiumRewardType, int> RewardClaimed { get; } = new();

    public int CurrentTier
    {
        get => SaveData.BattlepassData.CurrentTier;
        private set
        {
            SaveData.BattlepassData.CurrentTier = value;
            CurrentTierChanged.DispatchGuarded(value);
        }
    }
}
