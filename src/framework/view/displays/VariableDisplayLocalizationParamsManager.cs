using Engine.Ui;
using Tavu.View.Behaviour;

namespace Tavu.DataStructures.Variables.View.Localized;

/// <summary>Fills the placeholders of a translated text with the values of variables, whenever they change.</summary>
public sealed class VariableDisplayLocalizationParamsManager : AViewBehaviour, IParameterProvider
{
    [Authored] private List<ParamValue> paramValues = [];

    public string? GetParameterValue(string name)
    {
        foreach (var parameter in paramValues)
            if (parameter.Name == name)
                return parameter.FormattedValue;
        return null;
    }

    protected override void OnShow()
    {
        base.OnShow();
        foreach (var parameter in paramValues)
            if (parameter.Variable.Exists())
                parameter.Variable.OnChanged += OnVariableValueChanged;
        ApplyToLocalizeComponent();
    }

    protected override void OnHide()
    {
        base.OnHide();
        foreach (var parameter in paramValues)
            if (parameter.Variable.Exists())
                parameter.Variable.OnChanged -= OnVariableValueChanged;
    }

    private void OnVariableValueChanged(AVariable variable) => ApplyToLocalizeComponent();
    private void ApplyToLocalizeComponent() => Get<LocalizedText>()?.Localize();
}

public struct ParamValue
{
    /// <summary>The placeholder in the translated text.</summary>
    [Authored] private string name;
    [Authored] private AVariable variable;

    /// <summary>As for numbers: "0.0". Empty for the variable's own form.</summary>
    [Authored] private string? formatString;

    public readonly string Name => name;
    public readonly AVariable Variable => variable;
    public readonly string? FormattedValue => string.IsNullOrEmpty(formatString) ? variable.ToString() : variable.ToString(formatString);
}
