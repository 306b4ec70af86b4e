using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Animation;
using Engine.Hosting;

namespace Engine.Ui;

/// <summary>A long list that keeps views only for what is seen. It runs in the direction in which its scroll view scrolls.</summary>
[Requires(typeof(ScrollView))]
public sealed class RecyclingList : Component
{
    private readonly CellSpans _spans = new();
    private readonly List<ListCell> _active = [], _unused = [];
    private (int First, int Last) _range = (0, -1);
    private float _seenOffset = float.NaN;
    private Vector2 _seenSize;
    private Tween? _jump;

    [Authored] public float Spacing { get; set; }
    [Authored] public Padding Padding { get; set; }
    public IListSource? Source { get; set; }
    public ScrollView ScrollView => Require<ScrollView>();

    /// <summary>The cells in use, in the order of their items.</summary>
    public IReadOnlyList<ListCell> ActiveCells => _active;

    /// <summary>0 is the start.</summary>
    public float NormalizedPosition
    {
        get => Hidden <= 0 ? 0 : Offset / Hidden;
        set
        {
            _jump?.Kill();
            ScrollView.Stop();
            Offset = value * Hidden;
            ShowSeen();
        }
    }

    /// <summary>Items of the first and the last cell in use.</summary>
    public event Action<int, int>? VisibleRangeChanged;
    public event Action? Scrolled;
    public event Action<ListCell>? CellWillRecycle;

    private int Axis => ScrollView.Vertical ? 1 : 0;
    private RectTransform Content => ScrollView.Content ?? throw new InvalidOperationException($"The scroll view '{SceneObject.Name}' has no content for its list.");
    private float ViewSize => ScrollView.View.Rect.Size[Axis];
    private float Hidden => Math.Max(0, _spans.Total - ViewSize);

    /// <summary>How far the start has left the view.</summary>
    private float Offset
    {
        get => Axis == 1 ? Content.AnchoredPosition.Y : -Content.AnchoredPosition.X;
        set => Content.AnchoredPosition = Axis == 1 ? Content.AnchoredPosition with { Y = value } : Content.AnchoredPosition with { X = -value };
    }

    /// <summary>An unused cell of the template, or a new one.</summary>
    public ListCell TakeCell(ListCell template)
    {
        var index = _unused.FindLastIndex(c => c.Template == template && c.Exists());
        if (index < 0)
        {
            var made = EngineObject.Copy(template, Content);
            made.Template = template;
            return made;
        }
        var cell = _unused[index];
        _unused.RemoveAt(index);
        return cell;
    }

    /// <summary>Asks for everything again and shows it from a position, 0 to 1.</summary>
    public void Reload(float position = 0) => Reload(() => position * Hidden);

    /// <summary>The same, with a point of a cell at a point of the view as by <see cref="JumpTo"/>: no cell is filled that is not seen there.</summary>
    public void ReloadAt(int index, float listOffset = 0, float cellOffset = 0, bool useSpacing = true) =>
        Reload(() => _spans.Count > 0 ? FindOffset(index, listOffset, cellOffset, useSpacing) : 0);

    public void RefreshActive()
    {
        foreach (var cell in _active.ToArray())
            cell.RefreshCellView();
    }

