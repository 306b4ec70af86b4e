/*
 * Plays matches in the running game and checks what is stored and paid, above all when the game is
 * killed on the way. A typical test starts a level, ends turns, forces a winner through an event
 * and restarts from the saved files. Two tests use WatchFiles to gather the states of the files
 * until a condition holds, then restart from each of them. After a restart, worlds, match and
 * balances are looked up again rather than kept in variables.
 */
using Map.Rules;
using Tavu.TurnBasedGame.Map.Controls;
using Tavu.View.Screen;
using Xunit;

namespace Larkmere.Tests.Levels;

/// <summary>From the choice of a level to its result, through the screens of the game.</summary>
public class PlayedLevelTests : PlayedLevelFixture
{
    [Theory]
    [InlineData("World01", 0, 2)]
    [InlineData("World07", 9, 4)]
    [InlineData("WorldH04", 5, 3)]
    public void A_level_is_played_left_resumed_and_won(string worldId, int level, int players)
    {
        // The preview is taken before the start, so that what the player was told can be held
        // against the match he gets.
        var told = AGame.Service<AdaptiveDifficultyManager>().GetPreview(World(worldId), level);
        StartLevel(worldId, level);
        // The list of players has one entry more than the level has players: the human is at index
        // 1 and the rivals follow, so two players make three entries.
        Assert.Equal((players + 1, told.MaxTurnsLimit, told.MapTypeSettings.Size), (Match.World.Players.Count, Match.GameWorld.MapData.MaxTurnsLimit, Match.World.MapData.MapSize));
        Assert.Equal(players - 1, told.AIPlayers.Count);
        EndTurn();
        EndTurn();
        Assert.Equal(3, Match.World.TurnNumber);
        var units = CountUnits();

        RestartAndResume(worldId, level);
        Assert.Equal((3, 1, units), (Match.World.TurnNumber, Match.World.CurrentPlayerNumber, CountUnits()));
        var capital = Match.GameWorld.Players[1].GetOwnedEntitiesOfType<HexCity>()![0];
        // After resuming, the camera must look at the player's own city, to within one unit.
        Assert.InRange(Vector3.Distance(capital.GetPosition(), AGame.Service<CameraController>().LookAtPosition), 0, 1);

        Match.MapEventAggregator!.Trigger(new ForceWinGameEvent(1));
        // Forcing the win does not remove the save; this call does. The restart below then shows
        // that this and the result have reached the files.
        Levels.DeleteSavedLevel(Levels.CreateEndGameContext(WorldLevelResultType.Won));
        Host.Step();
        Restart();
        Assert.False(Levels.HasSavedMap);
        // Won, in turn 3, with one match counted. The restart in the middle must not count as a
        // second match.
        Assert.Equal(new LevelStatsData(true, 3, 1), World(worldId).WorldData.GetLevelStatsData(level));
        // The index starts at 0, so winning level 9 gives ten completed levels, those before it
        // included.
        Assert.Equal(level + 1, World(worldId).WorldData.LevelsCompleted);
    }

