using Engine.Rendering;
using Engine.Ui;
using InventorySystem;
using Newtonsoft.Json;

namespace TalentSystem;

/// <summary>Something that the player is better at for good.</summary>
public sealed class TalentDefinition : SavedDefinition, IAnalyticsIdentifiable, IRemoteConfigUpdatable
{
    [Authored] private LocalizedString nameLocalized;
    [Authored] private LocalizedString descriptionLocalized;
    /// <summary>Its chance beside the others to be the next one that rises.</summary>
    [Authored] private float randomWeight = 1;
    [Authored] private int maxLevel = 1;
    [Authored] private Sprite? image;
    [Authored] private ATalentAttribute attribute = null!;
    [Authored] private RemoteConfigValueUpdater remoteDefinition = new();

    private TalentData? _data;

    public LocalizedString NameLocalized => nameLocalized;
    public LocalizedString DescriptionLocalized => descriptionLocalized;
    public float BaseRandomWeight => randomWeight;
    public int MaxLevel => maxLevel;
    public Sprite? Image => image;
    public ATalentAttribute Attribute => attribute;
    [Authored] public string AnalyticsID { get; set; } = "";

    /// <summary>How far it has grown.</summary>
    public TalentData Data { get => _data ??= new TalentData(); set => _data = value; }
    public int CurrentLevel { get => Data.Level; set => Data.Level = value; }
    public bool IsMaxLevel => CurrentLevel >= maxLevel;

    public void ClearData() => _data = new TalentData();

    public void ApplyAttributes() => attribute.ApplyModifier(UniqueID, CurrentLevel);

    /// <summary>The further it is ahead of the weakest talent, the less likely it rises: three levels are too many.</summary>
    public float CalculateWeight(int minTalentLevel) => Math.Max(0, randomWeight + randomWeight * (CurrentLevel - minTalentLevel) / -2.99f);

    public void OnRemoteUpdate() => RemoteConfigFetcher.DoWhenFetchFinished(RemoteUpdate);
    public void RemoteUpdate() => remoteDefinition.UpdateValue<TalentDefintionRemoteDataPack>(UpdateDefinitionsFunc, logWarnings: true);

    public void UpdateDefinitionsFunc(TalentDefintionRemoteDataPack? remoteValue, RemoteUpdateResolveResult result)
    {
        if (result != RemoteUpdateResolveResult.Success || remoteValue == null)
            return;
        maxLevel = remoteValue.MaxLevel;
        randomWeight = remoteValue.RandomWeight;
        if (attribute is AFloatTalentAttribute number)
            (number.BaseValue, number.Increment) = (remoteValue.BaseValue, remoteValue.Increment);
    }
}

/// <summary>The numbers of a talent, from outside.</summary>
public sealed record TalentDefintionRemoteDataPack(
    [property: JsonProperty("baseValue")] int BaseValue,
    [property: JsonProperty("increment")] int Increment,
    [property: JsonProperty("randomWeight")] float RandomWeight,
    [property: JsonProperty("maxLevel")] int MaxLevel);

/// <summary>All talents of the game.</summary>
public sealed class TalentDefinitionsTranslator : ADefinitionsTranslator<TalentDefinition>;
