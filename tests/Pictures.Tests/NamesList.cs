/*
 * Feeds a RecyclingList with made-up names and scores, computed from the index whenever a row is
 * asked for, so nothing is stored for the thousand.
 */
using Engine.Ui;

namespace Larkmere.Tests.Pictures;

/// <summary>A thousand rows, of which a dozen exist.</summary>
public sealed class NamesList : Component, IListSource
{
    [Authored] public NamesRow Row { get; set; } = null!;

    public int GetNumberOfCells(RecyclingList list) => 1000;
    public float GetCellViewSize(RecyclingList list, int index) => 60;

    public ListCell GetCellView(RecyclingList list, int index, int cellIndex)
    {
        // A cell may have shown another index before, so both texts are set each time. Index 0
        // reads Keeper 1 with 37000, index 999 Keeper 1000 with 37.
        var row = (NamesRow)list.TakeCell(Row);
        row.Words.Value = $"Keeper {index + 1}";
        row.Score.Value = $"{(1000 - index) * 37}";
        return row;
    }
}

public sealed class NamesRow : ListCell
{
    [Authored] public Text Words { get; set; } = null!;
    [Authored] public Text Score { get; set; } = null!;
}
