using System.Threading.Tasks;
using Questboard;
using Shop;
using Tavu.Currency;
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
    /// <summary>For the match that is being made. It comes back if that fails.</summary>
    private ICurrencyAmount? _paid;

    /// <summary>True once for each new match that begins with a turn of the wheel.</summary>
    public bool AttemptToDequeuePendingLuckyWheel()
    {
        var isPending = _pendingLuckyWheelOnMatchStart;
        _pendingLuckyWheelOnMatchStart = false;
        return isPending;
    }

    /// <summary>What the player got in the first turn of the present match. Who leaves in that turn gets it again.</summary>
    public IEnumerable<ABaseIngameReward> FirstGifts =>
        CurrentLevelContext == null ? [] : (SaveData.ApplicationData.SavedProgress.FirstGifts ?? []).Select(Assets.Load<ABaseIngameReward>).OfType<ABaseIngameReward>();

    public void RememberFirstGift(ABaseIngameReward gift)
    {
        var progress = SaveData.ApplicationData.SavedProgress;
        SaveData.ApplicationData.SavedProgress = progress with { FirstGifts = [.. progress.FirstGifts ?? [], gift.AssetName] };
    }

    /// <param name="levelIndex">From 0.</param>
    /// <param name="paid">What the player has paid for it.</param>
    public void StartClassicMap(WorldDefinition world, int levelIndex, ICurrencyAmount? paid = null)
    {
        if (IsStarting())
            return;
        var level = Adjust(world.GetLevelDefinition(levelIndex), world.UniqueID, levelIndex, useHighestReachedWorld: false);
        Begin(new WorldLevelContext(world, levelIndex + 1, GameVersion), new LevelMatchMaker(level));
        _pendingLuckyWheelOnMatchStart = true;
        _paid = paid;
    }

    public void StartDailyTask(DailyTaskDefinition taskDefinition)
    {
        if (IsStarting())
            return;
        var level = Adjust(taskDefinition.LevelDefinition, taskDefinition.SaveID, levelIndex: 0, useHighestReachedWorld: true);
        Begin(new DailyTaskLevelContext(taskDefinition, taskDefinition.CurrentStartPrice, GameVersion), new LevelMatchMaker(level));
        _pendingLuckyWheelOnMatchStart = true;
        _paid = (taskDefinition.CurrentStartPrice as CurrencyPrice)?.Price;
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
        SaveData.ApplicationData.SavedProgress = new ProgressSaveData(context);
        _pendingLuckyWheelOnMatchStart = false;
        _paid = null;
        _start = StartRoutine(Shielded(MakeMatch(maker, isTutorial)));
    }

    private IEnumerator MakeMatch(AMatchMaker maker, bool isTutorial)
    {
        _mapMaking = Task.Run(maker.MakeMap);
        yield return Wait.Until(() => _mapMaking.IsCompleted);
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
        if (_paid != null)
            AGame.Service<ICurrencyManager>().AddCurrency(_paid, DirtyFlag.OnEndOfFrame);
        _paid = null;
        if (AGame.TryGetService(out ViewExtensions? view))
            view.LevelLoadingOverlay?.FadeOut();
        VevIvaz.Tell(new CustomLocalizedNotificationEvent("Error/NoMatch", "Error/NoMatch/Text", null, Color.White));
    }
}
