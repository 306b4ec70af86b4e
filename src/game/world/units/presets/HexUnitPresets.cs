using Tavu.TurnBasedGame.Research;

namespace Map.World;

/// <summary>A unit that goes by land, and by boat where its player knows boats.</summary>
public class LandHexUnitPreset : HexUnitPreset, ILandUnitPreset, IRemoteConfigUpdatable
{
    /// <summary>The boat that it takes.</summary>
    [Authored] public ShipHexUnitPreset? ShipOverrideUnit;
    [Authored] public RemoteConfigValueUpdater RemotePricing = new();

    public virtual BaseUnitPreset? WaterUnitOverride => ShipOverrideUnit;

    public virtual void OnRemoteUpdate() => RemoteConfigFetcher.DoWhenFetchFinished(RemoteUpdate);

    /// <summary>A price from outside counts only when it is one.</summary>
    public virtual void RemoteUpdate() => RemotePricing.ReplaceValue<RemoteIngamePricingEntry>(entry =>
    {
        if (entry.Price.IsPrice())
            BuildCost = entry.Price;
    });
}

/// <summary>A boat, which carries one land unit.</summary>
public class ShipHexUnitPreset : HexUnitPreset
{
    public override BaseUnitPersistentData CreatePersistentData(int entityID) => new ShipUnitPersistentData(entityID) { UnitPreset = this };
}

/// <summary>A wild animal. Whoever defeats it is paid.</summary>
public class ResourceHexUnitPreset : HexUnitPreset
{
    [Authored] public CurrencyAmountInt[] KillReward = [];
}
