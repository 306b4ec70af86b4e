/*
 * Lets a term travel through code as a value that becomes text only when a string is asked for:
 * LocalizedString holds the term and passes it to Localization.Translate on conversion.
 * TranslateOptions carries the settings for one such call and may be left out. IParameterProvider
 * looks up a parameter's value by name, and null is an allowed answer.
 */
using System;
using System.Collections.Generic;

namespace Engine.Ui;

/// <summary>
/// A new instance has FixRightToLeft on, the other switches off, a LineLength of 0 and no source or
/// language.
/// </summary>
public sealed class TranslateOptions
{
    public bool FixRightToLeft { get; set; } = true;
    public int LineLength { get; set; }
    public bool IgnoreDigits { get; set; }
    public bool ApplyParameters { get; set; }
    public SceneObject? ParameterSource { get; set; }
    /// <summary>A parameter's value that is a term itself is translated.</summary>
    public bool TermParameters { get; set; }
    public string? Language { get; set; }
}

public interface IParameterProvider
{
    string? GetParameterValue(string name);
}

/// <summary>The translated texts of the game by term.</summary>
public static class Localization
{
    public static string Language { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public static IReadOnlyList<string> Languages => throw new System.NotImplementedException();
    public static bool IsRightToLeft => throw new System.NotImplementedException();
    public static event Action? LanguageChanged { add => throw new System.NotImplementedException(); remove => throw new System.NotImplementedException(); }
    public static bool Has(string term) => throw new System.NotImplementedException();
    public static string Translate(string term, TranslateOptions? options = null) => throw new System.NotImplementedException();
    public static string Fill(string text, SceneObject source) => throw new System.NotImplementedException();
    public static string Fill(string text, IReadOnlyDictionary<string, string> values) => throw new System.NotImplementedException();
    public static string Fill(string text, Func<string, string?> values) => throw new System.NotImplementedException();
}

/// <summary>Writes a term's translation to the text beside it.</summary>
public sealed class LocalizedText : Component
{
    [Authored] public string Term { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public void Localize() => throw new System.NotImplementedException();
}

/// <summary>
/// Equality compares the terms, not the texts that they translate to.
/// </summary>
public readonly record struct LocalizedString(string Term)
{
    /// <summary>
    /// A default value of this struct never ran its constructor, so Term can be null despite its
    /// type; Translate then gets an empty term.
    /// </summary>
    public override string ToString() => Localization.Translate(Term ?? "");
    public static implicit operator string(LocalizedString s) => s.ToString();
    /// <summary>
    /// Stores the string as a term without looking it up, so a string converted to this type and
    /// back comes out as what Translate gives for it.
    /// </summary>
    public static implicit operator LocalizedString(string term) => new(term);
}
