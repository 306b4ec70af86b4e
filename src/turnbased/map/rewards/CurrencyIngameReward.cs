/*
 * Gives the player a fixed amount of a currency by raising an event with the player's number and
 * the source of the reward.
 */
using Engine.Rendering;
using Tavu.Currency;
using Tavu.I2Utils.UniversalTranslation;

namespace Tavu.TurnBasedGame.Map;

public sealed class CurrencyIngameReward : AIngameRewardWIcon
{
    /// <summary>
    /// Must be set: the title reads its Value, and the icon its currency when none is authored
    /// here.
    /// </summary>
    [Authored] public CurrencyAmountInt? BaseReward;
    [Authored] public string CurrencyParamName = "";

    /// <summary>Without one of its own, that of the currency.</summary>
    public override Sprite? Icon => base.Icon ?? BaseReward!.CurrencyDefinition.OrNull()?.DefaultSprite;
    public override I2UniversalTranslation TitleTranslation => TitleWith(CurrencyParamName, BaseReward!.Value);

    public override void ApplyReward(IPlayer player, IMapEntity? sourceEntity, IMapEntity? targetEntity) =>
        MapEvents.Raise(new AddCurrencyToPlayerEvent(BaseReward!, player.PlayerNumber, sourceEntity, null));
}
