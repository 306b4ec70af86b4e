/*
 * Shows one line of the score block. It holds two sets of widgets, one for a single deed and one
 * for a group total, and SetScore switches the toggle and fills only the set that belongs to it.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.StateControls.Toggle;

namespace UI.LevelUI;

/// <summary>Points for one kind of deed, or for a whole group of them, which looks different.</summary>
public sealed class ScoreEntryView : Component
{
    [Authored] public LocalizedText NormalTitleLoc = null!;
    [Authored] public Text NormalPointsText = null!;
    [Authored] public Image NormalShadowDiffer = null!;
    [Authored] public Image? NormalIcon;

    [Authored] public LocalizedText TotalTitleLoc = null!;
    [Authored] public Text TotalPointsText = null!;
    [Authored] public Image TotalShadowDiffer = null!;
    [Authored] public Image? TotalIcon;

    /// <summary>On for a group.</summary>
    [Authored] public ToggleList Toggle = null!;

    public void SetScore(string titleTerm, Sprite? icon, int points, bool useShadowDiffer, bool isTotal)
    {
        Toggle.State = isTotal;
        // The other set keeps its old values, so the toggle above and this choice must follow the
        // same flag.
        var (title, number, shade, image) = isTotal
            ? (TotalTitleLoc, TotalPointsText, TotalShadowDiffer, TotalIcon)
            : (NormalTitleLoc, NormalPointsText, NormalShadowDiffer, NormalIcon);
        title.Term = titleTerm;
        number.Value = points.InLanguage();
        shade.IsEnabled = useShadowDiffer;
        if (!image.Exists())
            return;
        // Without a sprite the image is disabled, as for the single deeds, which ScoreFilling adds
        // with a null icon.
        image.IsEnabled = icon.Exists();
        image.Sprite = icon;
    }
}
