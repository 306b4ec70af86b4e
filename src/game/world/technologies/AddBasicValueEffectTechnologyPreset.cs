using Tavu.I2Utils.UniversalTranslation;
using Tavu.TurnBasedGame.Research;

namespace Map.World;

/// <summary>Tells how strong its effect is.</summary>
public sealed class AddBasicValueEffectTechnologyPreset : AddPlayerEffectTechnologyPreset
{
    /// <summary>What the description says.</summary>
    [Authored] private int _Bonus = 5;

    public override I2UniversalTranslation GetDescriptionTranslation() =>
        base.GetDescriptionTranslation() with { LocalizeParams = [new IntLocalizeParam("Bonus", _Bonus)] };
}
