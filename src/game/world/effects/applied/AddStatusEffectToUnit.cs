using Newtonsoft.Json;

namespace Map.World;

/// <summary>Lays another effect on a unit.</summary>
[JsonTypeName("UnitStatus")]
public class AddStatusEffectToUnit : AApplyToUnitEffect
{
    /// <summary>The unit gets a copy.</summary>
    [Authored, JsonProperty] public IEffect? Effect;

    public override IEffect GetCopy() => CopyTo(new AddStatusEffectToUnit());
    public override void Apply(ABaseUnit targetUnit, object? source) => Lay(Effect, targetUnit, source);

    /// <param name="source">The copy learns who has laid it, if that is a unit.</param>
    public static void Lay(IEffect? effect, ABaseUnit targetUnit, object? source)
    {
        if (targetUnit is not BaseHexUnit unit || effect?.GetCopy() is not { } copy)
            return;
        if (source is BaseHexUnit sourceUnit && copy is IPlayerUnitContextEffect contextEffect)
            contextEffect.SetUnit(sourceUnit);
        unit.ApplyStatusEffect(copy);
    }

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        if (targetEffect is AddStatusEffectToUnit target)
            target.Effect = Effect?.GetCopy();
    }
}
