using Tavu.TurnBasedGame.AI;

namespace UI.LevelUI;

/// <summary>Offers the brains that came with the match, which also keeps the player's choice.</summary>
public sealed class StrategyAutoplayManager : AStrategyAutoplayManager
{
    /// <summary>Counts where there is no configuration.</summary>
    [Authored] private CurrencyAmountInt? _defaultPremiumPrice;
    [Authored] private AutoplayRemoteConfig? _Config;
    [Authored] private RemoteConfigValueUpdater _Updater = new();

    private AutoplayModeType _autoplayMode;

    public override bool IsUnlockable => (_Config?.EnableCondition?.Evaluate() ?? true) && IsAnyBrainAvailable;
    public override bool IsUnlocked => IsUnlockable;
    public override bool IsPremiumUnlocked => IsUnlockable;
    public override AutoplayModeType AutoplayMode { get => _autoplayMode; set => _autoplayMode = value; }

    public override PlayerBrain? SelectedBrain
    {
        get => GetMapData()?.AutoplaySelectedBrain;
        set
        {
            if (GetMapData() is { } match)
                match.AutoplaySelectedBrain = value;
        }
    }

    public override PlayerBrain? BasicPlayerBrain => GetMapData()?.AutoplayBasicPlayerBrain;
    public override PlayerBrain[]? PremiumPlayerBrains => GetMapData()?.AutoplayPremiumPlayerBrains;
    public bool IsAnyBrainAvailable => BasicPlayerBrain.Exists() || PremiumPlayerBrains is { Length: > 0 };
    public bool IsAutoplayPurchasedForMap => GetMapData()?.AutoplayPurchased ?? false;
    public bool IsPremiumAutoplayPurchasedForMap => GetMapData()?.AutoplayPremiumPurchased ?? false;

    public override float BaseAutoplayGameSpeed => _Config!.VideoAutoplayGameSpeed;
    public override float PremiumAutoplayGameSpeed => _Config!.PremiumAutoplayGameSpeed;
    public override bool IsAutoplayAvailableForAd => _Config?.UnlockVideoOptionCondition?.Evaluate() ?? false;
    public override bool IsAutoplayAvailableForPremium => _Config?.UnlockPremiumOptionCondtion?.Evaluate() ?? false;
    public override int RemainingFreeAutoplayCount => _Config == null ? 0 : _Config.FreeAutoplayUsesAmount - FreeAutoplayUseCount;
    public override int FreeAutoplayUseCount { get => SaveData.ApplicationData.FreeAutoplayUsedCount; set => SaveData.ApplicationData.FreeAutoplayUsedCount = value; }

    public override ICurrencyAmount? GetPriceForPremiumAutoplay() => _Config == null ? _defaultPremiumPrice : _Config.PremiumPrice;

    public void AddFreeAutoplayUseCount(int amount) => FreeAutoplayUseCount += amount;

    public void RemoteUpdate() => _Updater.UpdateValue<AutoplayRemoteConfig>(UpdateRemoteData, logWarnings: true);

    public void UpdateRemoteData(AutoplayRemoteConfig? value, RemoteUpdateResolveResult result)
    {
        if (value != null && result == RemoteUpdateResolveResult.Success)
            _Config = value;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        RemoteConfigFetcher.DoWhenFetchFinished(RemoteUpdate);
    }
}

/// <summary>Who may let others play, what it costs and how fast they play.</summary>
public sealed class AutoplayRemoteConfig
{
    /// <summary>Before it is met, autoplay is not offered at all.</summary>
    [Authored] public ICondition? EnableCondition;
    [Authored] public ICondition? UnlockPremiumOptionCondtion;
    [Authored] public ICondition? UnlockVideoOptionCondition;
    /// <summary>Opens the premium brains for one match.</summary>
    [Authored] public CurrencyAmountInt? PremiumPrice;
    /// <summary>How many matches get the basic brain for nothing.</summary>
    [Authored] public int FreeAutoplayUsesAmount;
    /// <summary>How fast a match is shown meanwhile; 1 is the speed of play by hand.</summary>
    [Authored] public float VideoAutoplayGameSpeed = 0.75f;
    /// <summary>How fast a match is shown to who has the premium brains.</summary>
    [Authored] public float PremiumAutoplayGameSpeed = 1;
}
