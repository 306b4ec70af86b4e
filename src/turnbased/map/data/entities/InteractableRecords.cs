/*
 * Records of discoverable places, with their number, the turn of discovery and a preset. The base
 * class sees the preset through an interface, while the sealed record stores it under its concrete
 * type, so the setter has to check what it is given.
 */
using Newtonsoft.Json;

namespace Tavu.TurnBasedGame.Map;

/// <summary>The saved record of a place that players discover.</summary>
public abstract class ABaseInteractablePersistantData(int entityID) : ABuildableMOPersistentData, IUniqueEntity
{
    /// <summary>
    /// JsonProperty lets the serializer write through the private setter on loading.
    /// </summary>
    [JsonProperty("EID")] public int EntityID { get; private set; } = entityID;

    /// <summary>-1 until somebody has been there.</summary>
    [JsonProperty("DT")] public int DiscoveryTurn { get; set; } = -1;

    /// <summary>
    /// BuildablePreset is null when this holds a preset that is not an ABuildablePreset.
    /// </summary>
    public abstract IInteractableMOPreset? Preset { get; set; }
    public override ABuildablePreset? BuildablePreset => Preset as ABuildablePreset;
}

[JsonTypeName("_IntrActMO")]
public sealed class InteractableWRewardMOPersistantData(int entityID) : ABaseInteractablePersistantData(entityID)
{
    [JsonProperty("Pr")] public InteractableWRewardMOPreset? InteractablePreset { get; private set; }

    public override IInteractableMOPreset? Preset
    {
        get => InteractablePreset;
        set
        {
            // Null fails this test as well: it logs the error and the former preset stays.
            if (value is InteractableWRewardMOPreset preset)
                InteractablePreset = preset;
            else
                Debug.LogError($"[{this}] Trying to add invalid preset type");
        }
    }
}
