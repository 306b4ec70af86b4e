/*
 * Keeps a list of translations and parameters and writes them into one text by way of Format.
 * SetTranslations replaces the list and calls OnLocalize, which first resolves each entry to a
 * string and then hands the strings to the placeholders in order. The entries share one parameter
 * provider, so its parameters are set anew just before each is resolved. A change of language runs
 * OnLocalize again on the stored list.
 */
using Engine.Ui;

namespace Tavu.I2Utils.UniversalTranslation;

/// <summary>Joins translations and parameters into one text, such as "{[1]}: {[2]}". The placeholders are filled in order, whatever their names.</summary>
public sealed class I2FormatTranslations : Component
{
    [Authored] public Text Text = null!;
    [Authored] public string Format = "{[1]}: {[2]}";
    [Authored] private I2UniversalParamProvider? _paramProvider;
    private readonly List<FormatParam> _listOfTranslations = [];

    /// <summary>One entry of the text: a translation or a parameter.</summary>
    public readonly struct FormatParam
    {
        /// <summary>
        /// LocalizeParam decides which of the two counts: when it is null, the entry is a
        /// translation.
        /// </summary>
        public readonly I2UniversalTranslation Translation;
        public readonly ILocalizeParam? LocalizeParam;

        public FormatParam(I2UniversalTranslation translation) => Translation = translation;
        public FormatParam(ILocalizeParam localizeParam) => LocalizeParam = localizeParam;
        public bool HasTranslation => LocalizeParam == null;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _paramProvider ??= GetOrAdd<I2UniversalParamProvider>();
        Localization.LanguageChanged += OnLocalize;
    }

    protected override void WhenDestroyed()
    {
        Localization.LanguageChanged -= OnLocalize;
        base.WhenDestroyed();
    }

    public void SetTranslations(params ReadOnlySpan<FormatParam> translations)
    {
        // The entries are copied because a span cannot be stored, and a later change of language
        // needs them again.
        _listOfTranslations.Clear();
        _listOfTranslations.AddRange(translations);
        OnLocalize();
    }

    public void SetTranslations(params ReadOnlySpan<I2UniversalTranslation> translations)
    {
        _listOfTranslations.Clear();
        foreach (var translation in translations)
            _listOfTranslations.Add(new FormatParam(translation));
        OnLocalize();
    }

    /// <summary>Builds the text anew; a change of the language does so too.</summary>
    public void OnLocalize()
    {
        using var texts = TempList<string>.GetList(_listOfTranslations.Count);
        foreach (var entry in _listOfTranslations)
            texts.Add(entry.LocalizeParam != null ? ValueOf(entry.LocalizeParam) : TextOf(entry.Translation));

        // Counts the placeholders filled so far. With "{[1]}: {[2]}" and the entries "Damage" and
        // "5" the text is "Damage: 5". A third placeholder would log a warning and stay empty;
        // surplus entries are left out silently.
        var next = 0;
        Text.Value = Localization.Fill(Format, _ =>
        {
            if (next < texts.Count)
                return texts[next++];
            Debug.LogWarning($"[{SceneObject.Name} ({nameof(I2FormatTranslations)})] Trying to set more translations ({next + 1}) than possible for set format \"{Format}\"", this);
            return "";
        });
    }

    private string TextOf(I2UniversalTranslation translation)
    {
        // Must come before Translate, which looks for the parameters while it runs.
        SetParams(translation.LocalizeParams);
        var text = Localization.Translate(translation.Term, new TranslateOptions
        {
            IgnoreDigits = true, TermParameters = true, ApplyParameters = true, ParameterSource = SceneObject,
        });
        return translation.ChangeColor ? RichTextBuilder.Colored(text, translation.TextColor) : text;
    }

    private string ValueOf(ILocalizeParam param)
    {
        SetParams([param]);
        // Builds a placeholder from the name, such as "{[AMOUNT]}", so the value takes the same
        // way through the provider as in a translation.
        return Localization.Fill("{[" + param.ParamName + "]}", SceneObject);
    }

    /// <summary>
    /// SetTranslations may run before WhenCreated, so the provider is fetched here too. Null
    /// removes the previous entry's parameters.
    /// </summary>
    private void SetParams(ILocalizeParam[]? localizeParams) => (_paramProvider ??= GetOrAdd<I2UniversalParamProvider>()).Params = localizeParams;
}
