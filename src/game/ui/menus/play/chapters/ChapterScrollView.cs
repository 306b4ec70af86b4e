/*
 * Keeps a strip of isle cards in step with a scroller and reports which card stands in the middle.
 * UpdateData fills the strip, and SetWorld or ScrollTo moves it. Each position the scroller
 * reports is rounded to a cell in OnPositionChanged, and SetCurrentCell raises CurrentWorldChanged
 * only when that cell differs from the last one. CurrentWorld needs Initialize to have run and at
 * least one card.
 */
using Engine.Ui;

namespace UI.Menu;

/// <summary>A card of the strip. Without a world it stands at the end.</summary>
/// <param name="IsHidderWorld">More follow it.</param>
public sealed record WorldItemData(WorldDefinition? World, bool IsHidderWorld = true)
{
    [MemberNotNullWhen(true, nameof(World))]
    public bool HasWorld => World != null;
}

/// <summary>The isles side by side. The one in the middle is chosen.</summary>
[Requires(typeof(Scroller))]
public sealed class ChapterScrollView : CardStrip<WorldItemData>
{
    [Authored] private Scroller scroller = null!;
    [Authored] private SceneObject cellPrefab = null!;
    /// <summary>They lead to the neighbours, as far as there are any.</summary>
    [Authored] private Button Before = null!;
    [Authored] private Button After = null!;

    private int _currentCell = -1;

    public Signal<WorldItemData> CurrentWorldChanged { get; } = new();
    public WorldItemData CurrentWorld => Items[_currentCell];
    protected override SceneObject CellTemplate => cellPrefab;

    public void UpdateData(IReadOnlyList<WorldItemData> worlds)
    {
        scroller.TotalCount = worlds.Count;
        UpdateContents(worlds);
        // The count may change while the middle cell stays the same, and SetCurrentCell would then
        // leave the arrows as they were.
        ShowArrows();
    }

    /// <summary>At once.</summary>
    public void SetWorld(WorldDefinition world)
    {
        for (var i = 0; i < Items.Count; i++)
            if (Items[i].World == world)
            {
                UpdatePosition(i);
                // Set before the scroller's position, so that a PositionChanged raised by that
                // assignment finds the same cell and dispatches nothing more.
                SetCurrentCell(i);
                scroller.Position = i;
            }
    }

    public void ScrollTo(int index) => scroller.ScrollTo(index);

    protected override void Initialize()
    {
        base.Initialize();
        scroller.PositionChanged += OnPositionChanged;
        _currentCell = 0;
        Before.Clicked.Add(() => ScrollTo(_currentCell - 1));
        After.Clicked.Add(() => ScrollTo(_currentCell + 1));
    }

    private void OnPositionChanged(float position)
    {
        UpdatePosition(position);
        // With 4 cards a position of 3.6 rounds to 4 and is held at 3. The inner Max keeps the
        // upper bound at 0 for an empty strip, since Math.Clamp throws when it lies below the
        // lower one.
        SetCurrentCell(Math.Clamp(Maths.Round(position), 0, Math.Max(0, Items.Count - 1)));
    }

    private void SetCurrentCell(int index)
    {
        if (index == _currentCell)
            return;
        _currentCell = index;
        ShowArrows();
        CurrentWorldChanged.Dispatch(Items[index]);
    }

    private void ShowArrows()
    {
        Before.SceneObject.SetActive(_currentCell > 0);
        After.SceneObject.SetActive(_currentCell < Items.Count - 1);
    }
}
