/*
 * Plays levels from their start through saving, restarting and winning, and checks what is left in
 * the files. LetTestsPlay first swaps the brains for IdleBrain, so that rivals end their turns at
 * once and player 1 waits for the test. EndTurn and AwaitHuman then carry a match from one human
 * turn to the next. WatchFiles does the same but collects the states of the files on the way, and
 * the test about a killed game restarts from each of them.
 */
using Map.Rules;
using Map.World;
using Tavu.TurnBasedGame.AI;
using Tavu.TurnBasedGame.Map;
using Tavu.View.Screen;
using Xunit;

namespace Larkmere.Tests.Levels;

/// <summary>From the choice of a level to its result, through the screens of the game.</summary>
public class PlayedLevelTests : LevelFixture
{
    protected override float FrameSeconds => 0.1f;

    /// <summary>
    /// Looked up anew each time, because a restart or a newly loaded match brings another
    /// controller and a kept one would be out of date.
    /// </summary>
    private static ClassicGameStateController Match => SceneManager.FindFirst<ClassicGameStateController>()!;

    [Theory]
    [InlineData("World01", 0, 2)]
    [InlineData("World07", 9, 4)]
    [InlineData("WorldH04", 5, 3)]
    public void A_level_is_played_left_resumed_and_won(string worldId, int level, int players)
    {
        var world = World(worldId);
        // Must come before the map is started, as the match takes its players' brains from these
        // settings.
        LetTestsPlay(world, level);
        AGame.Service<AdaptiveDifficultyManager>().TryToRecalculateOnWorldLevelOpening(worldId, world.WorldModeDiff);
        world.WorldData.Unlocked = true;
        Levels.StartClassicMap(world, level);
        AwaitHuman();
        Assert.Equal(players + 1, Match.World.Players.Count);
        EndTurn();
        EndTurn();
        Assert.Equal(3, Match.World.TurnNumber);
        // Counted just before the restart; the resumed match must have the same units.
        var units = CountUnits();

        Restart();
        // The restart loads the definitions anew, with their own brains, so they are swapped again
        // before the match resumes.
        LetTestsPlay(World(worldId), level);
        Assert.True(Levels.HasSavedMap);
        Assert.Equal($"{world.WorldNumber}-{level + 1}", Levels.CurrentLevelContext!.UniqueID);
        Levels.ResumeCurrentLevel();
        AwaitHuman();
        Assert.Equal((3, 1, units), (Match.World.TurnNumber, Match.World.CurrentPlayerNumber, CountUnits()));

        Match.MapEventAggregator!.Trigger(new ForceWinGameEvent(1));
        var result = Levels.CreateEndGameContext(WorldLevelResultType.Won);
        Levels.DeleteSavedLevel(result);
        Host.Step();

        Restart();
        Assert.False(Levels.HasSavedMap);
        Assert.Equal(new LevelStatsData(true, 3, 1), World(worldId).WorldData.GetLevelStatsData(level));
        // Counts up to the level that was won, even if the earlier ones were never played: level 9
        // alone gives 10.
        Assert.Equal(level + 1, World(worldId).WorldData.LevelsCompleted);
    }

    [Fact]
    public void A_game_that_is_killed_costs_at_most_the_present_turn()
    {
        var world = World("World01");
        LetTestsPlay(world, 0);
        Levels.StartClassicMap(world, 0);
        var moments = WatchFiles(turn: 1);
        for (var turn = 2; turn <= 3; turn++)
        {
            // Triggered directly instead of through EndTurn, which would step the frames itself
            // and leave WatchFiles nothing to see.
            Match.MapEventAggregator!.Trigger(new EndTurnPAEvent(1));
            moments.AddRange(WatchFiles(turn));
        }
        // Too few states would mean that the saving was missed; the upper bound limits how often
        // the files may change.
        Assert.InRange(moments.Count, 4, 30);
        Match.MapEventAggregator!.Trigger(new ForceWinGameEvent(1));
        Levels.ForgetSavedLevel(Levels.CreateEndGameContext(WorldLevelResultType.Won));
        Host.Step();
        var end = ReadFiles();

        foreach (var (files, turn) in moments)
        {
            RestartFrom(files);
            using var saved = new SinglePlayerMapData(LevelManager.SaveName);
            Assert.Equal(saved.MapDS != null, Levels.HasSavedMap);
            // A state noted on the way to turn 3 may hold turn 2 or 3. No saved map counts as 0,
            // which passes only on the way to turn 1.
            Assert.InRange(saved.MapDS == null ? 0 : saved.TurnNumber, turn - 1, turn);
        }
        // After the win the saved map is gone, but the completed level stays.
        RestartFrom(end);
        Assert.False(Levels.HasSavedMap);
        Assert.Equal(1, World("World01").WorldData.LevelsCompleted);
    }

