using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine.Ui;

/// <summary>A component that changes how everything below it is drawn.</summary>
[Requires(typeof(RectTransform))]
public abstract class CanvasPart : Component
{
    private protected abstract void Register(RectTransform rect, bool on);

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Register((RectTransform)Transform, true);
        CanvasModule.Current.MarkOrder(Transform);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        Register((RectTransform)Transform, false);
        CanvasModule.Current.MarkOrder(Transform);
    }
}

/// <summary>Fades and locks everything below it.</summary>
public sealed class CanvasGroup : CanvasPart
{
    private float _alpha = 1;

    [Authored]
    public float Alpha
    {
        get => _alpha;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (_alpha == value)
                return;
            _alpha = value;
            if (IsActiveAndEnabled)
                CanvasModule.Current.MarkOrder(Transform);
        }
    }

    /// <summary>Off: controls below catch clicks, but ignore them.</summary>
    [Authored] public bool Interactable { get; set; } = true;
    /// <summary>Off: the pointer passes through everything below.</summary>
    [Authored] public bool BlocksPointer { get; set; } = true;

    private protected override void Register(RectTransform rect, bool on) => rect.CanvasGroup = on ? this : null;
}

/// <summary>Clips everything below it to its rectangle.</summary>
public sealed class RectMask : CanvasPart
{
    private protected override void Register(RectTransform rect, bool on) => rect.Mask = on ? this : null;
}

/// <summary>Switched off, nothing on its object or below is hit.</summary>
[Requires(typeof(RectTransform))]
public sealed class CanvasRaycaster : Component
{
    /// <summary>What is hit at a screen point on the own object and below, front first.</summary>
    public void HitAll(Vector2 screenPoint, List<Graphic> into)
    {
        into.Clear();
        if (!IsActiveAndEnabled)
            return;
        Pointers.HitAll(screenPoint, into);
        into.RemoveAll(hit => !hit.Transform.IsBelow(Transform));
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        ((RectTransform)Transform).Raycaster = this;
    }
}
