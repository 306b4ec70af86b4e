namespace Engine.Ui;

/// <summary>Tells a recycling list what it shows.</summary>
public interface IListSource
{
    int GetNumberOfCells(RecyclingList list);
    /// <summary>Height in a vertical list, width in a horizontal one.</summary>
    float GetCellViewSize(RecyclingList list, int index);
    /// <summary>Takes a cell with <see cref="RecyclingList.TakeCell"/> and fills it; null leaves the place empty.</summary>
    ListCell? GetCellView(RecyclingList list, int index, int cellIndex);
}

/// <summary>A view of a recycling list; it shows another item after each recycling.</summary>
public class ListCell : Component
{
    /// <summary>The item that it shows, -1 while it is not in use.</summary>
    public int DataIndex { get; internal set; } = -1;
    /// <summary>Its place among the cells that are in use.</summary>
    public int CellIndex { get; internal set; }

    /// <summary>The template that it was copied from.</summary>
    internal ListCell? Template { get; set; }

    public virtual void RefreshCellView() { }
}
