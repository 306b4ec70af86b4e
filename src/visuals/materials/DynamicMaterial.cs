using Engine.Animation;
using Engine.Rendering;
using Wendamar.Framework.Core;

namespace Wendamar.Framework.Visuals.DynamicMaterial;

/// <summary>
/// Gives the element on its object a blend mode and adjusts its colours: greys it out, lightens it, turns its hue.
/// All members may be written at any time.
/// </summary>
public partial class DynamicMaterial : UpdateInEditorCore
{
    /// <summary>Otherwise the element mixes with the picture behind it as <see cref="_BlendMode"/> says.</summary>
    [Authored] public bool FastBlendModes = true;
    [Authored] public BlendModeFast.BlendMode BlendMode = BlendModeFast.BlendMode.Alpha;
    [Authored] public BlendModeFast._BlendMode _BlendMode = BlendModeFast._BlendMode.Screen;

    /// <summary>-1 is grey; above 0 the colours grow stronger.</summary>
    [Authored] public float Saturation;
    /// <summary>Follows the element, when others colour that.</summary>
    [Authored] public Color Color = Color.White;
    /// <summary>1 is half a turn of the colour wheel.</summary>
    [Authored] public float Hue;
    /// <summary>Added to each channel.</summary>
    [Authored] public float BrightnessAddictive;
    /// <summary>-1 is black, 1 is six times as bright.</summary>
    [Authored] public float BrightnessMultiply;
    /// <summary>-1 is one even grey.</summary>
    [Authored] public float Contrast;

    private readonly DynamicShaderCore _core = new();
    private IRendererWrapper? _element;
    private Color _shownColor = Color.White;
    private DynamicLook? _shownLook;
    private Material? _material;
    private Tween? _colorTween;
    private bool _isShiny;
    private float _saturationOffset, _hueOffset, _brightnessAddictiveOffset, _brightnessMultiplyOffset, _contrastOffset;

    /// <param name="offset">Animations add to the authored value and leave that alone.</param>
    public void SetSaturation(float saturation, bool offset = false) => (offset ? ref _saturationOffset : ref Saturation) = saturation;

    /// <inheritdoc cref="SetSaturation"/>
    public void SetHue(float hue, bool offset = false) => (offset ? ref _hueOffset : ref Hue) = hue;

    /// <inheritdoc cref="SetSaturation"/>
    public void SetBrightnessAddictive(float value, bool offset = false) => (offset ? ref _brightnessAddictiveOffset : ref BrightnessAddictive) = value;

    /// <inheritdoc cref="SetSaturation"/>
    public void SetBrightnessMultiply(float value, bool offset = false) => (offset ? ref _brightnessMultiplyOffset : ref BrightnessMultiply) = value;

    /// <inheritdoc cref="SetSaturation"/>
    public void SetContrast(float value, bool offset = false) => (offset ? ref _contrastOffset : ref Contrast) = value;

    public void SetColor(Color color) => Color = color;
    public void SetAlpha(float alpha) => Color = Color with { A = alpha };

    public void SetBlendMode(BlendModeFast.BlendMode mode) => (FastBlendModes, BlendMode) = (true, mode);
    public void SetBlendMode(BlendModeFast._BlendMode mode) => (FastBlendModes, _BlendMode) = (false, mode);

    /// <summary>For light sweeps, which the modes of drawing programs do not show.</summary>
    public void SetShiny(bool shiny) => _isShiny = shiny;

    /// <summary>Takes the place of a tween that is still running.</summary>
    public Tween DoColor(Color color, float duration, float delay = 0)
    {
        _colorTween?.Kill();
        return _colorTween = Tweens.To(() => Color, SetColor, color, duration).Delay(delay).On(this);
    }

    public Tween DoAlpha(float alpha, float duration, float delay = 0) => DoColor(Color with { A = alpha }, duration, delay);

    /// <summary>The material that the element has now; null while it looks as usual.</summary>
    public Material? GetMaterial()
    {
        if (IsActiveAndEnabled)
            OnUpdate();
        return _material;
    }

    protected virtual IRendererWrapper CreateRendererWrapper() => new RendererWrapper(SceneObject);

    protected override void OnUpdate()
    {
        _element ??= CreateRendererWrapper();
        UpdateColor(_element);
        var look = new DynamicLook(BlendMode, FastBlendModes ? null : _BlendMode, Saturation + _saturationOffset, Hue + _hueOffset, Contrast + _contrastOffset,
            BrightnessAddictive + _brightnessAddictiveOffset, BrightnessMultiply + _brightnessMultiplyOffset, _isShiny);
        if (look != _shownLook)
            _material = _core.GetMaterial(look);
        _shownLook = look;
        if (_element.GetMaterial() != _material)
            _element.SetMaterial(_material);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        OnUpdate();
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        if (_element == null)
            return;
        _element.SetMaterialDefault();
        _shownColor = _element.GetColor();
        _element = null;
    }

    /// <summary>Whichever of the two was changed since the last time counts: the element's colour or that of this component.</summary>
    private void UpdateColor(IRendererWrapper element)
    {
        if (element.GetColor() is var seen && seen != _shownColor)
            Color = seen;
        else if (Color != _shownColor)
            element.SetColor(Color);
        _shownColor = Color;
    }
}
