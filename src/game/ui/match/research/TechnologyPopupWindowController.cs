using Engine.Rendering;
using Engine.Ui;
using Tavu.I2Utils.UniversalTranslation;
using Tavu.TurnBasedGame.Research;
using Tavu.View.Window;

namespace UI.Window;

/// <summary>Explains one technology.</summary>
public sealed class TechnologyPopupWindowController : BaseWindowController
{
    [Authored] public Image? IconImage;
    [Authored] public LocalizedText? TitleLocalize;
    [Authored] public I2UniversalTranslationBehaviour Description = null!;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        if (context is not TechnologyPreset preset)
            throw new ArgumentException("[TechnologyPopupWindowController] TechnologyPreset not sent", nameof(context));
        SetIcon(preset.Icon);
        SetTitleTerm(preset.TitleTerm);
        if (preset is ITechnologyWithMapObjectInfo withInfo && withInfo.TryGetMainInfo(out var info))
            SetInfo(info);
        else
            SetDescriptionTerm(preset.DescriptionTerm);
    }

    public void SetIcon(Sprite? sprite)
    {
        if (IconImage.Exists())
            IconImage.Sprite = sprite;
    }

    public void SetTitleTerm(string term)
    {
        if (TitleLocalize.Exists())
            TitleLocalize.Term = term;
    }

    public void SetInfo(I2UniversalTranslation translation)
    {
        Description.SetTranslation(translation);
        Description.SceneObject.SetActive(true);
    }

    public void SetDescriptionTerm(string term) => SetInfo(new I2UniversalTranslation(term));
}
