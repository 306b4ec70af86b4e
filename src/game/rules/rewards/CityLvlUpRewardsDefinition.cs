namespace Map.Rules;

/// <summary>Puts together what the owner of a city may choose from when it grows: what its new level always brings, and a few rewards drawn from pools.</summary>
public class CityLvlUpRewardsDefinition : ACityLvlUpRewardsPreset
{
    /// <summary>How many are drawn, besides those that the level always brings.</summary>
    [Authored] private int rewardsOnLvlUp = 2;
    [Authored] private FixedRewardsOnLevel[] fixedRewardsForLevel = [];
    /// <summary>Each puts one reward forward.</summary>
    [Authored] private CityRewardPool[] rewards = [];

    public override List<ABaseIngameReward> GetRewards(int level, bool includeSpawnUnit, bool includeCityBorderIncrease)
    {
        var offer = fixedRewardsForLevel.Where(entry => entry.Level == level).Select(entry => entry.Reward).OfType<ABaseIngameReward>().Where(IsWanted).ToList();
        var candidates = new WeightedRandomBag<ABaseIngameReward>();
        foreach (var pool in rewards)
            if (pool.TryGetRewardForLevel(level, out var candidate))
                candidates.AddEntry(candidate, pool.Weight);

        for (var missing = rewardsOnLvlUp; missing > 0;)
        {
            if (candidates.GetRandomAndRemove() is not { } drawn)
            {
                Debug.LogError("Not enough rewards available!");
                break;
            }
            if (!IsWanted(drawn))
                continue;
            offer.Add(drawn);
            missing--;
        }
        return offer;

        bool IsWanted(ABaseIngameReward reward) => reward switch
        {
            ASpawnUnitReward => includeSpawnUnit,
            CityLandIncreaseReward => includeCityBorderIncrease,
            _ => true,
        };
    }
}

/// <summary>Always on offer at one level.</summary>
public sealed class FixedRewardsOnLevel
{
    [Authored] private AIngameRewardDefinition reward = null!;
    [Authored] private int level;

    public ABaseIngameReward? Reward => reward.GetRandomReward();
    public int Level => level;
}

/// <summary>Rewards of one sort, of which no more than one is on offer at a time.</summary>
public sealed class CityRewardPool
{
    /// <summary>Names it for its authors.</summary>
    [Authored] public string poolID = "";
    [Authored] private CityReward[] cityRewards = [];
    /// <summary>How likely its reward is drawn, against those of the other pools.</summary>
    [Authored] private float weight = 1;

    public float Weight => weight;

    /// <summary>False when the city is too small for all of them.</summary>
    public bool TryGetRewardForLevel(int level, [NotNullWhen(true)] out ABaseIngameReward? reward)
    {
        var open = cityRewards.Where(entry => entry.IsAvailableForLevel(level)).Select(entry => entry.Reward);
        reward = new WeightedRandomBag<AIngameRewardDefinition>(open, definition => definition.Weight).GetRandom()?.GetRandomReward();
        return reward != null;
    }
}

public sealed class CityReward
{
    [Authored] private AIngameRewardDefinition reward = null!;
    /// <summary>The lowest level for which it is on offer.</summary>
    [Authored] private int requiedLevel;

    public AIngameRewardDefinition Reward => reward;
    public bool IsAvailableForLevel(int level) => level >= requiedLevel;
}
