/*
 * Checks how the timed tasks take turns, what a start costs, what a task pays, and when it counts
 * as seen. The tests ask DailyTasksManager for the current and next task of a group and move time
 * with Wait while the game runs, or with Return, which brings the player back after a time away.
 * Task objects held across a Return have to be loaded again by their SaveID.
 */
using InventorySystem;
using Questboard;
using Shop;
using Tavu.View.Screen;
using Xunit;

namespace Larkmere.Tests.Quests;

public class DailyTaskTests : QuestFixture
{
    private static DailyTasksManager Tasks => AGame.Service<DailyTasksManager>();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Tasks_take_turns_at_their_hours(bool isClosed)
    {
        var (first, second) = (Current(TimedTaskGroup.ShortTask), Next(TimedTaskGroup.ShortTask));
        var council = Current(TimedTaskGroup.LongTask);
        first.HaveSeen = true;
        first.OnMapStarted();
        Assert.Equal((1, 2), (first.CurrentStartCount, Tasks.GetNewNotSeenTasksCount()));
        // This stops just short of the change at noon, and the next 0.2 hours pass it.
        Pass(TimeSpan.FromHours(2.9));
        Assert.Equal((first, 1), (Current(TimedTaskGroup.ShortTask), first.CurrentStartCount));
        // At noon.
        Pass(TimeSpan.FromHours(0.2));
        Assert.Equal((second, first, council), (Current(TimedTaskGroup.ShortTask), Next(TimedTaskGroup.ShortTask), Current(TimedTaskGroup.LongTask)));
        // Losing its turn sets the first task's starts back to 0 and locks it. The newcomer is
        // unseen, which brings the count from 2 back to 3.
        Assert.Equal((0, 3, DailyTaskState.Locked, DailyTaskState.Ready), (first.CurrentStartCount, Tasks.GetNewNotSeenTasksCount(), first.CurrentState, second.CurrentState));
        // Past midnight.
        Pass(TimeSpan.FromHours(12));
        // The two short tasks have swapped twice, so the first is back, while the long task has
        // changed only at midnight.
        Assert.Equal(first, Current(TimedTaskGroup.ShortTask));
        Assert.NotEqual(council, Current(TimedTaskGroup.LongTask));

        // Moves time with the game open or closed. When closed, the captured variables are set to
        // freshly loaded tasks, so that the comparisons outside use the objects of the new run.
        void Pass(TimeSpan time)
        {
            if (!isClosed)
            {
                Wait(time);
                return;
            }
            var names = (first.SaveID, second.SaveID, council.SaveID);
            Return(time);
            (first, second, council) = (Load(names.Item1), Load(names.Item2), Load(names.Item3));
        }
    }

    [Fact]
    public void Each_start_has_its_price_until_all_are_used()
    {
        var task = Current(TimedTaskGroup.ShortTask);
        var prices = new List<Type>();
        for (var i = 0; i < 3; i++)
        {
            Assert.Equal(DailyTaskState.Ready, task.CurrentState);
            // The price is read before the start, because the start moves the task on to its next
            // price.
            prices.Add(task.CurrentStartPrice!.GetType());
            task.OnMapStarted();
        }
        Assert.Equal([typeof(CurrencyPrice), typeof(AdPrice), typeof(AdPrice)], prices);
        // After the third start the last price stays in place instead of becoming null.
        Assert.Equal((DailyTaskState.Completed, typeof(AdPrice)), (task.CurrentState, task.CurrentStartPrice!.GetType()));
    }

    /// <summary>
    /// The world counts as well as the score: 600 points pay 190 in World04 and 360 in World05, and
    /// even a score of 0 pays.
    /// </summary>
    [Theory]
    [InlineData("World01", 0, 80)]
    [InlineData("World04", 600, 190)]
    [InlineData("World05", 600, 360)]
    [InlineData("World12", 9999, 1080)]
    public void A_task_pays_by_its_score_and_by_the_world_that_was_reached(string world, int score, int gold)
    {
        Assert.True(Load("TaskSkirmish").TryGetRewardForWorld(World(world), score, out var definition));
        var amounts = ((IMultiRewardInstance)definition.CreateReward()).Rewards.Cast<Tavu.Rewards.CurrencyRewards.CurrencyIntRewardInstance>().ToList();
        Assert.Equal((2, gold), (amounts.Count, ((CurrencyAmount<int>)amounts[0].CurrencyAmount).Value));
    }

