using Engine.Ui;

namespace Tavu.I2Utils.UniversalTranslation;

/// <summary>Shows one universal translation on one text.</summary>
public sealed class I2UniversalTranslationBehaviour : Component
{
    [Authored] public Text Text = null!;
    [Authored] public LocalizedText Localize = null!;
    [Authored] private I2UniversalParamProvider? _paramProvider;
    private Color? _defaultColor;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        RememberColor();
    }

    public void SetTranslation(I2UniversalTranslation translation)
    {
        // In a window that is still closed this comes before the creation.
        var defaultColor = RememberColor();
        Text.Color = translation.ChangeColor ? translation.TextColor : defaultColor;
        // Setting the term translates at once, so the parameters must stand before.
        SetParams(translation.LocalizeParams);
        Localize.Term = translation.Term ?? "";
        if (Localize.Term == "")
            Text.Value = "";
    }

    public void SetParams(ILocalizeParam[]? localizeParams)
    {
        if (localizeParams is { Length: > 0 })
        {
            _paramProvider ??= Localize.GetOrAdd<I2UniversalParamProvider>();
            _paramProvider.Params = localizeParams;
        }
        else if (_paramProvider != null)
            _paramProvider.Params = null;
    }

    private Color RememberColor() => _defaultColor ??= Text.Color;
}
