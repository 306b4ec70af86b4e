using Map.Rules;
using Tavu.TurnBasedGame.AI;
using Xunit;

namespace Larkmere.Tests.Levels;

/// <summary>Base of tests that play levels through the screens of the game. Player 1 waits for the test, all others end their turns at once.</summary>
public abstract class PlayedLevelFixture : LevelFixture
{
    protected override float FrameSeconds => 0.1f;

    protected static ClassicGameStateController Match => SceneManager.FindFirst<ClassicGameStateController>()!;

    /// <summary>The names of all windows that are open.</summary>
    protected static string Windows => string.Join(" ", VevIvaz.WindowManager.OpenedWindows.Select(window => window.WindowDefinition!.ID));
    /// <summary>The name of the one on top.</summary>
    protected static string? OpenWindow => VevIvaz.WindowManager.OpenedWindows.LastOrDefault()?.WindowDefinition!.ID;

    /// <param name="level">Its index.</param>
    protected void StartLevel(string worldId, int level)
    {
        var world = World(worldId);
        LetTestsPlay(world, level);
        AGame.Service<AdaptiveDifficultyManager>().TryToRecalculateOnWorldLevelOpening(worldId, world.WorldModeDiff);
        Levels.StartClassicMap(world, level);
        AwaitHuman();
    }

    /// <summary>Ends the game and goes on with the saved match after its next start.</summary>
    protected void RestartAndResume(string worldId, int level)
    {
        Restart();
        LetTestsPlay(World(worldId), level);
        Assert.True(Levels.HasSavedMap);
        Levels.ResumeCurrentLevel();
        AwaitHuman();
    }

    protected void EndTurn()
    {
        var turn = Match.World.TurnNumber;
        Match.MapEventAggregator!.Trigger(new EndTurnPAEvent(1));
        Assert.True(Host.StepUntil(() => Match.World.TurnNumber > turn && Match.World.CurrentPlayerNumber == 1, 600));
        AwaitHuman();
    }

    protected void AwaitHuman() => Assert.True(Host.StepUntil(() => SceneManager.FindFirst<ClassicGameStateController>() is { GameState: WaitingForInputState } match
        && !match.World.MapSequencer.IsMapEventPlaying && VevIvaz.ScreenManager.NextScreenName == null, 600), "The human never comes to the helm");

    /// <summary>Also for matches that are read from files.</summary>
    protected static void LetTestsPlay(WorldDefinition world, int level)
    {
        var brains = (List<PlayerBrain>)GlobalData.Get<PlayerBrainDefinitions>().Definitions;
        for (var i = 0; i < brains.Count; i++)
        {
            var brain = DataAsset.Make<IdleBrain>(brains[i].AssetName);
            brain.SaveID = brains[i].SaveID;
            brain.IsLocal = brain.SaveID == "BrainPlayer";
            brains[i] = brain;
        }
        ref var settings = ref world.Levels[level];
        settings.MainPlayer.mapGenPlayer.Brain = brains.Find(brain => brain.SaveID == "BrainPlayer")!;
        settings.NaturePlayer.mapGenPlayer.Brain = brains.Find(brain => brain.SaveID == "BrainNature")!;
        Assert.True(Assets.Load<AdaptiveDifficultyHandler>("Difficulty")!.Config.TryGetWorldSetup(world.UniqueID, out var setup));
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
        gameStateController.GameState = IsLocal ? new WaitingForInputState(gameStateController) : new AITurnState(gameStateController);
        if (!IsLocal)
            StartTurn(PlayTurn());
    }

    private IEnumerator PlayTurn()
    {
        while (GameStateController!.MapSequencer!.IsMapEventPlaying)
            yield return null;
        EndTurn();
    }
}
