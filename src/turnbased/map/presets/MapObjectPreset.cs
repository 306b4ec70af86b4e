using Engine.Rendering;
using Engine.Ui;
using Tavu.I2Utils.UniversalTranslation;

namespace Tavu.TurnBasedGame.Map;

/// <summary>What the interface shows of a selected object.</summary>
public interface ISelectableMapObjectPreset
{
    string TitleTerm { get; }
    I2UniversalTranslation DescriptionTranslation { get; }
    Sprite? Icon { get; }
}

public interface ISelectableMapObject
{
    ISelectableMapObjectPreset SelectablePreset { get; }
    bool IsSelectable { get; }
}

public class MapObjectPreset : AMapObjectPreset, ISelectableMapObjectPreset
{
    [Authored, Term] private string _TitleTerm = "";
    [Authored, Term] private string _DescriptionTerm = "";
    [Authored] private Sprite? _Icon;

    public virtual string TitleTerm => _TitleTerm;
    public virtual I2UniversalTranslation DescriptionTranslation => new(_DescriptionTerm);
    public virtual Sprite? Icon => _Icon;
}
