/*
 * Lets chests be given as rewards. A ChestRewardDefinition holds a chest and an amount; for a
 * single reward it asks the ChestDefinition, which draws the contents at once and wraps them in a
 * ChestRewardInstance. That instance is itself a joined reward that also remembers its chest, so
 * the contents are settled before anything is claimed.
 */
using Newtonsoft.Json;
using Shop;
using Tavu.Rewards;

namespace ChestRewards;

/// <summary>All chests of the game.</summary>
public sealed class ChestDefinitions : ADefinitionsTranslator<AChest>
{
    /// <summary>
    /// AChest is abstract, so the concrete ChestDefinition has to be made here.
    /// </summary>
    protected override AChest CreateInvalidatedDefinition(string saveID)
    {
        var definition = Make<ChestDefinition>(saveID);
        definition.Invalidate(saveID);
        return definition;
    }
}

/// <summary>What a chest holds. Its contents are drawn when the reward is made.</summary>
[JsonTypeName("chestRewDef")]
public sealed class ChestRewardDefinition : ARandomAmountRewardDefinition
{
    [Authored, JsonProperty("UID")] private ChestDefinition? _chestDefinition;

    public ChestRewardDefinition() { }
    public ChestRewardDefinition(ChestDefinition chestDefinition) => _chestDefinition = chestDefinition;
    /// <summary>
    /// Equal bounds fix the amount: 3 becomes the range 3 to 3.
    /// </summary>
    public ChestRewardDefinition(ChestDefinition chestDefinition, int amount) : this(chestDefinition, amount, amount) { }
    public ChestRewardDefinition(ChestDefinition chestDefinition, int min, int max) : base(min, max) => _chestDefinition = chestDefinition;

    public ChestRewardDefinition(ChestDefinition chestDefinition, int min, int max, RandomMode randomMode, float probability) : base(min, max, randomMode, probability) =>
        _chestDefinition = chestDefinition;

    public ChestDefinition? ChestDefinition => _chestDefinition;

    /// <summary>
    /// Null without a chest; otherwise each call draws anew, so two chests from one definition may
    /// hold different things.
    /// </summary>
    protected override IRewardInstance? GetSingleRewardInstance() => _chestDefinition?.GetChestRewardInstance();
}

/// <summary>The contents of a chest, which windows show coming out of it.</summary>
[JsonTypeName("chestRew")]
public sealed class ChestRewardInstance : MultiRewardInstance
{
    [JsonProperty("ID")] private AChest? _chestDefinition;

    public ChestRewardInstance() { }

    /// <summary>Shares the list of a joined reward.</summary>
    public ChestRewardInstance(AChest? chestDefinition, IRewardInstance? rewardInstance) : base(rewardInstance) => _chestDefinition = chestDefinition;
    public ChestRewardInstance(AChest? chestDefinition, List<IRewardInstance> rewards) : base(rewards) => _chestDefinition = chestDefinition;

    public AChest? ChestDefinition => _chestDefinition;

    /// <summary>
    /// Builds this type again so that the copy keeps its chest and the claimed mark besides the
    /// contents.
    /// </summary>
    public override IRewardInstance GetCopy(bool deepCopy) => new ChestRewardInstance(_chestDefinition, GetFlattenCopy(false)) { IsClaimed = IsClaimed };
}
