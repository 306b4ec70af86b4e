/*
 * Leads a player through the lessons on cards, chests, talents and the shop, and checks that each
 * is taught once, can be skipped and stops when its screen is left. The constructor brings the
 * game to "PlayView" with lessons switched on. Begin then prepares something to do and enters the
 * lesson's screen, and Follow carries out step after step and returns their names. IsLearnt reads
 * the saved flag, and ComeAgain repeats the visit to show that no lesson starts again.
 */
using Shop;
using TalentSystem;
using Tavu.Tutorials;
using Tutorials;
using Tutorials.TutorialConditions;
using Xunit;

namespace Larkmere.Tests.Tutorials;

/// <summary>The lessons around the matches, given to somebody who does only what the lark says.</summary>
public class MenuLessonTests : StartedGameFixture
{
    private const string Cards = "StepsCards", Chests = "StepsChests", Talents = "StepsTalents", Shop = "StepsShop";

    /// <summary>
    /// The screen on which each lesson begins, keyed by the name of its step list.
    /// </summary>
    private static readonly Dictionary<string, string> _screens = new() { [Cards] = "EquipmentView", [Chests] = "PlayView", [Talents] = "TalentView", [Shop] = "ShopView" };

    public MenuLessonTests() => Arrive();

    /// <summary>Frames of a slow machine.</summary>
    protected override float FrameSeconds => 0.05f;

    private static HexTutorialController? Lesson => SceneManager.FindFirst<HexTutorialController>();
    private static TimedChestsManager Slots => AGame.Service<TimedChestsManager>();

    public static TheoryData<string, string> AllSteps()
    {
        // One row for each step at which a lesson is skipped, such as (StepsCards, Army). "Drawn",
        // "Gold" and "Cards" are steps of the full run that have no row here.
        var steps = new TheoryData<string, string>();
        foreach (var (lesson, names) in new[] { (Cards, "Army Unit Improve Improved More"), (Chests, "Chest Start Wait Ready Take"), (Talents, "Talents Buy More"), (Shop, "Gift Chest Bard") })
            foreach (var name in names.Split(' '))
                steps.Add(lesson, name);
        return steps;
    }

    [Theory]
    [InlineData(Cards, "Army Unit Improve Improved More")]
    [InlineData(Chests, "Chest Start Wait Ready Take")]
    [InlineData(Talents, "Talents Buy Drawn More")]
    [InlineData(Shop, "Gift Gold Chest Cards Bard")]
    public void Who_does_what_the_lark_says_learns_it_once(string lesson, string steps)
    {
        Begin(lesson);
        // With null, Follow goes on until no unfinished step turns up, so the joined names prove
        // both the order and the end.
        Assert.Equal(steps, string.Join(' ', Follow(null)));
        Assert.True(IsLearnt(lesson));
        ComeAgain(lesson);
        Assert.Null(Lesson);
    }

    [Theory]
    [MemberData(nameof(AllSteps))]
    public void Who_skips_a_lesson_is_free_and_never_has_it_again(string lesson, string atStep)
    {
        Begin(lesson);
        // Follow stops without doing the named step, so the lesson is still at it when Skip is
        // clicked.
        Assert.Equal(atStep, Follow(atStep)[^1]);
        Host.Click("Lesson/Skip");
        Host.StepSeconds(1);
        Assert.Null(Lesson);
        Assert.True(IsLearnt(lesson));
        ComeAgain(lesson);
        Assert.Null(Lesson);
    }

    [Fact]
    public void The_back_key_skips_a_lesson_and_does_not_leave_the_screen()
    {
        Begin(Cards);
        Host.Press(Key.Back);
        Host.StepSeconds(1);
        // The key must be used up by the lesson: the screen is still the same one, and the lesson
        // counts as learnt.
        Assert.Equal((true, "EquipmentView"), (Lesson == null && IsLearnt(Cards), VevIvaz.ScreenManager.CurrentScreenID));
    }

    [Fact]
    public void A_lesson_ends_with_its_screen_and_begins_anew_there()
    {
        Begin(Cards);
        Follow("Unit");
        // Leaving is not skipping. The lesson goes but stays unlearnt, and on return it starts at
        // "Army" again, not at "Unit" where it was left.
        GoTo("PlayView");
        Assert.Equal((true, false), (Lesson == null, IsLearnt(Cards)));
        GoTo("EquipmentView");
        Assert.Equal("Army", Lesson!.CurrentStep!.StepName);
    }

    [Fact]
    public void Who_ended_the_game_while_his_chest_opened_is_taught_only_the_rest()
    {
        Begin(Chests);
        Follow("Wait");
        // The chest goes on opening across the restart, so the steps before "Ready" have nothing
        // left to teach.
        Restart();
        SkipFirstMatch(Host);
        Arrive();
        Assert.Equal("Ready Take", string.Join(' ', Follow(null)));
        Assert.True(IsLearnt(Chests));
    }

    [Fact]
    public void The_lark_does_not_talk_of_waiting_beside_an_open_chest()
    {
        Begin(Chests);
        Follow("Wait");
        Assert.Equal("Wait", Lesson!.CurrentStep!.StepName);
        // No click or tap is made here. The chest's own timer has to move the lesson on.
        Assert.True(Host.StepUntil(() => Lesson?.CurrentStep?.StepName == "Ready", 15));
    }

