/*
 * Loads the list of languages on first use, settles which one is current and looks terms up in it,
 * with English behind it. The static Localization class passes its calls on to this module.
 * ChangeLanguage swaps the current language, stores the choice and then tells the listeners, while
 * Translate builds on Find and may fill placeholders.
 */
using System;
using System.Collections.Generic;
using Engine.Hosting;

namespace Engine.Ui;

/// <summary>Knows the languages of the content folders and which one the player reads.</summary>
internal sealed class LocalizationModule : Module<LocalizationModule>
{
    private const string PreferenceKey = "Language";

    private IReadOnlyList<string> _folders = [];
    private List<Language>? _languages;
    private Language? _current;

    public event Action? LanguageChanged;

    public IReadOnlyList<string> LanguageNames => Languages.ConvertAll(l => l.Name);

    /// <summary>The one chosen before, else that of the machine, else English.</summary>
    public Language Language => _current ??=
        Languages.Find(l => l.Name == Preferences.GetText(PreferenceKey))
        ?? Languages.Find(l => l.Code == Device.Language)
        ?? Languages.Find(l => l.Family == Device.Language.Split('-')[0])
        ?? English;

    /// <summary>
    /// Built once and kept, so Begin has to set the folders before anything asks for a language.
    /// </summary>
    public List<Language> Languages => _languages ??= Language.FindAll(_folders, AssetsModule.Current.ReportOnce);

    private Language English => Languages.Find(l => l.IsEnglish)!;

    public override void Begin(Host host) => _folders = host.Settings.ContentFolders;

    public void ChangeLanguage(string name)
    {
        if (Languages.Find(l => l.Name == name) is not { } language)
            throw new ArgumentException($"There is no language '{name}', only {string.Join(", ", LanguageNames)}.");
        // Choosing the language already in use stores nothing and raises no event.
        if (language == Language)
            return;
        // Set before the event, because listeners such as LocalizedText translate again at once
        // and must get the new language.
        _current = language;
        Preferences.SetText(PreferenceKey, name);
        Guard.Raise(LanguageChanged);
    }

    public string? Find(string term, string? languageName)
    {
        // An unknown language name falls back to the current language instead of failing.
        var language = languageName == null ? Language : Languages.Find(l => l.Name == languageName) ?? Language;
        // An empty text counts as missing, here and in English: a term left "" in German shows its
        // English text, and null comes back if that is empty too.
        if (language.Texts.TryGetValue(term, out var text) && text != "")
            return text;
        return English.Texts.TryGetValue(term, out text) && text != "" ? text : null;
    }

    public string Translate(string? term, TranslateOptions? options)
    {
        if (string.IsNullOrEmpty(term) || Find(term, options?.Language) is not { } text)
            return "";
        // Without a living source the placeholders stay in the text as written.
        return options is { ApplyParameters: true } && options.ParameterSource.Exists()
            ? Localization.Fill(text, options.ParameterSource, options.TermParameters)
            : text;
    }
}
