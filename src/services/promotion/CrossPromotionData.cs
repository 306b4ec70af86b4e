using Engine.Rendering;
using Engine.Ui;
using Newtonsoft.Json;
using Tavu.Consent;

namespace Tavu.Services;

/// <summary>When other games of ours are shown.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class CrossPromotionConfigData
{
    [Authored, JsonProperty] public bool SystemEnabled;
    /// <summary>Both may be left out.</summary>
    [Authored, JsonProperty] public ICondition? MinimalVersion, UnlockCondition;
    /// <summary>For which nothing is shown after a reward.</summary>
    [Authored, JsonProperty] public int CooldownInSeconds = 1800;
    [Authored, JsonProperty] public int CallToActionShowTimeInSeconds = 10;
    [Authored, Term, JsonProperty] public string CallToActionText = "CrossPromotionCallToAction1";
}

/// <summary>Another game of ours.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class CrossPromotionResourcesPackage
{
    [Authored, JsonProperty] public string ID = "";
    [Authored, JsonProperty("AppName")] public string Name = "";
    /// <summary>What the store calls it.</summary>
    [Authored, JsonProperty] public string AppPackage = "";
    /// <summary>Addresses of its pictures.</summary>
    [Authored, JsonProperty("AppIconUrl")] public string GameIconUrl = "";
    [Authored, JsonProperty] public string MainGraphicUrl = "";
    [Authored, JsonProperty("HasFullAndroidVersion")] public bool HasAndroidVersion;
    [Authored, JsonProperty("AndroidUrl")] public string AndroidStoreUrl = "";
    /// <summary>Its pictures are fetched when the game starts.</summary>
    [Authored, JsonProperty] public bool ShouldLoad;

    public Sprite? AppIcon { get; set; }
    public Sprite? MainPromoGraphic { get; set; }
    public bool IsPreloaded => AppIcon != null && MainPromoGraphic != null;

    /// <summary>There is a page where the player can get it.</summary>
    public bool HasFullVersionForCurrentPlatform => HasAndroidVersion && Device.IsAddress(AndroidStoreUrl);
}

/// <param name="ID">Of the game.</param>
/// <param name="OfferID">Of what the player gets for it.</param>
[method: JsonConstructor]
public readonly record struct CrossPromotionOrderItem(string ID, string OfferID);

public sealed class CrossPromotionRemoteConfigValues : DataAsset, IRemoteConfigUpdatable
{
    [Authored] private RemoteConfigValueUpdater _RemoteDefinition = new();
    [Authored] public CrossPromotionConfigData Data = new();

    public void OnRemoteUpdate() => _RemoteDefinition.ReplaceValue<CrossPromotionConfigData>(value => Data = value);
}

public sealed class CrossPromotionEntriesValues : DataAsset, IRemoteConfigUpdatable
{
    [Authored] private RemoteConfigValueUpdater _RemoteDefinition = new();
    [Authored] public Dictionary<string, CrossPromotionResourcesPackage> Entries = [];

    /// <summary>Pictures are fetched also for the games that are authored, and no value from outside replaces.</summary>
    public void OnRemoteUpdate()
    {
        _RemoteDefinition.ReplaceValue<Dictionary<string, CrossPromotionResourcesPackage?>>(value => Entries = value.Where(game => game.Value != null).ToDictionary()!);
        ConsentManager.DoWhenAgreed(LoadPictures);
    }

    public bool GetResourcePackageByAppPackage(string appPackage, [NotNullWhen(true)] out CrossPromotionResourcesPackage? resourcePackage) =>
        (resourcePackage = Entries.Values.FirstOrDefault(package => package.AppPackage == appPackage)) != null;

    private void LoadPictures()
    {
        foreach (var package in Entries.Values)
            if (package is { ShouldLoad: true, IsPreloaded: false })
                CrossPromoUtils.Preload(package, () => AGame.Service<CrossPromotionManager>().Changed.Dispatch());
    }
}

/// <summary>The first comes first, as long as none was shown more often than the others.</summary>
public sealed class CrossPromotionOrderValues : DataAsset, IRemoteConfigUpdatable
{
    [Authored] private RemoteConfigValueUpdater _RemoteDefinition = new();
    [Authored] public List<CrossPromotionOrderItem> OrderItems = [];

    public void OnRemoteUpdate() => _RemoteDefinition.ReplaceValue<List<CrossPromotionOrderItem>>(value => OrderItems = value.FindAll(item => item.ID != null));
}
