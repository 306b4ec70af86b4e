/*
 * Shows the rewards of one campaign in a recycling list, fed by a StageRewardsWay whose items run
 * from the top down. PrepareToOpenWindow and Refresh both call UpdateData before they reload the
 * list, because the list reads its count, sizes and cells out of _way. Scrolling comes back
 * through OnVisibleRangeChanged, which moves the isle strip, the return buttons and the player's
 * banner. A change of campaign, or a reward claimed while the window is visible, leads to Refresh,
 * which then glides to the current reward.
 */
using Engine.Ui;

namespace UI.Menu;

/// <summary>The rewards of all isles as one way that leads up. It opens where the player stands.</summary>
public sealed class StageRewardsWindowController : WindowControllerExtended, IListSource
{
    [Authored] private RecyclingList scroller = null!;
    [Authored] private StageRewardsModeSwitch stageRewardsModeSwitch = null!;
    [Authored] private WorldStrip _isles = null!;
    [Authored] private StageRewardPartDisplay stagePartDisplayPrefab = null!;
    [Authored] private StageRewardsWorldDisplay worldDisplayPrefab = null!;
    [Authored] private StageRewardsWorldUnlocksDisplay worldUnlockedUnitsPrefab = null!;
    [Authored] private StageRewardsWorldSeparatorDisplay worldSeparatorPrefab = null!;
    /// <summary>Lead back to the reward that waits.</summary>
    [Authored] private SelfScalingButton returnUpButton = null!;
    [Authored] private SelfScalingButton returnDownButton = null!;
    /// <summary>The banner of the player. It floats over the list, where no cell can cover it.</summary>
    [Authored] private RectTransform globalCurrentPartDisplay = null!;
    [Authored] private Text currentStageText = null!;
    /// <summary>Which point of the list the waiting reward is brought to, and which point of the reward; 0 is the upper end.</summary>
    [Authored] private float jumpToScrollerOffset = 0.5f;
    [Authored] private float jumpToCellOffset = 0.5f;
    /// <summary>Seconds.</summary>
    [Authored] private float scrollToTweenTime = 1;

    private StageRewardsWay _way = null!;
    private WorldModeDiffType _currentDisplayedModeDiff;

    int IListSource.GetNumberOfCells(RecyclingList list) => _way.Items.Count;

    /// <summary>
    /// Sizes come from the templates, so they are known before a cell exists. Only the cards vary:
    /// with a padding of 200 and rows of 120, nine cards give 200 + 120 * (8 / 4) = 440.
    /// </summary>
    float IListSource.GetCellViewSize(RecyclingList list, int index) => _way.Items[index] is StageRewardsUnlockedUnitsData units
        ? worldUnlockedUnitsPrefab.GetHeight(units)
        : ((RectTransform)GetTemplate(_way.Items[index]).Transform).Rect.Height;

