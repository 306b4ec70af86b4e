namespace Map.World;

/// <summary>What a player may choose from for a unit whose rank rises.</summary>
public sealed class HexUnitLvlUpBonusesPreset : DataAsset
{
    [Authored] private List<HexUnitLvlUpBonus> lvlUpBonuses = [];

    /// <param name="level">The rank that the unit has reached, from 0 on.</param>
    public bool TryGetLvlUpBonuses(int level, [NotNullWhen(true)] out List<AIngameRewardWIcon>? bonuses)
    {
        bonuses = lvlUpBonuses.Find(bonus => bonus.Level == level + 1)?.Rewards;
        return bonuses != null;
    }

    public bool HasBonusesForLevel(int level) => TryGetLvlUpBonuses(level, out _);
}

public sealed class HexUnitLvlUpBonus
{
    /// <summary>As the player sees it, from 1 on.</summary>
    [Authored] public int Level;
    [Authored] public List<AIngameRewardWIcon> Rewards = [];
}
