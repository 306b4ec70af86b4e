/*
 * Plays the first level of "World01" and checks when the hint manager speaks and falls silent.
 * Tests start a level, let AwaitHint step the game until a hint is active, and then act on the
 * world, on the hint itself or on the event aggregator. The siege test goes round the manager and
 * asks one hint directly whether it is relevant.
 */
using Hints;
using Larkmere.Tests.Levels;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Tutorials;

/// <summary>What players are told in a match of the campaign.</summary>
public class HintTests : PlayedLevelFixture
{
    private static HexHintsManager Hints => SceneManager.FindFirst<HexHintsManager>()!;

    [Fact]
    public void Who_waits_gets_a_hint_about_his_land_and_people_also_in_a_match_that_he_resumes()
    {
        // AwaitHint must come first, as it also asserts that a freshly started level has no active
        // hint.
        StartLevel("World01", 0);
        AwaitHint();
        // Asking as many times as there are hints gives the circular search one turn for each.
        // Other kinds may turn up too, since Superset only demands that these two are among them.
        HashSet<Type> kinds = [];
        for (var i = 0; i < Hints.Hints.Length; i++)
            if (Hints.GetNextHint(checkIfCompleted: false, getCircularWithoutPriorities: true) is { } hint)
                kinds.Add(hint.GetType());
        Assert.Superset(new HashSet<Type> { typeof(MoveUnitHint), typeof(UnlockAvailableResearchHint) }, kinds);

        EndTurn();
        RestartAndResume("World01", 0);
        AwaitHint();
    }

    [Fact]
    public void Nobody_speaks_of_the_land_while_a_city_is_about_to_fall()
    {
        StartLevel("World01", 0);
        // The hint is shown to be relevant before the siege, so that the later False can only come
        // from what happens to the city.
        var (world, research) = ((GameWorld)Match.World, Hints.Hints.OfType<UnlockAvailableResearchHint>().Single());
        research.UpdateHint();
        Assert.True(research.IsHintRelevant());
        var city = world.CurrentPlayer!.GetFirstOwnedEntityOfType<BaseCity>()!;
        world.CreateNewUnit(Assets.Load<BaseUnitPreset>("UnitAxeman")!, city.BaseCell, world.Players[2], Direction.S);
        city.SetSiegeTurn(1, notify: true);
        research.UpdateHint();
        Assert.False(research.IsHintRelevant());
    }

    [Fact]
    public void A_bubble_goes_with_the_deed_that_it_asked_for_and_the_next_one_comes()
    {
        StartLevel("World01", 0);
        AwaitHint();
        Hints.ActiveHint!.CompleteHint();
        // The step is short because AwaitHint next asserts that no hint is active, so the
        // following one must not have come yet.
        Host.StepSeconds(0.1f);
        Assert.False(SceneManager.FindFirst<UI.LevelUI.MapUIController>()!.HintButtonMapUI.SceneObject.Active);
        AwaitHint();
    }

    [Fact]
    public void A_bubble_goes_when_the_coins_for_it_went_into_a_research()
    {
        StartLevel("World01", 0);
        AwaitHint();
        var player = (ATechPlayer)Match.World.CurrentPlayer!;
        // Only the event is raised and no time is stepped, so the hint has to go within the
        // Trigger call.
        Match.World.MapEventAggregator.Trigger(new ResearchUnlockedEvent(player.ResearchTree.GetResearch(Assets.Load<ResearchPreset>("ResearchHarvest")!)!, player));
        Assert.Null(Hints.ActiveHint);
    }

    [Fact]
    public void A_bubble_goes_when_its_unit_was_healed_and_is_done()
    {
        StartLevel("World01", 0);
        AwaitHint();
        var (world, player) = ((GameWorld)Match.World, (ABasePlayer)Match.World.CurrentPlayer!);
        var unit = world.CreateNewUnit(Assets.Load<BaseUnitPreset>("UnitAxeman")!, player.GetFirstOwnedEntityOfType<BaseCity>()!.BaseCell, player, Direction.S);
        // The unit is hurt first, so that the heal event concerns one that has lost a hit point.
        unit.BaseData.ChangeHitPointsBy(-1, notify: true);
        world.MapEventAggregator.Trigger(new UnitHealByPlayerPAEvent(unit, player, UnitHealType.AdManual));
        Assert.Null(Hints.ActiveHint);
    }

    [Theory]
    [InlineData(true, 0, "WindowIntro")]
    [InlineData(true, 1, null)]
    [InlineData(false, 0, null)]
    public void Who_skipped_the_first_match_reads_what_it_is_all_about(bool hasSkipped, int levelsWon, string? window)
    {
        // The intro opens only when the match was skipped and no level is won yet. A null window
        // means that none is open after a second.
        SaveData.PlayerProfileData.InitialLevelTutorialSkipped = hasSkipped;
        World("World01").WorldData.LevelsCompleted = levelsWon;
        StartLevel("World01", 0);
        Host.StepSeconds(1);
        Assert.Equal(window, OpenWindow);
    }

    private void AwaitHint()
    {
        // A hint that is still active fails here, so callers must have got rid of the last one.
        // The next has five seconds to come, and its button must show with it.
        Assert.Null(Hints.ActiveHint);
        Assert.True(Host.StepUntil(() => Hints.ActiveHint != null, 5), "Nobody says what could be done");
        Assert.True(SceneManager.FindFirst<UI.LevelUI.MapUIController>()!.HintButtonMapUI.SceneObject.Active);
    }
}
