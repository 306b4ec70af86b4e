using System;
using System.Collections.Generic;

namespace Engine.Ui;

/// <summary>Where the cells of a list begin and end, counted from its start.</summary>
internal sealed class CellSpans
{
    private readonly List<float> _starts = [];
    private float _spacing, _endPadding;

    public int Count => _starts.Count == 0 ? 0 : _starts.Count - 1;
    public float Total { get; private set; }

    public void Measure(int count, Func<int, float> sizeOf, float spacing, float startPadding, float endPadding)
    {
        (_spacing, _endPadding) = (spacing, endPadding);
        _starts.Clear();
        var start = startPadding;
        for (var i = 0; i < count; i++)
        {
            _starts.Add(start);
            start += sizeOf(i) + spacing;
        }
        _starts.Add(start);
        Total = count == 0 ? startPadding + endPadding : start - _spacing + _endPadding;
    }

    public float Start(int index) => _starts[index];
    public float Size(int index) => _starts[index + 1] - _starts[index] - _spacing;

    /// <summary>The first and last cell that lie between two places; the last comes before the first when there is none.</summary>
    public (int First, int Last) Between(float from, float to)
    {
        if (Count == 0)
            return (0, -1);
        return (IndexAt(from), IndexAt(to));
    }

    private int IndexAt(float place)
    {
        var index = _starts.BinarySearch(place);
        return Math.Clamp(index < 0 ? ~index - 1 : index, 0, Count - 1);
    }
}
