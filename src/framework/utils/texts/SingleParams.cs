using Engine.Ui;

namespace Tavu.I2Utils;

/// <summary>Gives the translated text beside it one number, whatever its placeholder is called.</summary>
public sealed class I2SingleIntParam : Component, IParameterProvider
{
    [Authored] private int _value;

    public int Value
    {
        get => _value;
        set
        {
            _value = value;
            Get<LocalizedText>()?.Localize();
        }
    }

    public string GetParameterValue(string name) => _value.ToString();
}

/// <summary>Gives the translated text beside it one text.</summary>
public sealed class I2SingleStringParam : Component, IParameterProvider
{
    [Authored] private string _value = "";
    /// <summary>Answers only to its own <see cref="ParamName"/>.</summary>
    [Authored] public bool CheckParamName;
    [Authored] public string ParamName = "";

    public string Value
    {
        get => _value;
        set
        {
            _value = value;
            Get<LocalizedText>()?.Localize();
        }
    }

    public string? GetParameterValue(string name) => CheckParamName && name != ParamName ? null : _value;
}
