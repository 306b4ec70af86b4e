using Engine.Ui;

namespace Tavu.I2Utils.UniversalTranslation;

/// <summary>A piece of translated text on its way from the rules to the interface: term, parameters, colour and rank.</summary>
public struct I2UniversalTranslation(string term, int priority = 0, ILocalizeParam[]? localizeParams = null)
    : IIntPriorityItem<I2UniversalTranslation>
{
    [Authored, Term] public string Term = term;
    [Authored] public bool ChangeColor;
    /// <summary>Used only with <see cref="ChangeColor"/>.</summary>
    [Authored] public Color TextColor = Color.White;
    /// <summary>Lower ones come first.</summary>
    [Authored] public int Priority = priority;
    public ILocalizeParam[]? LocalizeParams = localizeParams;

    public readonly int ItemPriority => Priority;
    public readonly int CompareTo(I2UniversalTranslation other) => Priority.CompareTo(other.Priority);
    public readonly int CompareTo(object? obj) => obj is I2UniversalTranslation other ? CompareTo(other) : 0;
}
