using Engine.Rendering;

namespace Shop;

/// <summary>A chest that takes its time to open. It holds more, the further the player has come.</summary>
public sealed class TimedChest : AChest
{
    /// <summary>Open, with all that it holds.</summary>
    [Authored] public Sprite ChestSpriteFull = null!;
    [Authored] private IRewardDefinition FirstTier = null!;
    [Authored] private int Tiers = 1;
    /// <summary>What each tier adds to the one before, as a share.</summary>
    [Authored] private float Growth;
    [Authored] private RemoteConfigValueUpdater RemoteDropDefinition = new();

    public TieredRewardDefinition ChestDropDefinition { get; private set; } = null!;

    public override void RemoteUpdate() =>
        RemoteDropDefinition.ReplaceValue<TieredRewardDefinition>(drop => ChestDropDefinition = drop.HasTiers ? drop : ChestDropDefinition);

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        ChestDropDefinition = TieredRewardDefinition.Grow(FirstTier, Tiers, Growth);
    }
}