    [Fact]
    public void Lessons_find_the_first_chest_that_is_ready()
    {
        // The three answers are: all chests closed, any chest ready, any chest in a slot. Empty
        // slots count as closed, hence "True False False".
        Assert.Equal("True False False", AskForChests());
        for (var i = 0; i < 3; i++)
            Prepare(Chests);
        Assert.Equal("True False True", AskForChests());
        // Slot 2 is started before slot 1, and both are ready after two seconds. The reference
        // must still give slot 1, so the order of the slots decides and not that of the starts.
        // Slot 0 was never started, so no chest is running at the end.
        Slots.Controllers[2].ChestTimer.StartTimer(1);
        Slots.Controllers[1].ChestTimer.StartTimer(1);
        Host.StepSeconds(2);
        Assert.Equal("False True True", AskForChests());
        Assert.Same(Slots.Controllers[1].SceneObject, Assets.Load<ATutorialSceneObjectReference>("RefReadyChest")!.GetValue());
        Assert.Null(Assets.Load<ATutorialSceneObjectReference>("RefRunningChest")!.GetValue());

        static string AskForChests() => $"{new AllTimedChestsClosedCondition().Evaluate()} {new AnyTimedChestReadyToOpenCondition().Evaluate()} {Slots.ChestInSlotsCount > 0}";
    }

    [Fact]
    public void Who_wants_no_lessons_has_none()
    {
        // Arrive has switched lessons on, so this second toggle switches them off again.
        SaveData.ApplicationData.ToggleTutorialsDisabledState();
        foreach (var lesson in _screens.Keys)
        {
            Prepare(lesson);
            GoTo(_screens[lesson]);
            Assert.Null(Lesson);
        }
    }

    /// <summary>
    /// The flag is named like the step list without its prefix: "StepsCards" is saved as "Cards".
    /// </summary>
    private static bool IsLearnt(string lesson) => SaveData.ApplicationData.IsTutorialFlagCompleted(lesson["Steps".Length..]);

    private void Arrive()
    {
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager is { CurrentScreenID: "PlayView", NextScreenName: null }, 60));
        // This flips the state instead of setting it, so it has to be called once for each start
        // of the game, while lessons are off.
        SaveData.ApplicationData.ToggleTutorialsDisabledState();
    }

    private void Begin(string lesson)
    {
        Prepare(lesson);
        // Arrive ends on "PlayView", the screen of the chest lesson, and GoTo does not change to a
        // screen that is already there. The detour makes the player enter it anew.
        if (lesson == Chests)
            GoTo("EventsView");
        GoTo(_screens[lesson]);
        Assert.Equal(lesson, Lesson?.TutorialStepList!.AssetName);
    }

    /// <summary>The screen has something to do.</summary>
    private static void Prepare(string lesson)
    {
        // A chest takes up a slot with each call. Cards and shop need no preparation.
        if (lesson == Chests)
            Slots.GiveChestToSlot(Slots.GetChestOfferByID("SupplyNovice")!);
        if (lesson != Talents)
            return;
        // The level must be set before the check, which unlocks the talents by it.
        SaveData.PlayerProfileData.CurrentPlayerLevel = 3;
        AGame.Service<TalentManager>().CheckSystemUnlocked();
    }

    private void ComeAgain(string lesson)
    {
        // Something to do is provided again, so that a missing lesson means that it was learnt and
        // not that its occasion was lacking.
        Prepare(lesson);
        GoTo("EventsView");
        GoTo(_screens[lesson]);
    }

    private void GoTo(string screen)
    {
        // Windows are closed before the change and again after it, since arriving can open new
        // ones. The change is over only when the screen is current and no next one is named.
        CloseWindows();
        if (VevIvaz.ScreenManager.CurrentScreenID != screen)
            Assert.True(VevIvaz.ScreenManager.ChangeScreen(screen));
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager.CurrentScreenID == screen && VevIvaz.ScreenManager.NextScreenName == null, 60));
        Host.StepSeconds(2);
        CloseWindows();
        Host.StepSeconds(2);
    }

    /// <summary>What greets the player, or what he has got.</summary>
    private void CloseWindows()
    {
        // The back key would skip a lesson, so closing stops as soon as a step blocks the screen.
        // Twenty rounds are the limit if windows keep coming.
        for (var i = 0; i < 20 && VevIvaz.WindowManager.OpenedWindows.Count > 0 && Lesson is not { CurrentStep.BlockRaycasts: true }; i++)
        {
            Host.Press(Key.Back);
            Host.StepSeconds(1);
        }
    }

    /// <summary>Does step after step, up to the one that is named.</summary>
    private List<string> Follow(string? until)
    {
        var steps = new List<string>();
        // The chest needs its time between two steps.
        while (Host.StepUntil(() => Lesson is { IsCurrentStepFinished: false }, 15) && Lesson!.CurrentStep is { } step)
        {
            // The name is noted before the step is done, so the list ends with the step that is
            // returned at or with the last one completed.
            steps.Add(step.StepName);
            Host.StepSeconds(1);
            if (step.StepName == until)
                return steps;
            // A step of another type is ended by closing windows, or by waiting when none is open.
            if (step.StepType == TutorialStepType.ClickButton)
                Host.Click("Lesson/Click");
            else if (step.StepType == TutorialStepType.TapToContinue)
                Host.Tap(new Vector2(20, 20));
            else
                CloseWindows();
            // The next step or the end of the lesson both count as progress, as Lesson is null
            // once it is over.
            Assert.True(Host.StepUntil(() => Lesson?.CurrentStep != step), $"The step {step.StepName} never ends");
        }
        return steps;
    }
}
