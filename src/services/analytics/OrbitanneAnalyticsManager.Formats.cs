/*
 * Turns rewards, prices, cards and talents into the parameters that the manager's events carry.
 * Gains go through AmountsIn, which takes the currency rewards out of a reward, and SumOf, which
 * adds up those of one currency; costs go through SpentOf. Lists end in Json, which tells a
 * missing list, written as the text "null", from an empty one. Currencies are matched by
 * EngineObject.Same against the authored definitions.
 */
using InventorySystem;
using ItemRewards;
using TalentSystem;
using Tavu.Analytics;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;
using Tavu.Utils.NumericUtils;

namespace Analytics;

public sealed partial class OrbitanneAnalyticsManager
{
    /// <summary>
    /// Put after a currency's UniqueID to name the parameter: the ID "gold" would give
    /// "goldGained". Changing an ID therefore changes the name under which its gains are told.
    /// </summary>
    private const string Gained = "Gained";

    [Authored] private CurrencyDefinitionInt TokenLowCurrency = null!;
    [Authored] private CurrencyDefinitionInt TokenMidCurrency = null!;
    [Authored] private CurrencyDefinitionInt TokenHighCurrency = null!;

    [Authored] private CurrencyDefinitionInt ArcherMaterialCurrency = null!;
    [Authored] private CurrencyDefinitionInt CatapultMaterialCurrency = null!;
    [Authored] private CurrencyDefinitionInt DefenderMaterialCurrency = null!;
    [Authored] private CurrencyDefinitionInt KnightriderMaterialCurrency = null!;
    [Authored] private CurrencyDefinitionInt PikemanMaterialCurrency = null!;
    [Authored] private CurrencyDefinitionInt PriestMaterialCurrency = null!;
    [Authored] private CurrencyDefinitionInt SailorMaterialCurrency = null!;
    [Authored] private CurrencyDefinitionInt WarriorMaterialCurrency = null!;
    [Authored] private CurrencyDefinitionInt HeroMaterialCurrency = null!;

    [Authored] private CurrencyDefinitionInt RareKeyCurrency = null!;
    [Authored] private CurrencyDefinitionInt LegendaryKeyCurrency = null!;

    // The numbers of a group are told in this order.

    private ABaseCurrencyDefinition[] TokenCurrencies => [TokenLowCurrency, TokenMidCurrency, TokenHighCurrency];

    /// <summary>
    /// The text carries no names, so a number is known only by its place. A currency put in the
    /// middle shifts the meaning of those behind it.
    /// </summary>
    private ABaseCurrencyDefinition[] MaterialCurrencies => [
        ArcherMaterialCurrency, CatapultMaterialCurrency, DefenderMaterialCurrency, KnightriderMaterialCurrency, PikemanMaterialCurrency,
        PriestMaterialCurrency, SailorMaterialCurrency, WarriorMaterialCurrency, HeroMaterialCurrency,
    ];

    private ABaseCurrencyDefinition[] KeyCurrencies => [RareKeyCurrency, LegendaryKeyCurrency];

    /// <summary>
    /// Gives "1|2" for a doubled reward and "0|2" for one that could have been doubled but wasn't;
    /// the multiplier is told either way.
    /// </summary>
    private AnalyticsParameter ParamRewardMultiplication(bool isMultiplied, int multiplier) => Param("double", $"{(isMultiplied ? 1 : 0)}|{multiplier}");

    private AnalyticsParameter[] ParamsGained(IRewardInstance? reward) =>
        [ParamCurrencySingleReward(SoftCurrency, reward), ParamCurrencySingleReward(PremiumCurrency, reward), ParamCurrencySingleReward(EnergyCurrency, reward)];

    private AnalyticsParameter[] ParamsGroupsGained(IRewardInstance? reward) => [
        ParamCurrencyMultIRewardInstance("xpTokensGained", TokenCurrencies, reward),
        ParamCurrencyMultIRewardInstance("MaterialsGained", MaterialCurrencies, reward),
        ParamCurrencyMultIRewardInstance("KeysGained", KeyCurrencies, reward),
    ];

    private AnalyticsParameter ParamCurrencySingleReward(ABaseCurrencyDefinition currency, IRewardInstance? reward) =>
        Param(currency.UniqueID + Gained, SumOf(currency, AmountsIn(reward)));

    /// <summary>
    /// Without any currency reward the text is "null". Otherwise each currency of the group has its
    /// place, zeros included: 5 low and 2 high tokens give "5", "0", "2", and a reward of soft
    /// currency alone gives three times "0".
    /// </summary>
    private AnalyticsParameter ParamCurrencyMultIRewardInstance(string name, ABaseCurrencyDefinition[] group, IRewardInstance? reward) =>
        Param(name, Json(AmountsIn(reward) is { Count: > 0 } amounts ? group.Select(currency => SumOf(currency, amounts).ToString()) : null));

