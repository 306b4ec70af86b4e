using Engine.Rendering;
using Engine.Ui;
using Questboard.Events;
using Questboard.Remote;

namespace Questboard;

/// <summary>Says what a quest counts, how much of it, and what that pays. It listens to the game while a quest of the player is about it.</summary>
public abstract class AQuestDefinition : DataAsset, ISavedDefinition, IRemoteConfigUpdatable
{
    /// <summary>Stands in save files and statistics, and never changes.</summary>
    [Authored] public string ID = "";
    [Authored] public Sprite? Icon;
    [Authored] public LocalizedString TitleTerm;
    /// <summary>Gets the required count as "PARAM1".</summary>
    [Authored] public LocalizedString DescTerm;
    [Authored] public int RequiredCount = 3;
    /// <summary>How long it is offered.</summary>
    [Authored] public QuestTimeType QuestTimeType;
    /// <summary>Asks for the other quests of its time, and is kept apart from them.</summary>
    [Authored] public bool StandaloneCompleteQuest;
    [Authored] public IRewardDefinition CompletionReward = null!;
    [Authored] protected RemoteConfigValueUpdater remoteConfig = new();

    private bool _isInitialized;
    private bool _isValidSave = true;

    /// <summary>Once for each thing that is counted.</summary>
    public Signal IncrementSignal { get; } = new();

    public string SaveID => ID;
    bool ISavedDefinition.IsValid => _isValidSave;

    /// <summary>No popup tells that it is complete.</summary>
    public virtual bool SuppressQuestCompletedPopUp => false;

    /// <summary>Whether it is about what happens within matches.</summary>
    public virtual bool CountsMatchDeeds => false;

    /// <summary>Where the player can do what it asks for.</summary>
    protected virtual QuestRedirect? Target => null;

    protected virtual bool CanIncrement => QuestboardManager.CanIncrementQuests;

    public void Initialize()
    {
        if (_isInitialized)
            return;
        InitializeInternal();
        _isInitialized = true;
    }

    public void Terminate()
    {
        if (!_isInitialized)
            return;
        TerminateInternal();
        _isInitialized = false;
    }

    public void Invalidate(string setSaveID) => (ID, _isValidSave) = (setSaveID, false);

    /// <summary>False for one that has left the game.</summary>
    public virtual bool IsValid() => _isValidSave;

    /// <summary>The player could do it now.</summary>
    public virtual bool IsViable() => Target?.IsOpen() ?? true;

    public virtual bool HasRedirect() => Target != null;
    /// <summary>The place may still be locked.</summary>
    public bool CanRedirect() => HasRedirect() && Target!.CanGo();
    public virtual void Redirect() => Target?.Go();
    public virtual bool HasWatchAdButton() => false;

    /// <summary>The player has just got such a quest.</summary>
    public virtual void OnActivated() { }

    public virtual void OnRemoteUpdate() => RemoteConfigFetcher.DoWhenFetchFinished(RemoteUpdate);
    public virtual void RemoteUpdate() => remoteConfig.UpdateValue<RemoteQuestDefinitionEntry>(UpdateRewardsFunc, logWarnings: true);

    protected abstract void InitializeInternal();
    protected abstract void TerminateInternal();

    /// <summary>What is done in a match of the player's own making counts for nothing. Each star counts.</summary>
    protected void Count<T>(T deed) where T : IEvent
    {
        if (deed is not IMatchDeed || AGame.TryGetService(out LevelManager? levels) && levels.CurrentLevelContext != null)
            Count(deed is EventQuestboardUnitStarUp { StarsAdded: var stars } ? stars : 1);
    }

    protected void Count(int times = 1)
    {
        for (; times > 0 && CanIncrement; times--)
            IncrementSignal.Dispatch();
    }

    protected virtual void UpdateRewardsFunc(RemoteQuestDefinitionEntry? remoteValue, RemoteUpdateResolveResult result)
    {
        if (remoteValue == null || result != RemoteUpdateResolveResult.Success)
            return;
        RequiredCount = remoteValue.RequiredAmount;
        CompletionReward = remoteValue.CompletionReward ?? CompletionReward;
    }
}
