using Engine.Ui;

namespace Tavu.I2Utils.UniversalTranslation;

/// <summary>Answers the placeholders of the translated text on its object from a list. Of two parameters with one name the first counts.</summary>
public sealed class I2UniversalParamProvider : Component, IParameterProvider
{
    public ILocalizeParam[]? Params;

    public string? GetParameterValue(string name)
    {
        foreach (var param in Params ?? [])
            if (param.ParamName == name)
                return param.GetParamValue();
        return null;
    }

    public void OnLocalize() => Get<LocalizedText>()?.Localize();
}