    [Fact]
    public void A_match_is_in_the_players_hands_as_soon_as_he_sees_it()
    {
        AGame.Service<ScreenManager>().ChangeScreen("PlayView");
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager.NextScreenName == null));
        LetTestsPlay(World("World01"), 0);
        Levels.StartClassicMap(World("World01"), 0);
        // GameStarted alone is not enough: half a second later the match must already wait for
        // input, with no change of screen pending.
        Assert.True(Host.StepUntil(() => SceneManager.FindFirst<ClassicGameStateController>() is { GameStarted: true }, 60));
        Host.StepSeconds(0.5f);
        Assert.IsType<WaitingForInputState>(Match.GameState);
        Assert.Null(VevIvaz.ScreenManager.NextScreenName);
    }

    [Fact]
    public void A_level_is_lost_when_its_turns_are_over()
    {
        StartLevel("World01", 0);
        Assert.Equal(40, Match.GameWorld.MapData.MaxTurnsLimit);
        // Lowered from 40 so that the match runs out after two turns.
        Match.GameWorld.MapData.MaxTurnsLimit = 2;
        EndTurn();
        // The last turn is ended by the bare event, followed by a wait for the end of the match,
        // since no third turn comes.
        Match.MapEventAggregator!.Trigger(new EndTurnPAEvent(1));
        Assert.True(Host.StepUntil(() => Match.GameEnded, 600));
        Assert.Equal(new LevelStatsData(false, LevelStatsData.NeverWon, 1), World("World01").WorldData.GetLevelStatsData(0));
        // A defeat must leave the second level, index 1, locked.
        Assert.False(World("World01").WorldData.GetProgress().IsLevelUnlocked(1));
    }

    [Fact]
    public void Who_is_killed_between_victory_and_payment_wins_for_the_first_time_again()
    {
        StartLevel("World01", 0);
        EndTurn();
        // Each pass wins and then restarts before anything is paid. The match must still be there
        // to resume, or the second pass could not win it again.
        for (var time = 0; time < 2; time++)
        {
            Match.MapEventAggregator!.Trigger(new ForceWinGameEvent(1));
            Host.Step();
            RestartAndResume("World01", 0);
        }
        // Two victories in the same match still count as one match, won in turn 2.
        Assert.Equal(new LevelStatsData(true, 2, 1), World("World01").WorldData.GetLevelStatsData(0));
    }

    /// <summary>Through the windows after the match, as a player sees them.</summary>
    [Theory]
    [InlineData(1, 200)]
    [InlineData(2, 20)]
    public void Whenever_the_game_is_killed_a_match_is_paid_once(int winner, int pay)
    {
        // Winner 2 is the rival, so that case checks the 20 gold of a defeat.
        StartLevel("World01", 0);
        EndTurn();
        var gold = Gold();
        Match.MapEventAggregator!.Trigger(new ForceWinGameEvent(winner));
        var moments = WatchFiles(() => VevIvaz.ScreenManager is { CurrentScreenID: "PlayView", NextScreenName: null });

        var paid = 0;
        foreach (var files in moments)
        {
            RestartFrom(files);
            // Payment and removal of the save must reach the files together. A saved match beside
            // the new balance would be paid again; no match beside the old balance would never be
            // paid.
            Assert.Equal(Levels.HasSavedMap ? gold : gold + pay, Gold());
            paid += Levels.HasSavedMap ? 0 : 1;
        }
        // At least one state must lie before the payment and one after it, otherwise the loop
        // would have proved nothing about the moment between them.
        Assert.InRange(paid, 1, moments.Count - 1);

        static int? Gold() => AGame.Service<PlayerManager>().GetSoftCurrencyBalance();
    }

    [Fact]
    public void A_result_that_cannot_be_shown_is_paid_and_over()
    {
        StartLevel("World01", 0);
        EndTurn();
        var gold = Owned("CurrencyGold");
        // The null entry in the list is what makes the window fail while it opens. Both expected
        // messages are announced before that happens.
        var context = Levels.CreateEndGameContext(WorldLevelResultType.Won, Match.GameWorld.Players[1] as HexPlayer, [null!]);
        Host.Expect("NullReferenceException");
        Host.Expect("PrepareToOpenWindow");
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowAfterLevel")!, context);
        Host.Step();
        Restart();
        // The pay must not depend on the window: the gold is there and the match cannot be
        // resumed, although nothing was shown.
        Assert.Equal((gold + 200, false), (Owned("CurrencyGold"), Levels.HasSavedMap));
    }

    [Fact]
    public void In_the_first_match_everything_is_given()
    {
        var level = Worlds.TutorialLevel;
        level.mode = Assets.Load<GameMode>("ModeClassic")!;
        Levels.StartPredefinedMap(level, "Tutorial", isTutorial: true);
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager is { CurrentScreenID: "Dungeon", NextScreenName: null }));
        Assert.Equal("Tutorial", Levels.CurrentLevelContext!.UniqueID);
        Assert.False(Levels.AttemptToDequeuePendingLuckyWheel());
        var (keeper, rival) = (Match.GameWorld.Players[1], Match.GameWorld.Players[2]);
        Assert.Equal(["UnitBowman", "UnitSwordsman"], KindsOf(keeper));
        Assert.Equal(["UnitScout"], KindsOf(rival));
        Assert.Equal(40, keeper.Wallet.GetCurrencyPocket<int>(Match.GameWorld.MapData.MainCurrency)!.Value);

        // Sorted by name, so the order in which units were placed does not matter. Transporters
        // are left out.
        static List<string> KindsOf(HexPlayer player) => [.. player.GetOwnedEntitiesOfType<ABaseUnit>()!.Where(unit => unit is not ITransporterUnit)
            .Select(unit => unit.PresetName!).Order()];
    }

    [Fact]
    public void A_game_that_is_killed_costs_at_most_the_present_turn()
    {
        var world = World("World01");
        LetTestsPlay(world, 0);
        Levels.StartClassicMap(world, 0);
        var moments = WatchTurn(1);
        for (var turn = 2; turn <= 3; turn++)
        {
            Match.MapEventAggregator!.Trigger(new EndTurnPAEvent(1));
            moments.AddRange(WatchTurn(turn));
        }
        // The lower bound makes sure that there are states to test, the upper one that the game
        // does not write its files too often.
        Assert.InRange(moments.Count, 4, 30);
        Match.MapEventAggregator!.Trigger(new ForceWinGameEvent(1));
        Levels.SettleLevel(Levels.CreateEndGameContext(WorldLevelResultType.Won));
        Host.Step();
        // Read before the loop, because each RestartFrom puts older files in place.
        var end = ReadFiles();

        foreach (var (files, turn) in moments)
        {
            RestartFrom(files);
            using var saved = new SinglePlayerMapData(LevelManager.SaveName);
            Assert.Equal(saved.MapDS != null, Levels.HasSavedMap);
            // A state gathered on the way to turn 3 must hold turn 2 or 3. No saved match counts
            // as 0, which passes only on the way to turn 1, so the save must not vanish between
            // later turns.
            Assert.InRange(saved.MapDS == null ? 0 : saved.TurnNumber, turn - 1, turn);
        }
        RestartFrom(end);
        Assert.False(Levels.HasSavedMap);
        Assert.Equal(1, World("World01").WorldData.LevelsCompleted);
    }

    /// <summary>Until the human is at the helm.</summary>
    private List<(Dictionary<string, byte[]> Files, int Turn)> WatchTurn(int turn) =>
        WatchFiles(() => SceneManager.FindFirst<ClassicGameStateController>() is { GameStarted: true, GameState: WaitingForInputState } match && match.World.TurnNumber >= turn)
            .ConvertAll(files => (files, turn));

    private static int CountUnits() => Match.GameWorld.Players.Sum(player => player.GetCountOfOwnedEntitiesOfType<ABaseUnit>(recursive: true));
}