    ListCell IListSource.GetCellView(RecyclingList list, int index, int cellIndex)
    {
        var cell = (AStageRewardPartDisplay)list.TakeCell(GetTemplate(_way.Items[index]));
        cell.SetData(_way.Items[index]);
        return cell;
    }

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        // Must be set before SetMode: its forced dispatch reaches OnModeSwitched, which returns
        // early only because the mode is already the same. Otherwise it would refresh a window
        // that is still being prepared.
        _currentDisplayedModeDiff = AGame.Service<WorldManager>().CurrentModeDiff;
        stageRewardsModeSwitch.UpdateVisualLockedStates();
        stageRewardsModeSwitch.SetMode(_currentDisplayedModeDiff, immediate: true, force: true);
        returnUpButton.SetActive(false, immediate: true);
        returnDownButton.SetActive(false, immediate: true);
        UpdateData();
        scroller.ReloadAt(_way.CurrentIndex, jumpToScrollerOffset, jumpToCellOffset, useSpacing: false);
    }

    public override void OnWindowClosed(bool onPreload)
    {
        base.OnWindowClosed(onPreload);
        // Cells still in view at closing are cleared here by hand; a cleared reward cell drops its
        // data, so it reports no player position and ignores claim clicks.
        foreach (var cell in scroller.ActiveCells)
            ((AStageRewardPartDisplay)cell).Clear();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        scroller.Source = this;
        scroller.VisibleRangeChanged += OnVisibleRangeChanged;
        scroller.Scrolled += PlaceMarker;
        scroller.CellWillRecycle += static cell => ((AStageRewardPartDisplay)cell).Clear();
        returnUpButton.AssignedButton.Clicked.Add(ReturnToCurrentReward);
        returnDownButton.AssignedButton.Clicked.Add(ReturnToCurrentReward);
        stageRewardsModeSwitch.ModeSwitched.AddListener(OnModeSwitched);
        _isles.Chosen.AddListener(world => JumpTo(_way.IndexOf(world)));
        AGame.Service<StageRewardsManager>().RewardClaimed.AddListener(OnRewardClaimed);
    }

    protected override void WhenDestroyed()
    {
        // The signal belongs to a service and not to this window, so the listener has to be taken
        // off; the service may already be gone by then.
        if (AGame.TryGetService(out StageRewardsManager? rewards))
            rewards.RewardClaimed.RemoveListener(OnRewardClaimed);
        base.WhenDestroyed();
    }

    /// <summary>
    /// Template and item must match, since SetData casts the item to the type its display expects.
    /// A new kind of item needs its own arm here, or it falls through to the separator, which
    /// ignores its data.
    /// </summary>
    private AStageRewardPartDisplay GetTemplate(StageRewardsItemData item) => item switch
    {
        StageRewardsPartItemData => stagePartDisplayPrefab,
        StageRewardsWorldDisplayData => worldDisplayPrefab,
        StageRewardsUnlockedUnitsData => worldUnlockedUnitsPrefab,
        _ => worldSeparatorPrefab,
    };

    private void UpdateData()
    {
        _way = new StageRewardsWay(_currentDisplayedModeDiff);
        currentStageText.Value = _way.Progress;
        _isles.Fill(_way.Worlds);
    }

    private void ReturnToCurrentReward() => JumpTo(_way.CurrentIndex);
    private void JumpTo(int item) => scroller.JumpTo(item, jumpToScrollerOffset, jumpToCellOffset, useSpacing: false, scrollToTweenTime);

    private void OnVisibleRangeChanged(int lower, int upper)
    {
        _isles.GoTo(_way.GetWorldAt(FindMiddleItem()));
        // Lower indices are higher up. With cells 10 to 16 in view, a current reward at 8 shows
        // the up button and one at 20 the down button; one at 10 or 16 counts as outside too. At
        // either end of the list the button for that direction stays hidden.
        returnUpButton.SetActive(_way.CurrentIndex <= lower && lower > 0, immediate: false);
        returnDownButton.SetActive(_way.CurrentIndex >= upper && upper < _way.Items.Count - 1, immediate: false);
        // Each way reaches down to the step below, which must cover its end.
        foreach (var cell in scroller.ActiveCells)
            cell.Transform.MoveLast();
        PlaceMarker();
    }

    private int FindMiddleItem()
    {
        var middle = MiddleOf(scroller.Transform);
        return scroller.ActiveCells.MinBy(cell => Math.Abs(MiddleOf(cell.Transform) - middle))!.DataIndex;

        // Takes the centre of the rect, not the pivot, and in world space, so that cells and list
        // can be compared whatever their pivots are.
        static float MiddleOf(Transform place) => place.ToWorld(new(((RectTransform)place).Rect.Center, 0)).Y;
    }

    private void PlaceMarker()
    {
        // The way marks at most one item as the player's, so the first position found is the only
        // one. With that cell out of the list the result is null and the banner hides.
        var place = scroller.ActiveCells.OfType<StageRewardPartDisplay>().Select(cell => cell.PlayerPosition).FirstOrDefault(position => position != null);
        globalCurrentPartDisplay.SceneObject.SetActive(place != null);
        if (place is { } position)
            globalCurrentPartDisplay.Position = position;
    }

    private void OnModeSwitched(WorldModeDiffType mode)
    {
        if (mode == _currentDisplayedModeDiff)
            return;
        _currentDisplayedModeDiff = mode;
        Refresh();
    }

    private void OnRewardClaimed(StageRewardDefinition reward)
    {
        // A claim while the window is hidden needs no work, as the next opening builds the way
        // anew.
        if (IsViewVisible)
            Refresh();
    }

    private void Refresh()
    {
        UpdateData();
        // Keeps the scroll position across the rebuild, so that the glide in the next frame starts
        // from where the player was looking.
        scroller.Reload(scroller.NormalizedPosition);
        this.InvokeNextFrame(ReturnToCurrentReward);
    }
}
