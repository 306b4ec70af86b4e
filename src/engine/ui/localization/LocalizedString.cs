using System;

namespace Engine.Ui;

/// <summary>A term that reads as its translation in the current language.</summary>
public readonly record struct LocalizedString([property: Term] string Term)
{
    public override string ToString() => Localization.Translate(Term);
    public static implicit operator string(LocalizedString s) => s.ToString();
    public static implicit operator LocalizedString(string term) => new(term);
}

/// <summary>The authored text is a term: the content check tells when it has no translation.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class TermAttribute : Attribute;

/// <summary>Answers for the placeholders in translated texts of its scene object; null when it does not know the name.</summary>
public interface IParameterProvider
{
    string? GetParameterValue(string name);
}
