using Engine.Ui;
using Shop;
using Tavu.View;

namespace UI.Menu;

/// <summary>
/// The gifts of four weeks at a glance. Answers true when the bard has sung for twice the gift of today: whoever has opened it gives it then.
/// </summary>
public sealed class DailyRewardsController : WindowControllerExtended
{
    [Authored] private RowList DailyRewardsRoot = null!;
    [Authored] private ScrollView Scroller = null!;
    /// <summary>Frames the day that is given next.</summary>
    [Authored] private RectTransform TodayRectTransform = null!;
    /// <summary>Counts to the next gift.</summary>
    [Authored] private SceneObject Timer = null!;
    /// <summary>For twice the gift of today.</summary>
    [Authored] private VideoButtonWithMessage VideoButton = null!;
    /// <summary>Seconds until it comes.</summary>
    [Authored] private float ShowVideoDelay = 0.5f;

    private static DailyRewardManager Calendar => AGame.Service<DailyRewardManager>();

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        VideoButton.SceneObject.SetActive(false);
        Timer.SetActive(!Calendar.CanClaimReward);
        var (today, length) = (Calendar.CurrentDailyRewardIndex, Calendar.DailyRewards.Count);
        DailyRewardsRoot.Fill<int, DailyRewardsLeaf>([.. Enumerable.Range(today - today % length, length)], ShowDay);
        Scroller.NormalizedPosition = new Vector2(0, 1 - today % length / (float)length);
    }

    public override void OnWindowOpened()
    {
        base.OnWindowOpened();
        if (Calendar.CanClaimReward)
            StartRoutine(ShowVideoButton());
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        VideoButton.SignalVideoWatched.AddListener(() => CloseWindow(true));
    }

    private void ShowDay(DailyRewardsLeaf leaf, int day)
    {
        var (reward, today) = (Calendar.GetRewardForDay(day), Calendar.CurrentDailyRewardIndex);
        leaf.Show(day + 1, reward);
        leaf.Transform.FindChild("Special")!.SceneObject.SetActive(reward is ChestRewards.ChestRewardDefinition);
        leaf.Transform.FindChild("Taken")!.SceneObject.SetActive(day < today);
        if (day != today)
            return;
        TodayRectTransform.SetParent(leaf.Transform, keepWorld: false);
        TodayRectTransform.MoveFirst();
    }

    private IEnumerator ShowVideoButton()
    {
        yield return Wait.RealSeconds(ShowVideoDelay);
        VideoButton.SceneObject.SetActive(true);
    }
}
