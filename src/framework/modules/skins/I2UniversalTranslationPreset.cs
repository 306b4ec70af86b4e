using Engine.Ui;
using Tavu.Presets;

namespace Tavu.I2Utils.UniversalTranslation;

/// <summary>An authored translation without parameters.</summary>
public class I2UniversalTranslationPreset : DataAsset
{
    [Authored, Term] public string Term = "";
    [Authored] public bool ChangeColor;
    /// <summary>Counts before the text colour.</summary>
    [Authored] public ColorStylePreset? ColorStyle;
    [Authored] public Color TextColor;
    /// <summary>Lower ones come first where several are listed.</summary>
    [Authored] public int Priority;

    public I2UniversalTranslation GetUniversalTranslation() => GetUniversalTranslation(Priority);

    public I2UniversalTranslation GetUniversalTranslation(int overridePriority) => new(Term, overridePriority)
    {
        ChangeColor = ChangeColor,
        TextColor = ColorStyle.OrNull()?.Color ?? TextColor,
    };
}
