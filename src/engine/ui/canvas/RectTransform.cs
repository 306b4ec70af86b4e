using System.Numerics;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>A transform with a rectangle that is anchored in that of its parent.</summary>
public sealed class RectTransform : Transform
{
    private static readonly Vector2 Middle = new(0.5f);

    private Vector2 _anchorMin = Middle, _anchorMax = Middle, _pivot = Middle, _sizeDelta = new(100, 100), _anchored, _size = new(100, 100);
    /// <summary>The local position that followed from the anchors; another one was set by hand since.</summary>
    private Vector2 _placedAt;
    /// <summary>The rectangle in which everything below has its place.</summary>
    private Rect _rectBelow = new(-50, -50, 100, 100);

    /// <summary>0 to 1 across the parent's rectangle.</summary>
    [Authored] public Vector2 AnchorMin { get => _anchorMin; set => Change(ref _anchorMin, value); }
    [Authored] public Vector2 AnchorMax { get => _anchorMax; set => Change(ref _anchorMax, value); }
    /// <summary>0 to 1 across the own rectangle.</summary>
    [Authored] public Vector2 Pivot { get => _pivot; set => Change(ref _pivot, value); }
    /// <summary>How much larger it is than the area between its anchors.</summary>
    [Authored] public Vector2 SizeDelta { get => _sizeDelta; set => Change(ref _sizeDelta, value); }

    /// <summary>From the same place between the anchors to the pivot.</summary>
    [Authored]
    public Vector2 AnchoredPosition
    {
        get
        {
            NoticeMove();
            return _anchored;
        }
        set => Change(ref _anchored, value);
    }

    public Vector3 AnchoredPosition3D
    {
        get => new(AnchoredPosition, LocalPosition.Z);
        set
        {
            LocalPosition = LocalPosition with { Z = value.Z };
            AnchoredPosition = new Vector2(value.X, value.Y);
        }
    }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - _sizeDelta * _pivot;
        set
        {
            var step = value - OffsetMin;
            _sizeDelta -= step;
            AnchoredPosition += step * (Vector2.One - _pivot);
        }
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + _sizeDelta * (Vector2.One - _pivot);
        set
        {
            var step = value - OffsetMax;
            _sizeDelta += step;
            AnchoredPosition += step * _pivot;
        }
    }

    /// <summary>In its own space, relative to the pivot.</summary>
    public Rect Rect => new(-_pivot * _size, _size);

    internal Graphic? Graphic { get; set; }
    internal Canvas? Canvas { get; set; }
    internal CanvasGroup? CanvasGroup { get; set; }
    internal CanvasRaycaster? Raycaster { get; set; }
    internal RectMask? Mask { get; set; }
    /// <summary>Drawn at this place, over what lies behind it on the canvas.</summary>
    internal Renderer? Drawn { get; set; }
    internal LayoutGroup? Group { get; set; }
    internal LayoutElement? LayoutElement { get; set; }
    internal ContentFit? Fit { get; set; }
    internal bool IsLaidOut => Group != null || Fit != null;
    /// <summary>A layout here or below has something to do.</summary>
    internal bool LayoutChanged { get; set; }
    /// <summary>Waits for its <c>WhenRectChanged</c>.</summary>
    internal bool IsResizeNoted { get; set; }
    internal Vector2 ReportedSize { get; set; }

    /// <summary>It is drawn moved or in another size, with all below, while place and hits stay: a pressed button.</summary>
    internal bool IsShownApart { get; private set; }
    internal Matrix4x4 ShownApart { get; private set; }

    private Rect ParentRect => Parent is RectTransform parent ? parent.Rect : default;

    /// <summary>Covers the parent's rectangle from now on.</summary>
    public void Fill() => Stretch(Vector2.Zero, Vector2.One, Vector2.Zero, Vector2.Zero);

    /// <summary>Anchors and the distances of the corners from them, in one step.</summary>
    internal void Stretch(Vector2 anchorMin, Vector2 anchorMax, Vector2 offsetMin, Vector2 offsetMax)
    {
        NoticeMove();
        (_anchorMin, _anchorMax, _sizeDelta) = (anchorMin, anchorMax, offsetMax - offsetMin);
        _anchored = offsetMin + _sizeDelta * _pivot;
        Place();
    }

    /// <summary>Where the pointer's ray meets the plane of the rectangle.</summary>
    public Vector2 ScreenToLocal(Vector2 screenPoint)
    {
        var camera = GetAbove<Canvas>(inactive: true)?.RootCanvas.Camera;
        return camera == null ? default : HitTest.OnPlane(this, camera.ScreenRay(screenPoint)) ?? default;
    }

    internal void ShowApart(Vector2 offset, float scale)
    {
        if (offset == default && scale == 1 && !IsShownApart)
            return;
        IsShownApart = offset != default || scale != 1;
        var middle = Rect.Center;
        ShownApart = Matrix4x4.CreateScale(scale, scale, 1, new Vector3(middle, 0)) * Matrix4x4.CreateTranslation(new Vector3(offset, 0));
        MarkMoved();
    }

    internal void SetSize(int axis, float size)
    {
        var delta = _sizeDelta;
        delta[axis] = size - ParentRect.Size[axis] * (_anchorMax[axis] - _anchorMin[axis]);
        SizeDelta = delta;
    }

    /// <summary>Stands at a distance from the lower left corner of its parent, until that is laid out again fixed to the upper left one.</summary>
    internal void PlaceInParent(int axis, float from, float size)
    {
        NoticeMove();
        _anchorMin[axis] = _anchorMax[axis] = axis;
        _sizeDelta[axis] = size;
        _anchored[axis] = from + size * _pivot[axis] - axis * ParentRect.Size[axis];
        Place();
    }

    private protected override void WhenPutUnderParent(bool keptWorld)
    {
        base.WhenPutUnderParent(keptWorld);
        if (keptWorld)
            _anchored = new Vector2(LocalPosition.X, LocalPosition.Y) - AnchorPoint(ParentRect);
        Place();
    }

    private protected override void WhenChildrenChanged()
    {
        base.WhenChildrenChanged();
        CanvasModule.Current.MarkOrder(this);
        if (IsLaidOut)
            Layouts.Mark(this);
    }

    private void Change(ref Vector2 field, Vector2 value)
    {
        NoticeMove();
        if (field == value)
            return;
        field = value;
        Place();
    }

    private void NoticeMove()
    {
        var position = new Vector2(LocalPosition.X, LocalPosition.Y);
        if (position == _placedAt)
            return;
        var step = position - _placedAt;
        _placedAt = position;
        // A share of nothing is no number; it must not stay for ever.
        if (float.IsFinite(step.X) && float.IsFinite(step.Y))
            _anchored += step;
    }

    /// <summary>Brings place and size up to date, and those of all below that depend on them.</summary>
    private void Place()
    {
        var parent = ParentRect;
        _placedAt = AnchorPoint(parent) + _anchored;
        LocalPosition = new Vector3(_placedAt, LocalPosition.Z);
        _size = parent.Size * (_anchorMax - _anchorMin) + _sizeDelta;
        var before = _rectBelow;
        if (Rect == before)
            return;
        _rectBelow = Rect;
        if (_size != before.Size)
            CanvasModule.Current.NoteResize(this);
        for (var i = 0; i < ChildCount; i++)
            if (Child(i) is RectTransform child)
            {
                child.NoticeMove();
                child.Place();
            }
    }

    private Vector2 AnchorPoint(Rect parent) => parent.Min + parent.Size * (_anchorMin + (_anchorMax - _anchorMin) * _pivot);
}
