/*
 * Keeps what a match saves about a player: number, team, looks, brain, wallet and the ids of what
 * it owns. TechPlayerPersistentData adds research and effects. The effects are saved as the list
 * EffectsData, while game code reaches them through GetEffectContainer, which wraps the record
 * itself in a proxy.
 */
using Newtonsoft.Json;
using Tavu.Modules;
using Tavu.TurnBasedGame.AI;
using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.Map;

public interface IPlayerPersistentData : IUniqueEntity, IOwnerEntityData
{
    /// <summary>From 0 to 15: also the player's place in the saved fog.</summary>
    int PlayerNumber { get; set; }
    int TeamNumber { get; set; }
    PlayerPreset? PlayerPreset { get; set; }
    bool IsDefeated { get; set; }
    Color Color { get; set; }
    string? PlayerName { get; set; }
    PlayerBrain? Brain { get; set; }
    PlayerBrainParams? BrainParams { get; set; }
    PlayerWalletData? PlayerWalletData { get; set; }
}

[JsonTypeName("_PlrD")]
public class BasePlayerPersistentData(int entityID) : AUniqueEntityPersistentData(entityID), IPlayerPersistentData
{
    /// <summary>
    /// Names the field in the file: with another text here, the player names in existing saves
    /// would no longer be found.
    /// </summary>
    public const string NameKey = "PlaNam";

    [JsonProperty("PN")] public int PlayerNumber { get; set; }
    [JsonProperty("TN")] public int TeamNumber { get; set; }
    [JsonProperty("PSet")] public PlayerPreset? PlayerPreset { get; set; }
    [JsonProperty("Def")] public bool IsDefeated { get; set; }
    [JsonProperty("Col")] public Color Color { get; set; }
    [JsonProperty(NameKey)] public string? PlayerName { get; set; }
    [JsonProperty("Brn")] public PlayerBrain? Brain { get; set; }
    [JsonProperty("BrnPar")] public PlayerBrainParams? BrainParams { get; set; }
    [JsonProperty("Wlt")] public PlayerWalletData? PlayerWalletData { get; set; }
    /// <summary>
    /// Declared here and not inherited, since AOwnerEntityPersistentData would also bring the
    /// direction and preset of a map object. It uses the same name in the file.
    /// </summary>
    [JsonProperty("Own")] public List<int>? OwnedEntities { get; set; }
}

public interface IResearchPersistentData
{
    ResearchTree? ResearchTreePreset { get; set; }
    IResearchData[]? ResearchPersistentData { get; set; }
}

public interface ITechPlayerPersistentData : IPlayerPersistentData, IResearchPersistentData, IHasEffectContainer, IEffectDataContainer;

[JsonTypeName("_TPlrD")]
public class TechPlayerPersistentData(int entityID) : BasePlayerPersistentData(entityID), ITechPlayerPersistentData, IHasReadonlyEffectContainer
{
    /// <summary>
    /// Cached so that repeated calls get the same proxy. It has no JsonProperty and stays out of
    /// the save, where EffectsData stands for it.
    /// </summary>
    private EffectContainerProxy? _effects;

    [JsonProperty("ResTree")] public ResearchTree? ResearchTreePreset { get; set; }
    [JsonProperty("Effects")] public List<IEffect>? EffectsData { get; set; }
    [JsonProperty("Research")] public IResearchData[]? ResearchPersistentData { get; set; }

    /// <summary>Made when it is first asked for, so that it follows the effects of a loaded match too.</summary>
    public IEffectContainer GetEffectContainer => _effects ??= new(this);
    /// <summary>
    /// Both interfaces name this member alike but differ in its return type, so one needs an
    /// explicit implementation; both hand out the same container.
    /// </summary>
    IReadonlyEffectContainer IHasReadonlyEffectContainer.GetEffectContainer => GetEffectContainer;
}
