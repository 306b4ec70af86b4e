namespace Tavu.TurnBasedGame.Units;

/// <summary>What strengthens a unit where it stands.</summary>
public sealed class UnitBonusStats : DataAsset
{
    [Authored] public int Defense;
}

public interface IUnitBonusStatsProvider
{
    UnitBonusStats? UnitBonusStats { get; }
}
