/*
 * Fills a popup with the icon, title and text of the TechnologyPreset it is opened with. All of it
 * happens in PrepareToOpenWindow, through setters that skip a missing icon or title widget.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.I2Utils.UniversalTranslation;
using Tavu.TurnBasedGame.Research;

namespace UI.Window;

/// <summary>Explains one technology.</summary>
public sealed class TechnologyPopupWindowController : BaseWindowController
{
    [Authored] public Image? IconImage;
    [Authored] public I2UniversalTranslationBehaviour? TitleLocalize;
    [Authored] public I2UniversalTranslationBehaviour Description = null!;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        // Null fails this test as well, so opening the window without a preset throws.
        if (context is not TechnologyPreset preset)
            throw new ArgumentException("[TechnologyPopupWindowController] TechnologyPreset not sent", nameof(context));
        SetIcon(preset.Icon);
        SetTitle(preset.GetTitleTranslation());
        // The main info of the map object wins. The preset's own description is used when it
        // offers no such info or TryGetMainInfo returns false.
        SetInfo(preset is ITechnologyWithMapObjectInfo withInfo && withInfo.TryGetMainInfo(out var info) ? info : preset.GetDescriptionTranslation());
    }

    public void SetIcon(Sprite? sprite) => IconImage.OrNull()?.Sprite = sprite;

    public void SetTitle(I2UniversalTranslation translation) => TitleLocalize.OrNull()?.SetTranslation(translation);

    public void SetInfo(I2UniversalTranslation translation)
    {
        Description.SetTranslation(translation);
        Description.SceneObject.SetActive(true);
    }
}
