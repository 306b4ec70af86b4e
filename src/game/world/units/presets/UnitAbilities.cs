using Engine.Rendering;
using Engine.Ui;
using Tavu.I2Utils;
using Tavu.I2Utils.UniversalTranslation;

namespace Map.World;

/// <summary>Something that a kind of unit can do beside fighting. Cards may bring more.</summary>
public abstract class ABaseHexUnitAbilityPreset : SavedDefinition
{
    [Authored] protected Sprite? _Icon;
    [Authored] protected LocalizedString _TitleLocalized;
    [Authored] protected LocalizedString _DescLocalized;

    public Sprite? Icon => _Icon;
    public virtual string TitleLocalized => _TitleLocalized;
    public virtual string DescLocalized => _DescLocalized;
    public I2UniversalTranslation TitleTranslation => new(_TitleLocalized.Term);
    public virtual I2UniversalTranslation DescTranslation => new(_DescLocalized.Term);
}

/// <summary>Changes the unit, or what its blows do, through an effect.</summary>
public sealed class EffectHexUnitAbilityPreset : ABaseHexUnitAbilityPreset
{
    /// <summary>The description has a placeholder.</summary>
    [Authored] public bool HasParam;
    [Authored] public string OptionalParamName = "";
    [Authored] public string OptionalParamValue = "";
    [Authored] public IEffect? Effect;

    public override string DescLocalized => HasParam
        ? _DescLocalized.WithLocalizedParameters(new Dictionary<string, string> { [OptionalParamName] = OptionalParamValue })
        : base.DescLocalized;

    public override I2UniversalTranslation DescTranslation => HasParam
        ? new(_DescLocalized.Term, localizeParams: [new StringLocalizeParam(OptionalParamName, OptionalParamValue)])
        : base.DescTranslation;
}

/// <summary>The unit may attack in the turn in which it has moved.</summary>
public sealed class AttackAfterMovingAbilityPreset : ABaseHexUnitAbilityPreset;

/// <summary>The unit gathers and hunts outside of cities.</summary>
public sealed class GatherResourcesAbilityPreset : ABaseHexUnitAbilityPreset;

/// <summary>Only shown.</summary>
public sealed class NoEffectAbilityPreset : ABaseHexUnitAbilityPreset;

/// <summary>All abilities; saved units name them.</summary>
public sealed class HexUnitAbilityDefinitions : ADefinitionsTranslator<ABaseHexUnitAbilityPreset>
{
    protected override ABaseHexUnitAbilityPreset CreateInvalidatedDefinition(string saveID)
    {
        var definition = DataAsset.Make<NoEffectAbilityPreset>(saveID);
        definition.Invalidate(saveID);
        return definition;
    }
}