    /// <summary>Plays on until the human is at the helm. Gives every state that the files were in meanwhile.</summary>
    private List<(Dictionary<string, byte[]> Files, int Turn)> WatchFiles(int turn)
    {
        List<(Dictionary<string, byte[]> Files, int Turn)> states = [];
        // Until the match is loaded there is no controller, and the loop goes on. The turn is
        // checked as well, because right after the end of a turn the old one may still be showing.
        while (SceneManager.FindFirst<ClassicGameStateController>() is not { GameStarted: true, GameState: WaitingForInputState } match || match.World.TurnNumber < turn)
        {
            Host.Step();
            var files = ReadFiles();
            // Only changes are kept. A file with a new name is compared with nothing and so counts
            // as changed, unless it is empty.
            if (states.Count == 0 || files.Count != states[^1].Files.Count || files.Any(file => !file.Value.AsSpan().SequenceEqual(states[^1].Files.GetValueOrDefault(file.Key))))
                states.Add((files, turn));
        }
        return states;
    }

    private static int CountUnits() => Match.GameWorld.Players.Sum(player => player.GetCountOfOwnedEntitiesOfType<ABaseUnit>(recursive: true));

    private void EndTurn()
    {
        // Read before the event, so that the wait can tell the next turn from this one.
        var turn = Match.World.TurnNumber;
        Match.MapEventAggregator!.Trigger(new EndTurnPAEvent(1));
        Assert.True(Host.StepUntil(() => Match.World.TurnNumber > turn && Match.World.CurrentPlayerNumber == 1, 600));
        AwaitHuman();
    }

    /// <summary>
    /// Waiting for input is not enough: a map event may still be playing or a screen still
    /// changing.
    /// </summary>
    private void AwaitHuman() => Assert.True(Host.StepUntil(() => SceneManager.FindFirst<ClassicGameStateController>() is { GameState: WaitingForInputState } match
        && !match.World.MapSequencer.IsMapEventPlaying && VevIvaz.ScreenManager.NextScreenName == null, 600), "The human never comes to the helm");

    /// <summary>Player 1 waits for the test, all others end their turns at once.</summary>
    private static void LetTestsPlay(WorldDefinition world, int level)
    {
        // The cast opens the shared list for changes, so lookups through the definitions find the
        // idle brains too.
        var brains = (List<PlayerBrain>)GlobalData.Get<PlayerBrainDefinitions>().Definitions;
        for (var i = 0; i < brains.Count; i++)
        {
            var brain = DataAsset.Make<IdleBrain>(brains[i].AssetName);
            // The SaveID stays the same, so the lookups below and saved games find the new brain
            // under the old ID.
            brain.SaveID = brains[i].SaveID;
            brain.IsLocal = brain.SaveID == "BrainPlayer";
            brains[i] = brain;
        }
        // Taken by reference, so that the changes reach the world's own entry and not a copy.
        ref var settings = ref world.Levels[level];
        settings.MainPlayer.mapGenPlayer.Brain = brains.Find(brain => brain.SaveID == "BrainPlayer")!;
        settings.NaturePlayer.mapGenPlayer.Brain = brains.Find(brain => brain.SaveID == "BrainNature")!;
        Assert.True(Assets.Load<AdaptiveDifficultyHandler>("Difficulty")!.Config.TryGetWorldSetup(world.UniqueID, out var setup));
        // Replaces each rival's brain by the idle one with the same SaveID; their number and order
        // stay.
        setup.LevelSetups[level].EnemyBrainTypes = setup.LevelSetups[level].EnemyBrainTypes.ConvertAll(rival => brains.Find(brain => brain.SaveID == rival.SaveID)!);
    }
}

/// <summary>Leaves the human to the test; a rival ends its turn as soon as the map is at rest.</summary>
public sealed class IdleBrain : PlayerBrain
{
    [Authored] public bool IsLocal;

    public override bool IsLocalPlayer => IsLocal;

    public override void Play(AGameStateController gameStateController, int playerNumber, IRandom? rng)
    {
        base.Play(gameStateController, playerNumber, rng);
        // For the human this state is what AwaitHuman and WatchFiles wait for.
        gameStateController.GameState = IsLocal ? new WaitingForInputState(gameStateController) : new AITurnState(gameStateController);
        if (!IsLocal)
            StartTurn(PlayTurn());
    }

    private IEnumerator PlayTurn()
    {
        // Looks once per frame; with nothing playing, the turn ends without a wait.
        while (GameStateController!.MapSequencer!.IsMapEventPlaying)
            yield return null;
        EndTurn();
    }
}
