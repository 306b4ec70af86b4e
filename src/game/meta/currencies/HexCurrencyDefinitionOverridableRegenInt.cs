using Newtonsoft.Json;
using Tavu.TurnBasedGame.Research;

namespace Currency;

public enum RegenAffectingAttributeType
{
    /// <summary>The attribute is added in per cent.</summary>
    Multiplying,
    /// <summary>The attribute is what is left, in per cent.</summary>
    Dividing,
}

/// <summary>An energy that talents, the season and values from outside may change.</summary>
public sealed class HexCurrencyDefinitionOverridableRegenInt : CurrencyDefinitionRegenInt
{
    /// <summary>Of the player; it changes how much comes back in a day.</summary>
    [Authored] public FloatPlayerAttribute? RegenPerDayAffectingAttribute;
    [Authored] public RegenAffectingAttributeType RegenPerDayAffectingAttType;
    /// <summary>Takes start amount, maximum and regeneration from the value below. Until it has come, nothing comes back.</summary>
    [Authored] public bool OverrideFromRemoteConfig;
    [Authored] public string RemoteConfigID = "";

    /// <summary>What the modifiers add to the maximum.</summary>
    public int RegenMaxChange { get; private set; }

    /// <summary>What they add to the regeneration of a day.</summary>
    public int RegenPerDayChange { get; private set; }

    /// <summary>From now on it follows the modifiers of the manager.</summary>
    public void RegisterOnRegenModifierChanged(OrbitanneCurrencyManager manager)
    {
        manager.SignalOnRegenCurrencyModifiersChanged.AddListener(OnRegenModifierChanged);
        OnRegenModifierChanged(manager.RegenCurrencyModifiers);
    }

    public void OnRegenModifierChanged(IReadOnlyList<HexRegenCurrencyIntModifier> regenCurrencyModifiers)
    {
        var own = regenCurrencyModifiers.Where(modifier => modifier.ModifiedCurrency == this).ToList();
        RegenMaxChange = own.Sum(modifier => modifier.RegenMaxIncrement);
        RegenPerDayChange = own.Sum(modifier => modifier.RegenPerHourIncrement);
    }

    /// <summary>Without the modifiers.</summary>
    public int GetBaseRegenPerDay()
    {
        var authored = base.GetRegenPerDay();
        if (!RegenPerDayAffectingAttribute.Exists())
            return authored;
        var attribute = RegenPerDayAffectingAttribute.TotalValue;
        return RegenPerDayAffectingAttType switch
        {
            RegenAffectingAttributeType.Multiplying => (int)MathF.Ceiling((attribute / 100 + 1) * authored),
            RegenAffectingAttributeType.Dividing => (int)MathF.Ceiling(attribute / 100 * authored),
            _ => authored,
        };
    }

    public override ACurrencyPocket? InitCurrencyPocket(ACurrencyPocketSO? record, ISaveObjectDirty saveObject)
    {
        if (record is CurrencyPocketRegenIntSO known)
            return MakePocket(known, saveObject);
        if (record is CurrencyPocketIntSO plain)
            return CreateNewCurrencyPocket(saveObject, plain.ProtectedValue);
        Debug.LogError("invalid currency pocket SO", this);
        return null;
    }

    public override ACurrencyPocket CreateNewCurrencyPocket(ISaveObjectDirty saveObject, int initialAmount) =>
        MakePocket(new CurrencyPocketRegenIntSO(UniqueID, initialAmount, InitialAmount), saveObject);

    protected override int GetRegenMax() => base.GetRegenMax() + RegenMaxChange;
    protected override int GetRegenPerDay() => GetBaseRegenPerDay() + RegenPerDayChange;

    private HexCurrencyPocketOverridableRegenInt MakePocket(CurrencyPocketRegenIntSO record, ISaveObjectDirty saveObject)
    {
        (RegenMaxChange, RegenPerDayChange) = (0, 0);
        var pocket = new HexCurrencyPocketOverridableRegenInt(this, record, saveObject) { Initialized = !OverrideFromRemoteConfig };
        if (OverrideFromRemoteConfig)
            RemoteConfigFetcher.DoWhenFetchFinished(() => Override(pocket));
        return pocket;
    }

    private void Override(HexCurrencyPocketOverridableRegenInt pocket)
    {
        new RemoteConfigValueUpdater { RemoteId = RemoteConfigID }.ReplaceValue<RegeneratingCurrencyConfig>(config =>
        {
            InitialAmount = config.InitialDeposit;
            RegenMax = config.RegenMax;
            RegenPerDay = config.RegenPerDay;
            pocket.OverrideInitialDeposit(config.InitialDeposit);
        });
        pocket.Initialized = true;
    }
}

/// <summary>Refills itself once its numbers are final.</summary>
public sealed class HexCurrencyPocketOverridableRegenInt(CurrencyDefinitionRegenInt definition, CurrencyPocketRegenIntSO record, ISaveObjectDirty saveObject)
    : CurrencyPocketRegenInt(definition, record, saveObject)
{
    public bool Initialized { get; set; }

    public override bool TryRegenerate() => Initialized && base.TryRegenerate();
}

/// <summary>Changes an energy for a while. Despite its name, the second increment counts for a day.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class HexRegenCurrencyIntModifier
{
    [Authored, JsonProperty("maxInc")] private int regenMaxIncrement;
    [Authored, JsonProperty("perHourInc")] private int regenPerHourIncrement;
    [Authored, JsonProperty("curr")] private HexCurrencyDefinitionOverridableRegenInt? modifiedCurrency;

    public HexRegenCurrencyIntModifier() { }

    public HexRegenCurrencyIntModifier(int regenMaxIncrement, int regenPerHourIncrement, HexCurrencyDefinitionOverridableRegenInt modifiedCurrency) =>
        (this.regenMaxIncrement, this.regenPerHourIncrement, this.modifiedCurrency) = (regenMaxIncrement, regenPerHourIncrement, modifiedCurrency);

    public int RegenMaxIncrement => regenMaxIncrement;
    public int RegenPerHourIncrement => regenPerHourIncrement;
    public HexCurrencyDefinitionOverridableRegenInt? ModifiedCurrency => modifiedCurrency;
}

/// <summary>The numbers of an energy, from outside.</summary>
public sealed record RegeneratingCurrencyConfig(int InitialDeposit, int RegenMax, int RegenPerDay);
