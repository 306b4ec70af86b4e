/*
 * Plays the tutorial match by turning the name of each lesson step into the taps or game events
 * that fulfil it. Begin starts the map and waits for the first step; Do then carries out one step,
 * and the caller waits for the lesson to move on before it asks for the next. SkipLesson plays up
 * to a given step and presses the skip button. SailHome closes the windows after the victory until
 * the play screen is back. Match and Lesson are looked up in the scene at each use, so Begin has
 * to come first.
 */
using Larkmere.Tests.Levels;
using Map.Rules;
using Tavu.TurnBasedGame.Research;
using Tavu.Tutorials;
using Tutorials;
using UI.LevelUI;
using Xunit;

namespace Larkmere.Tests.Tutorials;

/// <summary>The scripted first match, played by somebody who does only what the lark says.</summary>
public class FirstMatchTests : LevelFixture
{
    protected override float FrameSeconds => 0.1f;

    private static ClassicGameStateController Match => SceneManager.FindFirst<ClassicGameStateController>()!;
    /// <summary>
    /// Null while no lesson is in the scene, also after it has ended; loops and checks here count
    /// on that.
    /// </summary>
    private static HexTutorialController? Lesson => SceneManager.FindFirst<HexTutorialController>();
    /// <summary>
    /// Index 1 is the player whose number 1 is passed with the events below.
    /// </summary>
    private static HexPlayer Keeper => Match.GameWorld.Players[1];

    [Fact]
    public void Who_does_what_the_lark_says_lights_the_beacon()
    {
        Begin();
        var steps = new List<string>();
        // Ends when the lesson is gone or has no current step. The step is held in a variable, so
        // that the wait after Do can tell when another has taken its place.
        while (Lesson is { CurrentStep: { } step })
        {
            steps.Add(step.StepName);
            Do(step.StepName);
            Assert.True(Host.StepUntil(() => Lesson?.CurrentStep != step, 60), $"The step {step.StepName} never ends");
            // Also true when the lesson is gone, so the last step does not hang here.
            Host.StepUntil(() => Lesson is not { IsCurrentStepFinished: true });
        }
        Assert.Equal(20, steps.Count);
        Assert.True(AGame.Service<ITutorialsManager>().IsTutorialFlagCompleted(Assets.Load<global::Tavu.Tutorials.CompletionFlags.TutorialFlag>("TutorialFirstMatchFlag")!));
        SailHome();
        Assert.Equal(1, VevIvaz.Instance!.AnimationSpeedFactor);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(12)]
    [InlineData(18)]
    public void Who_skips_the_lesson_has_won(int atStep)
    {
        SkipLesson(atStep);
        SailHome();
        Assert.Null(Lesson);
    }

    /// <summary>
    /// WatchFiles yields the saved files of several moments on the way home, and the game is
    /// restarted from each. Gold and the finished flag must agree every time: both there or both
    /// missing, so that a reward is neither lost nor given twice.
    /// </summary>
    [Fact]
    public void Who_closes_the_game_at_the_result_has_been_through_the_first_match()
    {
        var gold = Owned("CurrencyGold");
        SkipLesson(atStep: 3);
        var moments = WatchFiles(() =>
        {
            // Closes windows as they come, but leaves the one with the result alone.
            if (VevIvaz.WindowManager.GetTopWindow() is { State: WindowDetail.WindowState.Opened, WindowDefinition.ID: not "WindowAfterLevel" } window)
                window.WindowController!.CloseWindow();
            return VevIvaz.ScreenManager is { CurrentScreenID: "PlayView", NextScreenName: null };
        });
        Assert.NotEqual(gold, Owned("CurrencyGold"));
        foreach (var files in moments)
        {
            RestartFrom(files);
            Assert.Equal(Owned("CurrencyGold") > gold, SaveData.PlayerProfileData.InitialLevelTutorialFinished);
        }
    }

    /// <summary>
    /// With the unit selected, cell (2, 3) is open to a tap; without it the lesson closes that
    /// cell. A click on (2, 2) must select the unit again and thereby reopen (2, 3).
    /// </summary>
    [Fact]
    public void Who_lets_go_of_his_unit_is_led_back_to_it_and_a_tap_on_its_head_counts()
    {
        Begin();
        foreach (var step in (string[])["Arrive", "Welcome", "Select"])
        {
            Do(step);
            Assert.True(Host.StepUntil(() => Lesson is { IsCurrentStepFinished: false } && Lesson.CurrentStep!.StepName != step, 60));
        }
        Assert.True(Match.CanTap(Cell(2, 3)));
        Match.DeselectAll();
        Host.StepSeconds(0.3f);
        Assert.False(Match.CanTap(Cell(2, 3)));
        Cell(2, 2).OnClicked();
        Host.StepSeconds(0.3f);
        Assert.IsType<HexUnitSelectedState>(Match.GameState);
        Assert.True(Match.CanTap(Cell(2, 3)));
    }

