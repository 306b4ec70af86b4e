using Engine.Ui;
using Shop;

namespace Questboard;

public enum DailyTaskState
{
    /// <summary>Another one is on offer.</summary>
    Locked,
    Ready,
    /// <summary>All its starts are used.</summary>
    Completed,
}

/// <summary>A match that is on offer for a day or so, and pays by its score.</summary>
public class DailyTaskDefinition : EventDefinition
{
    /// <summary>So much of a score counts without a victory.</summary>
    public const float LostShare = 0.7f;

    [Authored] private LocalizedString descriptionLocalized;
    /// <summary>A scene of its own, shown as a picture.</summary>
    [Authored] private Later<SceneObject> bigImage = new();
    /// <summary>Of the first start, the second and so on. There are as many starts as prices.</summary>
    [Authored] protected List<IUniversalPrice> startPricing = [];
    [Authored] private RemoteConfigValueUpdater remoteStartPricingDefinition = new();
    [Authored] private DailyTaskRewardDefinition? rewardDefinition;
    /// <summary>Earns the full reward.</summary>
    [Authored] private int targetScore = 2500;
    [Authored] private LevelSeedPoolDefinition _levelDefinition;

    public LocalizedString DescriptionLocalized => descriptionLocalized;
    public SceneObject? BigImage => bigImage.Value;
    public int TargetScore => targetScore;
    /// <summary>What it takes without a victory.</summary>
    public int TargetScoreWhenLost => Maths.Round(targetScore / LostShare);

    public DailyTaskState CurrentState { get; private set; }

    /// <summary>At the end of a frame.</summary>
    public Signal StateChanged { get; } = new();

    public DailyTaskSaveData CurrentSaveData
    {
        get => SaveData.EventsData.GetDailyTaskData(this);
        set => SaveData.EventsData.SetDailyTaskData(this, value);
    }

    /// <summary>Since it was offered.</summary>
    public int CurrentStartCount => CurrentSaveData.StartCount;
    public bool HaveSeen
    {
        get => CurrentSaveData.HaveSeen;
        set
        {
            if (value == HaveSeen)
                return;
            CurrentSaveData = CurrentSaveData with { HaveSeen = value };
            AGame.AddEOFSignal(StateChanged);
        }
    }

    public int TotalAvailableStarts => startPricing.Count;
    public bool Completed => CurrentStartCount >= TotalAvailableStarts;
    public IUniversalPrice? CurrentStartPrice => GetStartPrice(CurrentStartCount);

    /// <summary>On another of its maps each time.</summary>
    public virtual LevelDefinition LevelDefinition
    {
        get
        {
            _levelDefinition.GetRandomLevelDefinition(out var level);
            return level;
        }
    }

    /// <summary>The one whose match is being played.</summary>
    public static bool TryGetPlayed([NotNullWhen(true)] out DailyTaskDefinition? task) =>
        (task = AGame.TryGetService(out LevelManager? levels) && levels.CurrentLevelContext is DailyTaskLevelContext context ? context.Definition : null) != null;

    /// <summary>For each of its maps.</summary>
    public List<LevelDefinition> AllLevelDefinitions => _levelDefinition.GetAllLevelDefinitions();

    /// <summary>The match as it is going to be played, to be told about.</summary>
    public LevelDefinition GetPreview() => AGame.Service<AdaptiveDifficultyManager>().GetPreview(SaveID, levelIndex: 0, AllLevelDefinitions[0]);

    /// <summary>After the last one, prices stay the same.</summary>
    public IUniversalPrice? GetStartPrice(int index)
    {
        if (startPricing.Count > 0)
            return startPricing[Math.Min(index, startPricing.Count - 1)];
        Debug.LogError("Missing start prices!", this);
        return null;
    }

    public void UpdateState()
    {
        CurrentState = !SaveData.EventsData.IsTaskActive(this) ? DailyTaskState.Locked : Completed ? DailyTaskState.Completed : DailyTaskState.Ready;
        AGame.AddEOFSignal(StateChanged);
    }

    /// <summary>It is offered anew.</summary>
    public void ClearData()
    {
        CurrentSaveData = default;
        UpdateState();
    }

    /// <summary>Counts the start.</summary>
    public void OnMapStarted()
    {
        CurrentSaveData = CurrentSaveData with { StartCount = CurrentStartCount + 1 };
        UpdateState();
    }

    /// <summary>The match has never begun.</summary>
    public void TakeBackStart()
    {
        CurrentSaveData = CurrentSaveData with { StartCount = Math.Max(0, CurrentStartCount - 1) };
        UpdateState();
    }

    /// <param name="world">The highest that the player has reached.</param>
    public virtual bool TryGetRewardForWorld(WorldDefinition? world, int score, [NotNullWhen(true)] out IRewardDefinition? reward)
    {
        reward = null;
        return rewardDefinition?.TryGetRewardForWorld(world, GetRewardProgress(score), out reward) ?? false;
    }

    /// <summary>To be told about: what a score earns, or without one what can be earned at least and at most.</summary>
    public bool TryGetDisplayRewardForWorld(WorldDefinition? world, [NotNullWhen(true)] out IRewardDefinition? reward, int? score = null)
    {
        reward = null;
        return rewardDefinition?.TryGetDisplayRewardForWorld(world, out reward, score is { } reached ? GetRewardProgress(reached) : null) ?? false;
    }

    /// <summary>The share of the full reward that a score earns.</summary>
    public virtual float GetRewardProgress(int score) => Math.Clamp((float)score / targetScore, 0, 1);

    public override void OnRemoteUpdate() =>
        remoteStartPricingDefinition.ReplaceValue<List<IUniversalPrice>>(value => startPricing = value);
}
