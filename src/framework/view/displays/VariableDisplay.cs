using Engine.Ui;
using Tavu.View.Behaviour;

namespace Tavu.DataStructures.Variables.View;

/// <summary>Shows the value of a variable in a text, whenever it changes.</summary>
public sealed class VariableDisplay : AViewBehaviour
{
    [Authored] private Text TextField = null!;

    /// <summary>Puts the prefix and the suffix around the value.</summary>
    [Authored] private bool UseTextAdditions;
    [Authored] private string Prefix = "";
    [Authored] private string Suffix = "";
    [Authored] private AVariable PropertyToDisplay = null!;

    /// <summary>As for numbers: "0.0". Empty for the variable's own form.</summary>
    [Authored] private string FormatString = "";

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        PropertyToDisplay.OnChanged += UpdateValue;
        UpdateValue(PropertyToDisplay);
    }

    protected override void WhenDisabled()
    {
        PropertyToDisplay.OnChanged -= UpdateValue;
        base.WhenDisabled();
    }

    private void UpdateValue(AVariable variable)
    {
        var text = FormatString == "" ? variable.ToString() : variable.ToString(FormatString);
        TextField.Value = UseTextAdditions ? Prefix + text + Suffix : text!;
    }
}