    [Fact]
    public void A_unit_task_pays_more_to_those_who_bring_the_unit()
    {
        var task = (UnitDailyTaskDefinition)Load("TaskBowmen");
        var inventory = AGame.Service<InventoryManager>();
        // Single throws unless exactly one equipped item is the unit that the task favours.
        var bowman = inventory.GetAllEquipped().Single(pair => pair.Item.Definition == task.EquippedBonus.UnitDefinition).Item;
        Assert.True(task.TryGetCurrentBonus(out _, out var rarity, out var factor));
        Assert.True(task.TryGetNextBonus(out _, out var next, out var nextFactor));
        // The factor multiplies the progress: 900 points alone give 0.5, as seen below without the
        // unit, and 0.5 * 1.1 gives 0.55.
        Assert.Equal(("RarityCommon", 1.1f, "RarityUncommon", 1.25f, 0.55f), (rarity.UniqueID, factor, next.UniqueID, nextFactor, task.GetRewardProgress(900)));
        // Another unit takes the bowman's slot, so the bonus is gone and the lowest rarity becomes
        // the next one to aim for.
        inventory.SetItemEquipped(ItemSlotType.Archer, new ItemInstance(Assets.Load<UnitItemDefinition>("CardCrossbowman")!, bowman.Rarity!, 1, 0));
        Assert.False(task.TryGetCurrentBonus(out _, out _, out _));
        Assert.True(task.TryGetNextBonus(out _, out next, out _));
        Assert.Equal(("RarityCommon", 0.5f), (next.UniqueID, task.GetRewardProgress(900)));
    }

    [Fact]
    public void A_song_pays_for_the_task_at_which_it_was_asked_for()
    {
        var task = Current(TimedTaskGroup.ShortTask);
        // Uses up the start that costs currency, so that the next one is paid with a song.
        task.OnMapStarted();
        AGame.Service<ScreenManager>().ChangeScreen("EventsView");
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager is { CurrentScreenID: "EventsView", NextScreenName: null }));
        Host.StepSeconds(1);
        Host.Click("Canvas/Events/Short/ShortCard/Start/Sing");
        Wait(TimeSpan.FromHours(12));
        Assert.NotSame(task, Current(TimedTaskGroup.ShortTask));
        // The answer comes only after the task has lost its turn. The match must still belong to
        // the task for which the song was asked.
        Bard.OnRewardedVideoResultSignal.Dispatch(Bard.Asked.Single(), true);
        Assert.True(Host.StepUntil(() => Levels.CurrentLevelContext != null));
        Assert.Equal(task.SaveID, Levels.CurrentLevelContext!.UniqueID);
    }

    [Fact]
    public void A_task_stays_new_while_its_screen_is_only_made_ready()
    {
        var screens = AGame.Service<ScreenManager>();
        screens.ChangeScreen("TalentView");
        // The condition does the work itself: once no change is pending, each check calls
        // PreloadNext until it returns false.
        Assert.True(Host.StepUntil(() => screens.NextScreenName == null && !screens.PreloadNext()));
        Host.StepSeconds(1);
        // The screen exists by now but was never entered, so its task must not be marked as seen.
        Assert.NotNull(SceneManager.Find("EventsView"));
        Assert.False(Current(TimedTaskGroup.ShortTask).HaveSeen);
    }

    private static DailyTaskDefinition Load(string id) => Assets.Load<DailyTaskDefinition>(id)!;
    private static DailyTaskDefinition Current(TimedTaskGroup group) => Tasks.GetTaskGroupSettings(group)!.CurrentTask!;
    private static DailyTaskDefinition Next(TimedTaskGroup group) => Tasks.GetTaskGroupSettings(group)!.NextTask!;
}
