/*
 * Supplies the values for named placeholders: a number, a text, a translated term or a term in
 * colour. I2UniversalParamProvider compares ParamName with the placeholder's name and asks the
 * first match for GetParamValue.
 */
using Engine.Ui;

namespace Tavu.I2Utils.UniversalTranslation;

/// <summary>What a placeholder "{[name]}" of a translation is filled with.</summary>
public interface ILocalizeParam
{
    string ParamName { get; }
    string GetParamValue();
    /// <summary>
    /// True where the value carries markup tags, as the coloured term does.
    /// </summary>
    bool IsRichText { get; }
}

public sealed class IntLocalizeParam(string paramName, int value) : ILocalizeParam
{
    /// <summary>
    /// Held as text, so the number is formatted when it is set and not at each reading.
    /// </summary>
    private string _value = value.ToString();

    public string ParamName { get; set; } = paramName;
    public int Value { set => _value = value.ToString(); }
    public string GetParamValue() => _value;
    public bool IsRichText => false;
}

public sealed class StringLocalizeParam(string paramName, string value) : ILocalizeParam
{
    public string ParamName { get; set; } = paramName;
    public string Value { get; set; } = value;
    public string GetParamValue() => Value;
    public bool IsRichText => false;
}

/// <summary>Another translation inside the text.</summary>
public class TermLocalizeParam(string paramName, string term) : ILocalizeParam
{
    public string ParamName { get; set; } = paramName;
    public string Term { get; set; } = term;
    /// <summary>
    /// Translates at each call, so the value follows a change of language or of Term.
    /// </summary>
    public virtual string GetParamValue() => Localization.Translate(Term, new TranslateOptions { IgnoreDigits = true, TermParameters = true });
    public virtual bool IsRichText => false;
}

public sealed class ColoredTermLocalizeParam(string paramName, string term, Color color) : TermLocalizeParam(paramName, term)
{
    public Color Color { get; set; } = color;
    /// <summary>
    /// The translation is finished before Colored resets the shared builder.
    /// </summary>
    public override string GetParamValue() => RichTextBuilder.Colored(base.GetParamValue(), Color);
    public override bool IsRichText => true;
}
