using Engine.Ui;
using Tavu.I2Utils.UniversalTranslation;

namespace UI.LevelUI;

/// <summary>A card has room for a second line, which says what the gift does. Elsewhere one line must do.</summary>
internal static class GiftWords
{
    public static I2UniversalTranslation OnCard(this I2UniversalTranslation title) =>
        Localization.Has(title.Term + "/Card") ? title with { Term = title.Term + "/Card" } : title;
}
