using System;
using System.Collections.Generic;

namespace Engine.Ui;

/// <summary>A card of a strip; it shows other items as the strip moves.</summary>
public abstract class StripCell<T> : Component
{
    public int Index { get; internal set; } = -1;
    public abstract void UpdateContent(T item);
    /// <summary>0 to 1 across the view.</summary>
    public abstract void UpdatePosition(float position);
}

/// <summary>A row of cards around the chosen one. The cards place themselves by the position they are told; a <see cref="Scroller"/> moves it.</summary>
public abstract class CardStrip<T> : Component
{
    private readonly List<StripCell<T>> _cells = [];
    private IReadOnlyList<T> _items = [];
    private float _position;
    private bool _isInitialized;

    /// <summary>Distance between two cards as a share of the view.</summary>
    [Authored] public float CellInterval { get; set; } = 0.25f;
    /// <summary>Where the chosen card stands, 0 to 1.</summary>
    [Authored] public float ScrollOffset { get; set; } = 0.5f;
    /// <summary>The parent of all cards; the own object when none is named.</summary>
    [Authored] public Transform? CellContainer { get; set; }

    protected abstract SceneObject CellTemplate { get; }
    protected IReadOnlyList<T> Items => _items;

    public void UpdateContents(IReadOnlyList<T> items)
    {
        EnsureInitialized();
        _items = items;
        foreach (var cell in _cells)
            cell.Index = -1;
        UpdatePosition(_position);
    }

    /// <summary>Counted in cards: 1.5 is halfway between the second and the third.</summary>
    public void UpdatePosition(float position)
    {
        EnsureInitialized();
        _position = position;
        // A card is seen while its middle stands inside the view.
        var first = (int)MathF.Ceiling(position - ScrollOffset / CellInterval);
        var count = (int)MathF.Floor(1 / CellInterval) + 1;
        while (_cells.Count < count)
            _cells.Add(MakeCell());
        for (var i = first; i < first + _cells.Count; i++)
            Show(_cells[(i % _cells.Count + _cells.Count) % _cells.Count], i, ScrollOffset + (i - position) * CellInterval);
    }

    /// <summary>Called once, before the first content is shown.</summary>
    protected virtual void Initialize() { }

    private void EnsureInitialized()
    {
        if (_isInitialized)
            return;
        _isInitialized = true;
        if (Get<Scroller>() is { } scroller)
            scroller.CardShare = CellInterval;
        Initialize();
    }

    private StripCell<T> MakeCell()
    {
        var cell = EngineObject.Copy(CellTemplate, CellContainer.OrNull() ?? Transform);
        cell.SetActive(false);
        return cell.Require<StripCell<T>>();
    }

    private void Show(StripCell<T> cell, int index, float place)
    {
        var isSeen = index >= 0 && index < Items.Count && place <= 1;
        cell.SceneObject.SetActive(isSeen);
        if (!isSeen)
            return;
        if (cell.Index != index)
        {
            cell.Index = index;
            cell.UpdateContent(Items[index]);
        }
        cell.UpdatePosition(place);
    }
}
