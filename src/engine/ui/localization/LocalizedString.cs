namespace Engine.Ui;

/// <summary>A term that reads as its translation in the current language.</summary>
public readonly record struct LocalizedString([property: Term] string Term)
{
    public override string ToString() => Localization.Translate(Term);
    public static implicit operator string(LocalizedString s) => s.ToString();
    public static implicit operator LocalizedString(string term) => new(term);
}
