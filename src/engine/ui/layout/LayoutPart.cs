using System.Collections.Generic;

namespace Engine.Ui;

/// <summary>A component that takes part in layouts: it tells them whenever it changes.</summary>
[Requires(typeof(RectTransform))]
public abstract class LayoutPart : Component
{
    private protected abstract void Register(RectTransform rect, bool on);

    private protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Layouts.Mark(this);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Register((RectTransform)Transform, true);
        Layouts.Mark(this);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        Register((RectTransform)Transform, false);
        Layouts.Mark(this);
    }
}

/// <summary>Overrides what its element asks of a layout; a negative value leaves that to the content.</summary>
public sealed class LayoutElement : LayoutPart
{
    private float _minWidth = -1, _minHeight = -1, _preferredWidth = -1, _preferredHeight = -1, _flexibleWidth = -1, _flexibleHeight = -1;
    private bool _ignore;

    [Authored] public float MinWidth { get => _minWidth; set => Change(ref _minWidth, value); }
    [Authored] public float MinHeight { get => _minHeight; set => Change(ref _minHeight, value); }
    [Authored] public float PreferredWidth { get => _preferredWidth; set => Change(ref _preferredWidth, value); }
    [Authored] public float PreferredHeight { get => _preferredHeight; set => Change(ref _preferredHeight, value); }
    /// <summary>Its share of the room that is left over.</summary>
    [Authored] public float FlexibleWidth { get => _flexibleWidth; set => Change(ref _flexibleWidth, value); }
    [Authored] public float FlexibleHeight { get => _flexibleHeight; set => Change(ref _flexibleHeight, value); }
    /// <summary>The layout above leaves the element alone.</summary>
    [Authored] public bool Ignore { get => _ignore; set => Change(ref _ignore, value); }

    private protected override void Register(RectTransform rect, bool on) => rect.LayoutElement = on ? this : null;
}

/// <summary>Sizes its rectangle to what its content prefers.</summary>
public sealed class ContentFit : LayoutPart
{
    private bool _horizontal, _vertical;

    [Authored] public bool Horizontal { get => _horizontal; set => Change(ref _horizontal, value); }
    [Authored] public bool Vertical { get => _vertical; set => Change(ref _vertical, value); }

    internal bool Fits(int axis) => axis == 0 ? Horizontal : Vertical;

    private protected override void Register(RectTransform rect, bool on) => rect.Fit = on ? this : null;
}
