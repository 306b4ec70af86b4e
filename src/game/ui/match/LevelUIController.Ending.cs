using Engine.Animation;
using Tavu.TurnBasedGame.Map.GameActions;
using UI.Menu;

namespace UI.LevelUI;

/// <summary>How a match ends for the player: the way from his last turn to the result.</summary>
public sealed partial class LevelUIController
{
    public const string QuitMapEventID = "__quitMap";
    public const string SaveQuitMapEventID = "__saveAndQuitMap";

    private const string SettingsContext = "Level";
    private const int LocalPlayerNumber = 1;
    private const float SecondsToResult = 3;

    [Authored] private WindowDefinition _winLoseWindow = null!;
    /// <summary>The first word in its place for who earned all of a daily task without a victory.</summary>
    [Authored] private WindowDefinition _taskReachedWindow = null!;

    private bool _isResultOnItsWay;

    private void OnSettingsWindowClosed(WindowReturnData returned)
    {
        if (!returned.TryCastResult<string>(out var result))
            return;
        if (result == QuitMapEventID)
            QuitGame(finished: false);
        else if (result == SaveQuitMapEventID)
            SaveAndQuitGame();
    }

    /// <summary>The match was saved when its present turn began, and waits there.</summary>
    private void SaveAndQuitGame()
    {
        if (_gameStateController!.GameEnded)
            return;
        _gameStateController.GameEnded = true;
        VevIvaz.ScreenManager.ChangeScreen(ScreenIDs.PLAY_SCREEN);
    }

    /// <summary>Once in a match.</summary>
    /// <param name="finished">False when the player gives up.</param>
    private void QuitGame(bool finished)
    {
        if (_isResultOnItsWay || VevIvaz.ScreenManager.NextScreenName != null)
            return;
        _isResultOnItsWay = true;
        VevIvaz.WindowManager.CloseWindowsOfScreen();
        _settingsButton.SceneObject.SetActive(false);
        _autoplayUI.OrNull()?.ForceDisabled = true;
        var player = FindJudged(finished);
        var isWinner = finished && player.PlayerNumber != LocalPlayerNumber || GlobalData.Get<GameMode>().IsLocalPlayerWinner(_gameStateController!, localSurrender: !finished);
        HideBanners();
        if (!finished)
            StopMatch();
        if (!AGame.TryGetService(out LevelManager? levels) || World is not GameWorld world)
            return;

        RecordPlayers(world);
        var result = !finished ? WorldLevelResultType.Surrender : isWinner ? WorldLevelResultType.Won : WorldLevelResultType.Lost;
        var context = levels.CreateEndGameContext(result, player as HexPlayer, world.Players, CountStats(world), MayBardSing(levels));
        // Matches of the player's own making belong to no level, which would forget them.
        if (context.LevelContext == null && world.MapData is SinglePlayerMapData { MapDS: { } match })
            MapDataUtils.DeleteSave(match.SaveID);
        FinalMapReveal(world);
        if (isWinner)
            _triumph.Cheer(times: 5);
        StartRoutine(HandleMatchEndAnimation(levels, context, finished, isWinner));
    }

    /// <summary>Whose result is told: where several humans share the screen, that of the one who has won, or who gives up.</summary>
    private IPlayer FindJudged(bool finished) =>
        World.Players.FirstOrDefault(player => player.IsLocalPlayer && (finished ? !player.BaseData.IsDefeated : player == World.CurrentPlayer))
            ?? World.GetPlayerByItsNumber(LocalPlayerNumber)!;

    /// <summary>Nobody plays on, and taps on the map mean nothing.</summary>
    private void StopMatch()
    {
        _gameStateController!.GameEnded = true;
        _gameController!.IntelligenceController?.StopIfPlaying();
        _gameStateController.GameState = new GameOverState(_gameStateController);
    }

    private IEnumerator HandleMatchEndAnimation(LevelManager levels, EndGameContext context, bool finished, bool isWinner)
    {
        yield return Wait.Seconds(SecondsToResult);
        _levelObjectiveDisplay.OrNull()?.SetObjectiveDisplayVisibility(false);
        var (windows, resultWindow) = (VevIvaz.WindowManager, levels.GetCurrentAfterLevelWindow());
        if (finished)
            windows.OpenWindowOnRoot(!isWinner && context.HasReachedTask ? _taskReachedWindow : _winLoseWindow, isWinner, _ => windows.OpenWindowOnRoot(resultWindow, context));
        else
            windows.OpenWindowOnRoot(resultWindow, context);
    }

    private static OnEndGameCalculatedStats CountStats(GameWorld world) => new(
        world.TurnNumber,
        world.WorldPlayTime,
        world.GetPlayerByItsNumber(LocalPlayerNumber)!.GetCountOfOwnedEntitiesOfType<HexCity>(recursive: true),
        world.Cities.Count,
        OnEndGameCalculatedStats.GetPlayerResearchTreeInSerializedForm(world, LocalPlayerNumber));

    private void RecordPlayers(GameWorld world)
    {
        if (AggregativeLevelStatsManager.Stats is not { } statistics)
            return;
        foreach (var player in world.Players.OfType<HexPlayer>())
        {
            if (_gameController!.IntelligenceController is AIntelligenceController brains && brains.TryGetBrainForPlayer(player.PlayerNumber, out var brain))
                statistics.SetPlayerBrainId(player.IsLocalPlayer, player.PlayerNumber, brain.AnalyticsId);
            statistics.SetPlayerScoreReached(player.IsLocalPlayer, player.PlayerNumber, player.GetTotalScore());
        }
    }

    /// <summary>Not for newcomers, nor after a match in which the player has listened, paid or let others play.</summary>
    private bool MayBardSing(LevelManager levels) =>
        AggregativeLevelStatsManager.Stats is { SkippedAdsShownAmount: 0, AdRewardGemPurchaseShownAmount: 0, AmountOfTurnsAutoplayEnabled: <= 0 }
        && levels.CurrentLevelContext is WorldLevelContext { World.WorldNumber: > 2 }
        && _rewardedVideosWatched == 0;

    /// <summary>The player sees the whole map, also what he has never found.</summary>
    private static void FinalMapReveal(GameWorld world)
    {
        var size = world.MapData.MapSize;
        if (!world.TryGetCell(new Position2D(size.Width / 2, size.Height / 2), out HexCell? centre))
            return;
        world.MapSequencer.AppendMapEvent(new MoveCameraSAction(centre.Transform.Position, time: 1.5f, shortenTimeUnderDistance: 10, Ease.InOutQuad));
        world.MapEventAggregator.Trigger(new RevealCellsInCellRadiusEvent(centre, size.Width, Math.Max(LocalPlayerNumber, world.Observer), AddScore: false,
            AnimateCameraAndPlaySound: true, AnimateBack: false, Duration: 2.5f, ScaleMultiplication: 3));
    }
}
