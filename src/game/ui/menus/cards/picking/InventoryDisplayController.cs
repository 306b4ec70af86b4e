/*
 * Lays entries out in rows of four for a recycling list and draws their displays from pools, one
 * pool for each kind of entry. SetItems pads the data to whole rows and reloads the list, which
 * then asks for rows through IListSource. A row takes displays out with GetDisplay, and when the
 * list is about to recycle it, Clear hands them back through RecycleDisplay.
 */
using Engine.Ui;
using Tavu.Utils.Pools;

namespace UI.Menu.EquipView.InventoryDisplayPool;

/// <summary>A grid of tokens and cards, four in a row. What is out of sight has no displays.</summary>
public sealed class InventoryDisplayController : ParentViewBehaviour, IListSource
{
    private const int PerRow = 4;

    [Authored] private RecyclingList scroller = null!;
    [Authored] private InventoryRowView inventoryRowPrefab = null!;
    [Authored] private InventoryItemDisplay itemDisplayPrefab = null!;
    [Authored] private InventoryCurrencyDisplay currencyDisplayPrefab = null!;
    [Authored] private EmptyInventorySpaceDisplay emptyInvSpacePrefab = null!;

    private readonly SceneObjectPools _itemsPool = new();

    public IReadOnlyList<InventoryDisplayData> InventoryData { get; private set; } = [];

    /// <summary>Shows other things, from the first one on.</summary>
    public void SetItems(IReadOnlyList<InventoryDisplayData> data)
    {
        // Ten entries leave 2 over, so 2 gaps follow; with eight the remainder is 0, and the outer
        // modulo turns 4 gaps into none.
        var gaps = (PerRow - data.Count % PerRow) % PerRow;
        InventoryData = [.. data, .. Enumerable.Range(0, gaps).Select(_ => new EmptyInventoryDisplayData())];
        scroller.Reload();
    }

    /// <summary>
    /// Divides without remainder, since SetItems pads the data to a multiple of PerRow.
    /// </summary>
    int IListSource.GetNumberOfCells(RecyclingList list) => InventoryData.Count / PerRow;
    float IListSource.GetCellViewSize(RecyclingList list, int index) => ((RectTransform)inventoryRowPrefab.Transform).Rect.Height;

    ListCell IListSource.GetCellView(RecyclingList list, int index, int cellIndex)
    {
        var row = (InventoryRowView)list.TakeCell(inventoryRowPrefab);
        row.SetData(InventoryData, index * PerRow, PerRow, GetDisplay);
        return row;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        AddPool(currencyDisplayPrefab, 3);
        AddPool(itemDisplayPrefab, 12);
        AddPool(emptyInvSpacePrefab, 12);
        scroller.CellWillRecycle += row => ((InventoryRowView)row).Clear(RecycleDisplay);
        scroller.Source = this;
    }

    /// <summary>
    /// The type name is the key of the pool. GetDisplay and RecycleDisplay look it up by the same
    /// name, so a new kind of display needs a pool here and a case in GetDisplay.
    /// </summary>
    private void AddPool(AInventoryDisplay template, int capacity) =>
        _itemsPool.CreatePool(template.GetType().Name, template.SceneObject, capacity, instantiate: true, Transform)!.RecycleToParentTransform = true;

    private AInventoryDisplay GetDisplay(InventoryDisplayData data, Transform row) => _itemsPool.GetPool(data switch
    {
        InventoryCurrencyDisplayData => nameof(InventoryCurrencyDisplay),
        InventoryItemDisplayData => nameof(InventoryItemDisplay),
        EmptyInventoryDisplayData => nameof(EmptyInventorySpaceDisplay),
        _ => throw new ArgumentOutOfRangeException(nameof(data), data, null),
    })!.TakeOut(row, worldPositionStays: false).Require<AInventoryDisplay>();

    private void RecycleDisplay(AInventoryDisplay display) => _itemsPool.GetPool(display.GetType().Name)!.Recycle(display.SceneObject);
}

/// <summary>
/// One row of the grid, which remembers the displays it has borrowed so that it can return exactly
/// those.
/// </summary>
public sealed class InventoryRowView : ListCell
{
    private readonly List<AInventoryDisplay> displays = [];

    public void SetData(IReadOnlyList<InventoryDisplayData> entriesData, int offset, int count, Func<InventoryDisplayData, Transform, AInventoryDisplay> getDisplay)
    {
        foreach (var data in entriesData.Skip(offset).Take(count))
        {
            var display = getDisplay(data, Transform);
            // A pooled display may come to the row at any place among its siblings; moving it last
            // makes their order follow the data.
            display.Transform.MoveLast();
            display.SetData(data);
            displays.Add(display);
        }
    }

    public void Clear(Action<AInventoryDisplay> recycleDisplay)
    {
        foreach (var display in displays)
        {
            // Must precede the recycling, as it ends the subscription to the data; otherwise a
            // pooled display would still react to an entry it no longer shows.
            display.Clear();
            recycleDisplay(display);
        }
        // Without this a reused row would give back its earlier displays a second time.
        displays.Clear();
    }
}