    private void Begin()
    {
        Levels.StartPredefinedMap(Worlds.TutorialLevel, "Tutorial", isTutorial: true);
        Assert.True(Host.StepUntil(() => Lesson?.CurrentStep != null, 60));
    }

    /// <summary>
    /// Steps count from one here and from zero in the lesson. For atStep 3, the steps at index 0
    /// and 1 are played, and the skip button is pressed at index 2.
    /// </summary>
    private void SkipLesson(int atStep)
    {
        Begin();
        while (Lesson!.CurrentStepIndex + 1 < atStep)
        {
            var step = Lesson.CurrentStep!;
            Do(step.StepName);
            Assert.True(Host.StepUntil(() => Lesson is { IsCurrentStepFinished: false } && Lesson.CurrentStep != step, 60));
        }
        SceneManager.FindFirst<HexTutorialController>()!._SkipTutorialsBtn!.Clicked.Invoke();
    }

    /// <summary>Closes what tells of the victory.</summary>
    private void SailHome()
    {
        // Windows are closed inside the condition because several may follow one another. One that
        // is not fully opened yet is left for a later check.
        Assert.True(Host.StepUntil(() =>
        {
            if (VevIvaz.WindowManager.GetTopWindow() is { State: WindowDetail.WindowState.Opened } window)
                window.WindowController!.CloseWindow();
            return SaveData.PlayerProfileData.InitialLevelTutorialFinished;
        }, 120));
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager is { CurrentScreenID: "PlayView", NextScreenName: null }, 60));
    }

    /// <summary>Each word of the lark as a tap of the player.</summary>
    private void Do(string step)
    {
        // Input waits until the step is ready and no map event is playing. The result is not
        // checked: if the step cannot be done, the caller's own wait fails.
        Host.StepUntil(() => Lesson is { IsCurrentStepFinished: false } && !Match.World.MapSequencer.IsMapEventPlaying, 60);
        // A name without a case does nothing, which fits just those steps that end by themselves,
        // as "Arrive" and "Cheer" do.
        switch (step)
        {
            case "Arrive" or "Cheer":
                break;
            case "Welcome":
                Host.StepUntil(() => VevIvaz.WindowManager.GetTopWindow() is { State: WindowDetail.WindowState.Opened });
                VevIvaz.WindowManager.GetTopWindow()!.WindowController!.CloseWindow();
                break;
            case "Lit":
                Host.StepSeconds(1);
                Lesson!.ButtonHelper.Clicked.Invoke();
                break;
            case "Select" or "Again":
                Tap(Unit<HexLandUnit>());
                break;
            case "Village":
                Tap(2, 3);
                break;
            case "Room":
                Tap(4, 2);
                break;
            case "Hold":
                Host.StepSeconds(2);
                Assert.IsType<WaitingForInputState>(Match.GameState); // Else the button that he speaks of is hidden.
                Lesson!.ButtonHelper.Clicked.Invoke();
                break;
            case "Wait" or "Income":
                Match.MapEventAggregator!.Trigger(new EndTurnPAEvent(1));
                break;
            case "Capture" or "Beacon":
                // The unit may not be able to capture yet when the step begins, so this waits
                // until one can.
                Assert.True(Host.StepUntil(() => Keeper.GetOwnedEntitiesOfType<HumanoidHexUnit>()!.Any(unit => Match.CanCaptureCity(unit)), 60));
                var conqueror = Keeper.GetOwnedEntitiesOfType<HumanoidHexUnit>()!.First(unit => Match.CanCaptureCity(unit));
                // Selects the other units on the map in turn, since the bubble checked below must
                // not be left on after that.
                foreach (var other in Keeper.GetOwnedEntitiesOfType<HumanoidHexUnit>()!.Where(unit => unit != conqueror && unit.ContainerLocation is HexCell))
                    Match.SelectUnit(other);
                Assert.False(SceneManager.FindFirst<MapUIController>()!.MoveToNearCellBubbleTagBtn.SceneObject.Active); // It would hide the beacon.
                Match.MapEventAggregator!.Trigger(new CaptureCityByUnitPAEvent(conqueror));
                break;
            case "City":
                Tap(2, 3);
                break;
            case "Train":
                Use<ABuildUnitTechnologyPreset>(2, 3);
                break;
            case "Berries":
                Tap(2, 4);
                break;
            case "Gather":
                Use<ICityDevelopmentGatherResourcePreset>(2, 4);
                break;
            case "More":
                Tap(3, 3);
                Use<ICityDevelopmentGatherResourcePreset>(3, 3);
                break;
            case "Gift":
                Assert.True(Host.StepUntil(() => SceneManager.FindFirst<CityLvlUpRewardBtnController>() != null, 60));
                Host.StepSeconds(1);
                // The lesson must still stand at this step after a second: it has to wait for the
                // player's choice of reward.
                Assert.Equal("Gift", Lesson!.CurrentStep!.StepName);
                SceneManager.FindFirst<CityLvlUpRewardBtnController>()!.GetBelow<Engine.Ui.Button>()!.Clicked.Invoke();
                break;
            case "March":
                Host.StepSeconds(1);
                Assert.IsType<WaitingForInputState>(Match.GameState); // Else a panel covers who is to march.
                March();
                break;
        }
    }

    /// <summary>To the last town, striking the scout until he falls.</summary>
    private void March()
    {
        var unit = Keeper.GetOwnedEntitiesOfType<HumanoidHexUnit>()!.First(own => own.ContainerLocation is HexCell);
        // Twelve turns at most. If the town is not reached by then, the method just returns and
        // the caller notices that the step never ends.
        for (var turn = 0; turn < 12 && Cell(7, 4) != unit.ContainerLocation as HexCell; turn++)
        {
            Match.SelectUnit(unit);
            Host.StepSeconds(0.3f);
            // An enemy in range is attacked before any move; otherwise the unit goes to the
            // reachable cell nearest to the town at (7, 4).
            if (Match.GameState is UnitSelectedState { HasEnemyInRange: true } near)
            {
                Match.MapEventAggregator!.Trigger(new UnitAttackPAEvent(unit, near.UnitsInRange[0], Keeper, ReplaceDefeatedUnit: true));
            }
            else if (Match.GameState is UnitSelectedState { CellsInRange: { Count: > 0 } reach })
            {
                reach.MinBy(cell => cell.GetCellDistance(Cell(7, 4)))!.OnClicked();
            }
            Host.StepUntil(() => !Match.World.MapSequencer.IsMapEventPlaying && Match.GameState is not WaitingForActionToEndState, 60);
            Host.StepSeconds(1);
            // Leaves without ending the turn once the unit has arrived.
            if (Cell(7, 4) == unit.ContainerLocation as HexCell)
                return;
            // Taken before the turn ends: waiting for input alone could be true already in the old
            // turn, so the number must have grown too.
            var number = Match.World.TurnNumber;
            Match.MapEventAggregator!.Trigger(new EndTurnPAEvent(1));
            Host.StepUntil(() => Match.World.TurnNumber > number && Match.GameState is WaitingForInputState, 60);
        }
    }

    /// <summary>
    /// Takes the first unlocked technology of kind T, looking through those valid for the cell
    /// before those that build units. First throws if there is none, so a step whose technology is
    /// missing fails here.
    /// </summary>
    private void Use<T>(int x, int y)
    {
        var cell = Cell(x, y);
        var technology = Keeper.ResearchTree.GetSortedValidCellTechnologies(Match.World, cell, 1, ResearchScope.OnlyUnlocked).Select(offer => offer.Technology.Preset)
            .Concat(Keeper.ResearchTree.BuildUnitTechnologies.Where(offer => offer.IsUnlocked).Select(offer => offer.Preset)).First(preset => preset is T)!;
        Match.MapEventAggregator!.Trigger(new UseTechnologyOnCellPAEvent(technology, cell, null, 1));
    }

    /// <summary>
    /// Units that are not directly on a cell are passed over, as Tap needs the cell they stand on.
    /// </summary>
    private static T Unit<T>() where T : ABaseUnit => Keeper.GetOwnedEntitiesOfType<T>()!.First(unit => unit.ContainerLocation is HexCell);

    private static HexCell Cell(int x, int y) => Match.GameWorld.TryGetCell(new Position2D(x, y), out HexCell? cell) ? cell : throw new ArgumentException($"No cell {x}, {y}");

    private void Tap(ABaseUnit unit) => Tap((HexCell)unit.ContainerLocation!);
    private void Tap(int x, int y) => Tap(Cell(x, y));

    /// <summary>What the lesson has closed cannot be tapped.</summary>
    private void Tap(HexCell cell)
    {
        // Checked first because OnClicked is called on the cell directly; a cell the lesson keeps
        // closed then fails with its coordinates.
        Assert.True(Match.CanTap(cell), $"{cell.OffsetCoord} cannot be tapped");
        cell.OnClicked();
        Host.StepSeconds(0.3f);
    }
}