    /// <summary>
    /// Brings a point of a cell to a point of the view; both are fractions, 0 at their starts. With
    /// <paramref name="useSpacing"/> the space behind the cell counts as part of it.
    /// </summary>
    public void JumpTo(int index, float listOffset = 0, float cellOffset = 0, bool useSpacing = true, float seconds = 0, Ease ease = Ease.Default, Action? done = null)
    {
        _jump?.Kill();
        ScrollView.Stop();
        if (_spans.Count > 0)
        {
            var target = FindOffset(index, listOffset, cellOffset, useSpacing);
            if (seconds > 0)
            {
                _jump = Tweens.To(() => Offset, v => Offset = v, target, seconds).Eased(ease).RealTime().On(this);
                if (done != null)
                    _jump.OnComplete(done);
                return;
            }
            Offset = target;
            ShowSeen();
        }
        Guard.Raise(done);
    }

    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        if (ScrollView.IsDragging)
            _jump?.Kill();
        if (Source == null || !ScrollView.Content.Exists() || Offset == _seenOffset && ScrollView.View.Rect.Size == _seenSize)
            return;
        var isScrolled = Offset != _seenOffset;
        ShowSeen();
        if (isScrolled)
            Guard.Raise(Scrolled);
    }

    private void Reload(Func<float> findOffset)
    {
        _jump?.Kill();
        ScrollView.Stop();
        while (_active.Count > 0)
            Recycle(_active.Count - 1);
        _range = (0, -1);
        if (Source == null)
            return;
        _spans.Measure(Source.GetNumberOfCells(this), i => Source.GetCellViewSize(this, i), Spacing,
            Axis == 1 ? Padding.Top : Padding.Left, Axis == 1 ? Padding.Bottom : Padding.Right);
        HoldContentAtStart();
        Content.SetSize(Axis, _spans.Total);
        Offset = findOffset();
        ShowSeen();
    }

    private float FindOffset(int index, float listOffset, float cellOffset, bool useSpacing)
    {
        index = Math.Clamp(index, 0, _spans.Count - 1);
        var size = _spans.Size(index) + (useSpacing ? Spacing : 0);
        return Math.Clamp(_spans.Start(index) + size * cellOffset - ViewSize * listOffset, 0, Hidden);
    }

    /// <summary>Takes back what has left the view and fills what has come into it.</summary>
    private void ShowSeen()
    {
        (_seenOffset, _seenSize) = (Offset, ScrollView.View.Rect.Size);
        var range = _spans.Between(Offset, Offset + ViewSize);
        if (range == _range)
            return;
        for (var i = _active.Count - 1; i >= 0; i--)
            if (_active[i].DataIndex < range.First || _active[i].DataIndex > range.Last)
                Recycle(i);
        _range = range;
        for (int item = range.First, place = 0; item <= range.Last; item++)
        {
            if (place == _active.Count || _active[place].DataIndex != item)
                Fill(item, place);
            if (place < _active.Count && _active[place].DataIndex == item)
                _active[place].CellIndex = place++;
        }
        foreach (var listener in Delegate.EnumerateInvocationList(VisibleRangeChanged))
            Guard.Tell(listener, l => l(range.First, range.Last));
    }

    private void Fill(int item, int place)
    {
        if (Source!.GetCellView(this, item, place) is not { } cell)
            return;
        cell.DataIndex = item;
        _active.Insert(place, cell);
        PlaceCell((RectTransform)cell.Transform, item);
        cell.SceneObject.SetActive(true);
    }

    /// <summary>Cells are as wide as the list and as high as the source says, or the other way round.</summary>
    private void PlaceCell(RectTransform rect, int item)
    {
        int along = Axis, across = 1 - along;
        Vector2 min = default, max = default, low = default, high = default;
        (min[along], max[along]) = (along, along);
        (min[across], max[across]) = (0, 1);
        (low[across], high[across]) = (Padding.Min[across], Padding.Min[across] - Padding.Total[across]);
        float start = _spans.Start(item), size = _spans.Size(item);
        (low[along], high[along]) = along == 1 ? (-start - size, -start) : (start, start + size);
        rect.Stretch(min, max, low, high);
    }

    private void Recycle(int place)
    {
        var cell = _active[place];
        _active.RemoveAt(place);
        if (!cell.Exists())
            return;
        Guard.Raise(CellWillRecycle, cell);
        cell.DataIndex = -1;
        cell.SceneObject.SetActive(false);
        _unused.Add(cell);
    }

    private void HoldContentAtStart()
    {
        Vector2 min = Content.AnchorMin, max = Content.AnchorMax, pivot = Content.Pivot;
        min[Axis] = max[Axis] = pivot[Axis] = Axis;
        (Content.AnchorMin, Content.AnchorMax, Content.Pivot) = (min, max, pivot);
    }
}
