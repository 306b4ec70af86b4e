using Currency;
using Newtonsoft.Json;

namespace Questboard;

/// <summary>A season as it is played, whether it has dates of its own or comes round again and again.</summary>
public interface IBattlePassSeasonDefinition
{
    int MaxTier { get; }
    /// <summary>The number that players see.</summary>
    int SeasonIndex { get; }
    int BonusBankRequiredKilledEnemies { get; }
    int BonusBankTiers { get; }
    int BonusBankRewardMaterialAmount { get; }
    string SeasonId { get; }
    /// <summary>The first moment after it.</summary>
    DateTime ExpirationDate { get; }
    DateTime StartDate { get; }
    List<RangeWeightedCurrency> BonusBankCurrencies { get; }

    /// <summary>None for a tier that the season does not have. They count from 1.</summary>
    BattlePassTierDefinition? GetTierDefinition(int tier);
}

[JsonObject(MemberSerialization.OptIn)]
public sealed class BattlePassTierDefinition
{
    /// <summary>The number that players see.</summary>
    [Authored, JsonProperty] public int tier;
    [Authored, JsonProperty("freeRew")] public IRewardDefinition? freeReward;
    [Authored, JsonProperty("passRew")] public IRewardDefinition? passReward;
    /// <summary>From the tier before to this one.</summary>
    [Authored, JsonProperty("reqKills")] public int requiredKilledEnemies;

    public BattlePassTierDefinition() { }

    public BattlePassTierDefinition(int tier, IRewardDefinition? freeReward, IRewardDefinition? passReward, int requiredKilledEnemies) =>
        (this.tier, this.freeReward, this.passReward, this.requiredKilledEnemies) = (tier, freeReward, passReward, requiredKilledEnemies);
}

/// <summary>The tiers of a season, and the bank that fills after the last one.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class BaseBattlePassSeasonDefinition
{
    /// <summary>In their order.</summary>
    [Authored, JsonProperty("tiers")] protected List<BattlePassTierDefinition> tierDefinitions = [];
    /// <summary>How often the bank fills.</summary>
    [Authored, JsonProperty("bankTiers")] protected int bonusBankTiers = 1000;
    /// <summary>For one filling.</summary>
    [Authored, JsonProperty("bankReqKills")] protected int bonusBankRequiredKilledEnemies = 150;
    /// <summary>What is taken from the bank is spread over these.</summary>
    [Authored, JsonProperty("bankCrcs")] protected List<RangeWeightedCurrency> bonusBankCurrencies = [];
    /// <summary>Added to the bank by one filling.</summary>
    [Authored, JsonProperty("matRew")] protected int bonusBankRewardMaterialAmount = 50;

    public virtual int MaxTier => tierDefinitions.Count;
    public virtual int BonusBankRequiredKilledEnemies => bonusBankRequiredKilledEnemies;
    public virtual int BonusBankTiers => bonusBankTiers;
    public virtual int BonusBankRewardMaterialAmount => bonusBankRewardMaterialAmount;
    public virtual List<RangeWeightedCurrency> BonusBankCurrencies => bonusBankCurrencies;

    public virtual BattlePassTierDefinition? GetTierDefinition(int tier) => tier > 0 && tier <= MaxTier ? tierDefinitions[tier - 1] : null;
}

/// <summary>A season with dates of its own. Those of one list follow one another.</summary>
public sealed class BattlePassSeasonDefinition : BaseBattlePassSeasonDefinition, IBattlePassSeasonDefinition
{
    /// <summary>With a new one, a new season begins.</summary>
    [Authored, JsonProperty("id")] private string seasonId = "";
    [Authored, JsonProperty("index")] private int seasonIndex;
    [Authored, JsonProperty("start")] private UDateTime startDate = new();
    [Authored, JsonProperty("expiration")] private UDateTime expirationDate = new();

    public string SeasonId => seasonId;
    public int SeasonIndex => seasonIndex;
    public DateTime StartDate => startDate;
    public DateTime ExpirationDate => expirationDate;
}
