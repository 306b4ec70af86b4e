using System.Threading.Tasks;
using Questboard;
using Tavu.Services;
using Tavu.View.Notifications;
using UI.Menu;

namespace Levels;

/// <summary>A new match takes the place of the last one in the files before anything else happens: an old map never counts as a new level.</summary>
public sealed partial class LevelManager
{
    private Routine? _start;
    private Task<MapGenerationResult?>? _mapMaking;
    private bool _pendingLuckyWheelOnMatchStart;

    /// <summary>True once for each new match that begins with a turn of the wheel.</summary>
    public bool AttemptToDequeuePendingLuckyWheel()
    {
        var isPending = _pendingLuckyWheelOnMatchStart;
        _pendingLuckyWheelOnMatchStart = false;
        return isPending;
    }

    /// <summary>To be called in the frame in which the player pays for a match, which begins some time later.</summary>
    /// <param name="price">None for a song.</param>
    public void NotePaidStart(CurrencyAmountInt? price, DailyTaskDefinition? task = null)
    {
        ReturnPaidStart();
        SaveData.ApplicationData.PaidStart = new PaidStart(price, task);
    }

    /// <param name="levelIndex">From 0.</param>
    public void StartClassicMap(WorldDefinition world, int levelIndex)
    {
        if (IsStarting())
            return;
        var level = Adjust(world.GetLevelDefinition(levelIndex), world.UniqueID, levelIndex, useHighestReachedWorld: false);
        Begin(new WorldLevelContext(world, levelIndex + 1, GameVersion), new LevelMatchMaker(level));
        _pendingLuckyWheelOnMatchStart = true;
    }

    public void StartDailyTask(DailyTaskDefinition taskDefinition)
    {
        if (IsStarting())
            return;
        var level = Adjust(taskDefinition.LevelDefinition, taskDefinition.SaveID, levelIndex: 0, useHighestReachedWorld: true);
        Begin(new DailyTaskLevelContext(taskDefinition, taskDefinition.CurrentStartPrice, GameVersion), new LevelMatchMaker(level));
        _pendingLuckyWheelOnMatchStart = true;
        taskDefinition.OnMapStarted();
    }

    /// <summary>A match in which everything is given, as the first one.</summary>
    public void StartPredefinedMap(PredefinedLevelDefinition definition, string mapID, bool isTutorial)
    {
        if (!IsStarting())
            Begin(new SimpleLevelContext(mapID, GameVersion), new PredefinedMatchMaker(definition), isTutorial);
    }

    public void StartSingleMap(LevelDefinition level, string mapID)
    {
        if (!IsStarting())
            Begin(new SimpleLevelContext(mapID, GameVersion), new LevelMatchMaker(level));
    }

    /// <summary>The game may have been closed between the payment and the match.</summary>
    protected override void WhenStarted()
    {
        base.WhenStarted();
        AGame.AddOnServiceCallback<ICurrencyManager>(_ =>
        {
            if (SaveData.ApplicationData.PaidStart is { HasBegun: true } && MatchSummary.Find(SaveName) != null)
                SaveData.ApplicationData.PaidStart = null;
            ReturnPaidStart();
        });
    }

    /// <summary>The content that another thread still reads must not go before it has ended.</summary>
    protected override void WhenDestroyed()
    {
        if (_mapMaking != null)
            Task.WaitAny(_mapMaking);
        base.WhenDestroyed();
    }

    private static Version GameVersion => AGame.Instance!.GameVersion.Version;

    private static LevelDefinition Adjust(LevelDefinition level, string id, int levelIndex, bool useHighestReachedWorld) =>
        AGame.TryGetService(out AdaptiveDifficultyManager? difficulty)
            && difficulty.TryToGetAdaptiveDifficultyWorldLevelSettings(id, levelIndex, level, out var adjusted, useHighestReachedWorld) ? adjusted : level;

    private bool IsStarting()
    {
        if (_start is not { IsRunning: true })
            return false;
        Debug.LogWarning("[LevelManager] A match is being started already");
        return true;
    }

    private void Begin(ILevelContext context, AMatchMaker maker, bool isTutorial = false)
    {
        MapDataUtils.DeleteSave(SaveName);
        SaveData.WorldData.LevelRunAggregativeStats = null;
        SaveData.WorldData.TurnLedger = new TurnLedger();
        SaveData.ApplicationData.SavedProgress = new ProgressSaveData(context);
        if (SaveData.ApplicationData.PaidStart is { } paid)
            SaveData.ApplicationData.PaidStart = paid with { HasBegun = true };
        _pendingLuckyWheelOnMatchStart = false;
        _start = StartRoutine(Shielded(MakeMatch(maker, isTutorial)));
    }

    private IEnumerator MakeMatch(AMatchMaker maker, bool isTutorial)
    {
        _mapMaking = Task.Run(maker.MakeMap);
        yield return Wait.For(_mapMaking);
        SinglePlayerMapData? match = null;
        try
        {
            if (_mapMaking.Result is { } map)
                match = maker.CreateMatch(map, SaveName, AutoplayBasicBrain, AutoplayPremiumBrains);
        }
        catch (Exception error)
        {
            Debug.LogException(error, this);
        }
        maker.Finish();
        if (match == null)
        {
            GiveUpStart();
            yield break;
        }
        yield return OpenMatch(match);
        if (!AGame.TryGetService(out ScreenRecorderManager? recorder))
            yield break;
        if (isTutorial)
            recorder.ForcedTutorialRecording();
        else
            recorder.StartRecordingOnMatchStart();
    }

    /// <summary>Nobody is left behind the overlay, or asked to play on what cannot be played.</summary>
    private void GiveUpStart()
    {
        SaveData.ApplicationData.SavedProgress = default;
        _pendingLuckyWheelOnMatchStart = false;
        ReturnPaidStart();
        if (AGame.TryGetService(out ViewExtensions? view))
            view.LevelLoadingOverlay?.FadeOut();
        VevIvaz.Tell(new CustomLocalizedNotificationEvent("Error/NoMatch", "Error/NoMatch/Text", null, Color.White));
    }

    private static void ReturnPaidStart()
    {
        if (SaveData.ApplicationData.PaidStart is not { } paid)
            return;
        SaveData.ApplicationData.PaidStart = null;
        if (paid.Price is { } price)
            AGame.Service<ICurrencyManager>().AddCurrency((ICurrencyAmount)price, DirtyFlag.OnEndOfFrame);
        if (paid is { HasBegun: true, Task: { } task })
            task.TakeBackStart();
    }
}
