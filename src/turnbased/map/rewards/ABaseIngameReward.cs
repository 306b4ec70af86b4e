using Engine.Rendering;
using Engine.Ui;
using Tavu.I2Utils.UniversalTranslation;

namespace Tavu.TurnBasedGame.Map;

/// <summary>Something that a player gets within a match: for a city that grows, for a place that is discovered.</summary>
public abstract class ABaseIngameReward : DataAsset
{
    public abstract Sprite? Icon { get; }
    public abstract I2UniversalTranslation TitleTranslation { get; }

    /// <param name="sourceEntity">Where it comes from: the city or the place.</param>
    /// <param name="targetEntity">Who gets it, if that is a unit.</param>
    public abstract void ApplyReward(IPlayer player, IMapEntity? sourceEntity, IMapEntity? targetEntity);
}

public abstract class AIngameRewardWIcon : ABaseIngameReward
{
    [Authored, Term] private string _titleTerm = "";
    [Authored] private Sprite? _icon;

    public override Sprite? Icon => _icon;
    public override I2UniversalTranslation TitleTranslation => new(_titleTerm);

    /// <summary>The title with a number in it.</summary>
    protected I2UniversalTranslation TitleWith(string paramName, int value) => TitleWith(new IntLocalizeParam(paramName, value));
    protected I2UniversalTranslation TitleWith(params ILocalizeParam[] parameters) => new(_titleTerm, 0, parameters);
}