    /// <summary>The cards in it.</summary>
    private AnalyticsParameter ParamItemReward(IRewardInstance? reward) =>
        Param("reward", CreateUnitsList(reward.ExtractRewardInstanceType<ItemRewardInstance>()?.Select(card => card.Item)));

    private AnalyticsParameter ParamCurrencySpent(string name, ABaseCurrencyDefinition currency, ICurrencyAmount? amount) => Param(name, SpentOf(currency, amount));

    /// <summary>
    /// Tells the number as text, unlike ParamCurrencySpent. Only the first amount of the currency
    /// counts, and when there is none the text is "0".
    /// </summary>
    private AnalyticsParameter ParamCurrencySpentMultAsSingle(string name, ABaseCurrencyDefinition currency, IReadOnlyList<ICurrencyAmount> amounts) =>
        Param(name, SpentOf(currency, amounts.FirstOrDefault(amount => EngineObject.Same(amount.CurrencyDefinition, currency))).ToString());

    /// <summary>
    /// Follows the order of the amounts, not of the group, and leaves out currencies that weren't
    /// spent. When nothing matches the result is an empty array, not "null". The cast needs amounts
    /// held as int.
    /// </summary>
    private AnalyticsParameter ParamCurrencySpentMult(string name, ABaseCurrencyDefinition[] group, IReadOnlyList<ICurrencyAmount> amounts) => Param(name, Json(amounts
        .Where(amount => Array.Exists(group, currency => EngineObject.Same(amount.CurrencyDefinition, currency)))
        .Select(amount => ((CurrencyAmount<int>)amount).ToCustomString())));

    /// <summary>
    /// Gives ID, rarity, grade and level, as in "archer:2:1:7". Definition and Rarity must be set;
    /// CreateUnitsList passes on only cards that say they are valid.
    /// </summary>
    private static string CreateItemDescFromInstance(ItemInstance card) => $"{card.Definition!.AnalyticsID}:{card.Rarity!.CompareValue}:{card.Grade}:{card.Level}";

    /// <summary>
    /// OfType drops null entries before IsValid is read. A null list becomes "null", while a list
    /// with no valid card becomes an empty array.
    /// </summary>
    private static string CreateUnitsList(IEnumerable<ItemInstance?>? cards) =>
        Json(cards?.OfType<ItemInstance>().Where(card => card.IsValid).Select(CreateItemDescFromInstance));

    /// <summary>
    /// Here an empty list becomes "null" too, unlike in CreateUnitsList.
    /// </summary>
    private static string CreateTalentList(IEnumerable<TalentDefinition> talents) => Json(talents.Any() ? talents.Select(DescribeTalent) : null);

    /// <summary>
    /// A number attribute adds its value at the current level, an enabling one adds "True". Any
    /// other kind gives null, which keeps its place in the list.
    /// </summary>
    private static string? DescribeTalent(TalentDefinition talent) => talent.Attribute switch
    {
        AFloatTalentAttribute number => $"{talent.AnalyticsID}:{talent.CurrentLevel}:{number.GetValue(talent.CurrentLevel)}",
        BoolEnablingTalentAttribute => $"{talent.AnalyticsID}:{talent.CurrentLevel}:{true}",
        _ => null,
    };

    private static List<ICurrencyRewardInstance>? AmountsIn(IRewardInstance? reward) => reward.ExtractRewardInstanceType<ICurrencyRewardInstance>();

    /// <summary>
    /// A null list sums to 0. Matching amounts must be CurrencyAmount&lt;int&gt;, or the cast
    /// throws; that is why the definitions above are int ones.
    /// </summary>
    private static int SumOf(ABaseCurrencyDefinition currency, List<ICurrencyRewardInstance>? rewards) => (rewards ?? [])
        .Where(reward => EngineObject.Same(reward.CurrencyDefinition, currency))
        .Aggregate(0, (sum, reward) => Operator.AddLimited(sum, ((CurrencyAmount<int>)reward.CurrencyAmount).Value));

    /// <summary>
    /// 30 of the asked currency gives 30. Null, zero, a negative amount, another currency or an
    /// amount that isn't a CurrencyAmountInt gives 0.
    /// </summary>
    private static int SpentOf(ABaseCurrencyDefinition currency, ICurrencyAmount? amount) =>
        amount is CurrencyAmountInt { Value: > 0 and var value } && EngineObject.Same(amount.CurrencyDefinition, currency) ? value : 0;

    /// <summary>"null" for none.</summary>
    private static string Json<T>(IEnumerable<T>? values) => values == null ? "null" : JsonNetDataStorageUtils.Serialize(values.ToArray());
}
