using System;
using System.Collections.Generic;
using System.Linq;

namespace Engine.Ui;

/// <summary>The translated texts of the game by term.</summary>
public static class Localization
{
    /// <summary>By its own name, "English (United States)". Setting it is remembered for the next start.</summary>
    public static string Language { get => LocalizationModule.Current.Language.Name; set => LocalizationModule.Current.ChangeLanguage(value); }

    public static IReadOnlyList<string> Languages => LocalizationModule.Current.LanguageNames;
    public static bool IsRightToLeft => LocalizationModule.Current.Language.IsRightToLeft;

    public static event Action? LanguageChanged
    {
        add => LocalizationModule.Current.LanguageChanged += value;
        remove => LocalizationModule.Current.LanguageChanged -= value;
    }

    /// <summary>Whether the term has a text in the current language or in English.</summary>
    public static bool Has(string term) => LocalizationModule.Current.Find(term, null) != null;

    /// <summary>The text in the current language, else in English, else an empty one.</summary>
    public static string Translate(string? term, TranslateOptions? options = null) => LocalizationModule.Current.Translate(term, options);

    /// <summary>Translates, and fills the placeholders as <see cref="Fill(string, IReadOnlyDictionary{string, string})"/> does.</summary>
    public static string TranslateWith(string? term, params (string Name, string Value)[] values) =>
        Fill(Translate(term), values.ToDictionary(value => value.Name, value => value.Value));

    /// <summary>
    /// Fills the placeholders "{[name]}" with the first answer of a component of the object; without one they stay.
    /// A value that is a term itself is translated.
    /// </summary>
    public static string Fill(string text, SceneObject source) => Fill(text, source, termValues: true);

    /// <summary>A value that is a term is translated.</summary>
    public static string Fill(string text, IReadOnlyDictionary<string, string> values) =>
        Placeholders.Fill(text, name => values.TryGetValue(name, out var value) ? TermOr(value) : null);

    /// <summary>Asks for each placeholder in order, each time it occurs.</summary>
    public static string Fill(string text, Func<string, string?> values) => Placeholders.Fill(text, values);

    internal static string Fill(string text, SceneObject source, bool termValues)
    {
        using var providers = TempList<IParameterProvider>.GetList();
        source.GetAll(providers);
        return Placeholders.Fill(text, name =>
        {
            foreach (var provider in providers)
                if (provider.GetParameterValue(name) is { } value)
                    return termValues ? TermOr(value) : value;
            return null;
        });
    }

    /// <summary>The translation of a term; other words stay as they are.</summary>
    internal static string TermOr(string value) => LocalizationModule.Current.Find(value, null) ?? value;
}
