using System;
using Engine.Animation;

namespace Engine.Ui;

/// <summary>Tells a recycling list what it shows.</summary>
public interface IListSource
{
    int GetNumberOfCells(RecyclingList list);
    float GetCellViewSize(RecyclingList list, int index);
    ListCell GetCellView(RecyclingList list, int index, int cellIndex);
}

public class ListCell : Component
{
    public int DataIndex { get; internal set; }
    public int CellIndex { get; internal set; }
    public virtual void RefreshCellView() { }
}

/// <summary>A long list that keeps views only for what is seen.</summary>
public sealed class RecyclingList : Component
{
    [Authored] public float Spacing { get; set; }
    [Authored] public Padding Padding { get; set; }
    public IListSource? Source { get; set; }
    public ScrollView ScrollView => throw new System.NotImplementedException();
    /// <summary>0 is the start.</summary>
    public float NormalizedPosition { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public System.Collections.Generic.IReadOnlyList<ListCell> ActiveCells => throw new System.NotImplementedException();
    public event Action<int, int>? VisibleRangeChanged { add => throw new System.NotImplementedException(); remove => throw new System.NotImplementedException(); }
    public event Action? Scrolled { add => throw new System.NotImplementedException(); remove => throw new System.NotImplementedException(); }
    public event Action<ListCell>? CellWillRecycle { add => throw new System.NotImplementedException(); remove => throw new System.NotImplementedException(); }
    public ListCell TakeCell(ListCell template) => throw new System.NotImplementedException();
    public void Reload(float position = 0) => throw new System.NotImplementedException();
    public void RefreshActive() => throw new System.NotImplementedException();
    /// <summary>Offsets are fractions of the list and of the cell.</summary>
    public void JumpTo(int index, float listOffset = 0, float cellOffset = 0, bool useSpacing = true, float seconds = 0, Ease ease = Ease.Default, Action? done = null) => throw new System.NotImplementedException();
}
