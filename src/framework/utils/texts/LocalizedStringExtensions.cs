/*
 * Fills the placeholders of a text from a dictionary; a LocalizedString is first turned into its
 * text by ToString and then takes the string overload.
 */
using Engine.Ui;

namespace Tavu.I2Utils;

public static class LocalizedStringExtensions
{
    /// <summary>The translation with its placeholders filled by name.</summary>
    public static string WithLocalizedParameters(this LocalizedString term, IReadOnlyDictionary<string, string> parameters) =>
        term.ToString().WithLocalizedParameters(parameters);

    public static string WithLocalizedParameters(this string text, IReadOnlyDictionary<string, string> parameters) =>
        Localization.Fill(text, parameters);
}
