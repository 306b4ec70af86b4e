/*
 * Turns an authored term into text in the current language, and optionally colours the text
 * component that shows it. Translating and colouring are separate calls: UpdateColor never touches
 * the words.
 */
using Engine.Ui;

namespace Tavu.I2Utils;

/// <summary>An authored term.</summary>
public class I2TermSelector
{
    [Authored, Term] public string Term = "";

    public string GetTranslation() => Translate(Term);

    /// <summary>
    /// Shared with LocalizableString, so both treat right-to-left languages alike: the fix is on
    /// only while such a language is current.
    /// </summary>
    internal static string Translate(string term) =>
        Localization.Translate(term, new TranslateOptions { FixRightToLeft = Localization.IsRightToLeft });
}

/// <summary>An authored term with colours for the text and its outline.</summary>
public sealed class I2ColoredTermSelector : I2TermSelector
{
    [Authored] public bool UseColor;
    [Authored] public Color Color;
    [Authored] public bool UseSecondaryColor;
    /// <summary>For the outline, if the text has one.</summary>
    [Authored] public Color SecondaryColor;

    public I2ColoredTermSelector() { }

    /// <summary>
    /// Sets the colours only; Term keeps its initial value until it is assigned.
    /// </summary>
    public I2ColoredTermSelector(bool useColor, Color color, bool useSecondaryColor, Color secondaryColor)
    {
        UseColor = useColor;
        Color = color;
        UseSecondaryColor = useSecondaryColor;
        SecondaryColor = secondaryColor;
    }

    public void UpdateColor(Text? text)
    {
        if (!text.Exists())
            return;
        if (UseColor)
            text.Color = Color;
        // A text without an outline keeps its outline colour even when the flag is set.
        if (UseSecondaryColor && text.OutlineWidth > 0)
            text.OutlineColor = SecondaryColor;
    }
}
