using Engine.Ui;

namespace Tavu.I2Utils.UniversalTranslation;

/// <summary>Shows one universal translation on one text.</summary>
public sealed class I2UniversalTranslationBehaviour : Component
{
    [Authored] public Text Text = null!;
    [Authored] public LocalizedText Localize = null!;
    [Authored] private I2UniversalParamProvider? _paramProvider;
    private Color? _authoredColor;

    // A window that is still closed may get its texts before it is created.
    private Color DefaultColor => _authoredColor ??= Text.Color;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _ = DefaultColor;
    }

    public void SetTranslation(I2UniversalTranslation translation)
    {
        var defaultColor = DefaultColor;
        Text.Color = translation.ChangeColor ? translation.TextColor : defaultColor;
        // Setting the term translates at once, so the parameters must stand before.
        SetParams(translation.LocalizeParams);
        Localize.Term = translation.Term;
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
}
