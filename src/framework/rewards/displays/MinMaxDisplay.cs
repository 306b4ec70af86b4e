/*
 * Fills texts with a single amount or a range and switches the parts that belong to either.
 * Callers use the two UpdateDisplay overloads; the one with bounds hands equal bounds to the
 * single one, and whatever is shown ends in Write, which formats the numbers and translates the
 * terms. A single amount goes to the exact text if there is one, otherwise to the two range texts.
 * The sealed classes fix the number type and its test for one.
 */
using Engine.Ui;
using Tavu.Currency;
using Tavu.StateControls.Toggle;

namespace Tavu.Rewards;

/// <summary>
/// Writes an amount, or the two bounds of one, into texts. Formats take the lower bound {0}, the upper one {1} and the
/// translations of the terms {2} to {4}.
/// </summary>
public abstract class MinMaxDisplay<T> where T : struct
{
    [Authored] private Text? _firstText;
    [Authored] private string _firstFormat = "{2} {0}";
    [Authored] private Text? _secondText;
    [Authored] private string _secondFormat = "{3} {1}";

    /// <summary>For a single amount. Without it the other two show that.</summary>
    [Authored] private Text? _exactAmountText;
    [Authored] private string _exactAmountFormat = "{0} x";

    [Authored] private bool _useThousandsSeparator = true;
    [Authored] private bool _hideWhenAmountIsOne;
    /// <summary>Shows and hides everything.</summary>
    [Authored] private AToggleableBehaviour? _displayToggle;
    /// <summary>On for a single amount.</summary>
    [Authored] private AToggleableBehaviour? _exactAmountToggle;

    /// <summary>
    /// The three terms reach each format as {2}, {3} and {4}, in this order; an empty one becomes
    /// an empty string without a lookup.
    /// </summary>
    [Authored, Term] private string _term2 = "";
    [Authored, Term] private string _term3 = "";
    [Authored, Term] private string _term4 = "";

    public void SetVisibility(bool isVisible) => Toggle(_displayToggle, isVisible);

    public void UpdateDisplay(T min, T max)
    {
        // Bounds of 5 and 5 count as the amount 5, and bounds of 1 and 1 can therefore be hidden
        // too.
        if (EqualityComparer<T>.Default.Equals(min, max))
        {
            UpdateDisplay(min);
            return;
        }
        SetVisibility(true);
        Toggle(_exactAmountToggle, false);
        UpdateFirstAndSecondText(min, max);
    }

    public void UpdateDisplay(T value)
    {
        var isHidden = _hideWhenAmountIsOne && IsEqualToOne(value);
        SetVisibility(!isHidden);
        // Leaving here keeps the texts and the exact toggle as they last were.
        if (isHidden)
            return;
        Toggle(_exactAmountToggle, true);
        if (_exactAmountText.Exists())
            Write(_exactAmountText, _exactAmountFormat, value, value);
        else
            UpdateFirstAndSecondText(value, value);
    }

    /// <summary>
    /// T is only known to be a struct, so comparing with 1 is left to the subclasses.
    /// </summary>
    protected abstract bool IsEqualToOne(T value);

    private void UpdateFirstAndSecondText(T min, T max)
    {
        Write(_firstText, _firstFormat, min, max);
        Write(_secondText, _secondFormat, min, max);
    }

    private void Write(Text? text, string format, T min, T max)
    {
        if (!text.Exists())
            return;
        text.SceneObject.SetActive(true);
        // With bounds 2 and 5, "{3} {1}" gives the translation of _term3, a space and 5.
        text.Value = string.Format(format, GetFormattedValue(min), GetFormattedValue(max), Translate(_term2), Translate(_term3), Translate(_term4));
    }

    private string GetFormattedValue(T value) => GenericCurrencyUtility.FormatNumber(value, _useThousandsSeparator).InLanguage();
    private static string Translate(string term) => term.Length > 0 ? Localization.Translate(term) : "";

    private static void Toggle(AToggleableBehaviour? toggle, bool state)
    {
        if (toggle.Exists())
            toggle.State = state;
    }
}

public sealed class FloatMinMaxDisplay : MinMaxDisplay<float>
{
    protected override bool IsEqualToOne(float value) => value == 1;
}

public sealed class DoubleMinMaxDisplay : MinMaxDisplay<double>
{
    protected override bool IsEqualToOne(double value) => value == 1;
}
