/*
 * Toggles that restyle an image or a text in place, with plain values or with style presets. The
 * base class finds the graphic and settles whether it is enabled for the current side, then calls
 * ApplyLook, where each subclass writes the sprite or colour. Those writes are guarded by the
 * Change flags, so one left false leaves that property to whoever else sets it.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.Presets;

namespace Tavu.StateControls.Toggle;

/// <summary>Gives the element on its own object one of two looks.</summary>
public abstract class AToggleGraphic<T> : AToggleableBehaviour where T : Graphic
{
    [Authored] public bool VisibleOnState = true;
    [Authored] public bool VisibleOffState = true;

    private T? _graphic;

    protected abstract void ApplyLook(T graphic);

    protected override void UpdateState()
    {
        // The graphic is looked up on the first write and then kept. While none is found, each
        // write looks again and changes nothing.
        _graphic ??= Get<T>();
        if (_graphic == null)
            return;
        // Visibility is settled before the look. With VisibleOffState false, writing false
        // disables the graphic and skips ApplyLook, so it keeps the sprite and colour it had.
        _graphic.IsEnabled = State ? VisibleOnState : VisibleOffState;
        if (_graphic.IsEnabled)
            ApplyLook(_graphic);
    }
}

[Requires(typeof(Image))]
public class ToggleImage : AToggleGraphic<Image>
{
    [Authored] public bool ChangeSprite;
    [Authored] public Sprite? OnSprite;
    [Authored] public Sprite? OffSprite;
    [Authored] public bool ChangeColor;
    [Authored] public Color OnStateColor = Color.White;
    [Authored] public Color OffStateColor = new(0.5f, 0.5f, 0.5f);

    protected override void ApplyLook(Image graphic)
    {
        // The chosen side is assigned even when its sprite is null.
        if (ChangeSprite)
            graphic.Sprite = State ? OnSprite : OffSprite;
        if (ChangeColor)
            graphic.Color = State ? OnStateColor : OffStateColor;
    }
}

[Requires(typeof(Image))]
public class ToggleImageStyle : AToggleGraphic<Image>
{
    [Authored] public bool ChangeSprite;
    [Authored] public SpriteStylePreset? OnSprite;
    [Authored] public SpriteStylePreset? OffSprite;
    [Authored] public bool ChangeColor;
    [Authored] public ColorStylePreset? OnColor;
    [Authored] public ColorStylePreset? OffColor;

    protected override void ApplyLook(Image graphic)
    {
        if (ChangeSprite)
            graphic.ApplyStyle(State ? OnSprite : OffSprite);
        if (ChangeColor)
            graphic.ApplyStyle(State ? OnColor : OffColor);
    }
}

[Requires(typeof(Text))]
public class ToggleText : AToggleGraphic<Text>
{
    [Authored] public bool ChangeColor;
    [Authored] public Color OnStateColor = Color.White;
    [Authored] public Color OffStateColor = new(0.5f, 0.5f, 0.5f);

    protected override void ApplyLook(Text graphic)
    {
        if (ChangeColor)
            graphic.Color = State ? OnStateColor : OffStateColor;
    }
}

[Requires(typeof(Text))]
public class ToggleTextStyle : AToggleGraphic<Text>
{
    [Authored] public bool ChangeColor;
    [Authored] public ColorStylePreset? OnColor;
    [Authored] public ColorStylePreset? OffColor;

    protected override void ApplyLook(Text graphic)
    {
        if (ChangeColor)
            graphic.ApplyStyle(State ? OnColor : OffColor);
    }
}
