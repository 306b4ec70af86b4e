using Engine.Ui;

namespace Tavu.I2Utils;

/// <summary>An authored text: a term, or plain words that are the same in every language.</summary>
public sealed class LocalizableString
{
    [Authored] private bool _isTerm;
    [Authored] private string _term = "";
    [Authored] private string _stringValue = "";

    public string GetTranslation() => _isTerm ? I2TermSelector.Translate(_term) : _stringValue;
    public override string ToString() => GetTranslation();

    public void ApplyTo(Text text, LocalizedText localize)
    {
        localize.IsEnabled = _isTerm;
        if (_isTerm)
            localize.Term = _term;
        else
            text.Value = _stringValue;
    }

    public void ApplyTo(LocalizableTarget target) => ApplyTo(target.TargetTextField!, target.TargetLocalize!);
}

/// <summary>A text of the interface that takes localizable strings.</summary>
public sealed class LocalizableTarget
{
    [Authored] private LocalizedText? _targetLocalize;

    public LocalizedText? TargetLocalize { get => _targetLocalize; set => _targetLocalize = value; }
    public Text? TargetTextField => _targetLocalize.OrNull()?.Get<Text>();

    /// <summary>Null empties the text.</summary>
    public void ApplyLocalizableString(LocalizableString? text)
    {
        if (text != null)
        {
            text.ApplyTo(this);
            return;
        }
        TargetLocalize!.IsEnabled = false;
        TargetTextField!.Value = "";
    }
}

/// <summary>An authored text with a colour of its own.</summary>
public sealed class I2ColoredLocalizedString
{
    [Authored] public LocalizedString LocalizedString;
    [Authored] public Color Color;
}
