using System;
using System.Collections.Generic;

namespace Engine.Ui;

public abstract class StripCell<T> : Component
{
    public int Index { get; internal set; }
    public abstract void UpdateContent(T item);
    /// <summary>0 to 1 across the view.</summary>
    public abstract void UpdatePosition(float position);
}

/// <summary>A row of cards around the one in the middle; used with a scroller.</summary>
public abstract class CardStrip<T> : Component
{
    protected abstract SceneObject CellTemplate { get; }
    protected virtual void Initialize() { }
    /// <summary>Distance between two cards as a share of the view.</summary>
    [Authored] public float CellInterval { get; set; } = 0.25f;
    /// <summary>Where the chosen card stands, 0 to 1.</summary>
    [Authored] public float ScrollOffset { get; set; } = 0.5f;
    protected IReadOnlyList<T> Items => throw new System.NotImplementedException();
    public void UpdateContents(IReadOnlyList<T> items) => throw new System.NotImplementedException();
    public void UpdatePosition(float position) => throw new System.NotImplementedException();
}

/// <summary>Drags and snaps a position counted in cards.</summary>
public sealed class Scroller : Component
{
    public float Position { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public int TotalCount { get; set; }
    public event Action<float>? PositionChanged { add => throw new System.NotImplementedException(); remove => throw new System.NotImplementedException(); }
    public event Action<int>? SelectionChanged { add => throw new System.NotImplementedException(); remove => throw new System.NotImplementedException(); }
    public void ScrollTo(int index, float seconds = 0.3f) => throw new System.NotImplementedException();
}
