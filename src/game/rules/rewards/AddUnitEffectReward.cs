using Engine.Ui;
using Tavu.I2Utils.UniversalTranslation;

namespace Map.Rules;

/// <summary>Makes a unit better for the rest of the match, or all units of its player.</summary>
public sealed class AddUnitEffectReward : AIngameRewardWIcon
{
    /// <summary>All units that the player has and will have, instead of the one that gets the reward.</summary>
    [Authored] private bool applyToAll;
    /// <summary>Also the crew of a boat that gets it.</summary>
    [Authored] private bool applyToTransportedUnits;
    /// <summary>The bonus that the title shows, in percent.</summary>
    [Authored] private int value;
    /// <summary>What the title calls the number that changes.</summary>
    [Authored, Term] private string attributeTerm = "";
    [Authored] private AIntStatEffect? Effect;

    public override I2UniversalTranslation TitleTranslation =>
        TitleWith(new StringLocalizeParam("bonus", string.Format("{0:+#;-#;0}", value)), new TermLocalizeParam("attribute", attributeTerm));

    public override void ApplyReward(IPlayer player, IMapEntity? sourceEntity, IMapEntity? targetEntity)
    {
        if (Effect == null)
        {
            Debug.LogError($"[{this}] Null effect definition");
            return;
        }
        if (applyToAll)
        {
            (player as HexPlayer)?.AddEffect(CopyEffect(Effect));
            return;
        }
        if (targetEntity is not BaseHexUnit unit)
            return;
        unit.ApplyStatusEffect(CopyEffect(Effect));
        if (applyToTransportedUnits && unit is ShipHexUnit { TransportedUnit: BaseHexUnit crew })
            crew.ApplyStatusEffect(CopyEffect(Effect));
    }

    /// <summary>Copies of a factor round down, and a weak unit would get nothing.</summary>
    private static IEffect CopyEffect(AIntStatEffect effect)
    {
        var copy = effect.GetCopy();
        if ((effect, copy) is (BaseIntStatEffect { ModificationType: IntModificationMultiply factor }, BaseIntStatEffect { ModificationType: IntModificationMultiply copiedFactor }))
            copiedFactor.RoundingMode = factor.RoundingMode;
        return copy;
    }
}
