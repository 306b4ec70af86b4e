/*
 * Creates a run event from authored values and steps it through its states. GenerateBase builds
 * the event, hooks up its signals through TryLoad and leaves it Locked, Unavailable or in Error;
 * TryInitialize then moves a locked one to Ready and picks the type and rewards of the next run.
 * From there the event's signals spend runs and set the next state. These steps share
 * _currentEvent, and the three reward packs may be replaced by remote config.
 */
using Engine.Ui;

namespace Questboard;

/// <summary>Offers a run event, and leads it from its runs for energy to those for the rare currency.</summary>
public abstract class EventFactory : DataAsset
{
    public abstract string EventsUniqueID { get; }
    public abstract CurrencyAmountInt? EnergyStartPrice { get; }
    public abstract CurrencyAmountInt? RareStartPrice { get; }
    public abstract ARunEvent? CurrentEvent { get; set; }
    public abstract ConditionEvaluator UnlockedEvaluator { get; }
    public abstract ConditionEvaluator AvailabilityEvaluator { get; }
    public abstract EventState EventState { get; }
    public abstract Signal StateChanged { get; }

    /// <summary>Offers it anew, with all its runs.</summary>
    public abstract void GenerateBase();

    /// <summary>Opens it if the player has got far enough.</summary>
    public abstract void TryInitialize();
    public abstract bool TryLoad();
    public abstract void SetEnergyStartPrice(CurrencyAmountInt price);
    public abstract void SetRareStartPrice(CurrencyAmountInt price);
    public abstract void SetState(EventState state, bool invokeStateChanged);
}

/// <typeparam name="T">The kind of run event.</typeparam>
public abstract class AGenericEventFactory<T> : EventFactory where T : ARunEvent, new()
{
    [Authored] protected string uniqueID = "";
    [Authored] private LocalizedString nameLocalized;
    [Authored] private EventDifficulty difficulty;
    [Authored] private int chestCompletionWeight = 5;
    // How many runs of each kind there are.
    [Authored] private int adRunAttempts = 1;
    [Authored] private int rareRunAttempts = 1;
    [Authored] private int energyRunAttempts = 1;
    [Authored] protected CurrencyAmountInt? energyStartPrice;
    [Authored] protected CurrencyAmountInt? rareStartPrice;
    [Authored] private int skillSelectCount;
    [Authored] private RewardPack energyRunRewards = new();
    [Authored] private RewardPack adRunRewards = new();
    [Authored] private RewardPack rareRunRewards = new();
    [Authored] private RemoteConfigValueUpdater energyRunUpdater = new();
    [Authored] private RemoteConfigValueUpdater adRunUpdater = new();
    [Authored] private RemoteConfigValueUpdater rareRunUpdater = new();
    [Authored] private ConditionEvaluator unlockedEvaluator = new();
    [Authored] private ConditionEvaluator availableEvaluator = new();

    private T? _currentEvent;

    public override string EventsUniqueID => uniqueID;
    public override CurrencyAmountInt? EnergyStartPrice => energyStartPrice;
    public override CurrencyAmountInt? RareStartPrice => rareStartPrice;
    /// <summary>
    /// Takes only an event of type T or null; another kind throws. Setting it attaches no listeners
    /// and raises nothing, so TryLoad has to follow.
    /// </summary>
    public override ARunEvent? CurrentEvent { get => _currentEvent; set => _currentEvent = (T?)value; }
    public override ConditionEvaluator UnlockedEvaluator => unlockedEvaluator;
    public override ConditionEvaluator AvailabilityEvaluator => availableEvaluator;
    public override EventState EventState => _currentEvent?.eventState ?? EventState.Undefined;
    public override Signal StateChanged { get; } = new();

    public override void GenerateBase()
    {
        // Starts with the energy rewards because runs for energy come first. eventState is left at
        // Undefined until SetState below.
        _currentEvent = new T
        {
            uniqueID = uniqueID, nameLocalized = nameLocalized, difficulty = difficulty, energyRunsLeft = energyRunAttempts, adRunsLeft = adRunAttempts,
            rareRunsLeft = rareRunAttempts, skillSelectCount = skillSelectCount, chestCompletionWeight = chestCompletionWeight, rewardPack = energyRunRewards,
            energyStartPrice = energyStartPrice, rareStartPrice = rareStartPrice,
        };
        StateChanged.DispatchGuarded();
        // Comes before the evaluation below, so that IsEventValid is registered by then; it
        // accepts a fresh event, whose state is Undefined and not Error.
        TryLoad();
        // The event above already holds the earlier energy pack; a replaced one reaches it when
        // TryInitialize picks the rewards again.
        RemoteConfigFetcher.DoWhenFetchFinished(() =>
        {
            energyRunUpdater.ReplaceValue<RewardPack>(value => energyRunRewards = value);
            adRunUpdater.ReplaceValue<RewardPack>(value => adRunRewards = value);
            rareRunUpdater.ReplaceValue<RewardPack>(value => rareRunRewards = value);
        });
        if (_currentEvent.IsValidGenerated)
        {
            SetState(availableEvaluator.Evaluate() ? EventState.Locked : EventState.Unavailable, invokeStateChanged: true);
            return;
        }
        SetState(EventState.Error, invokeStateChanged: true);
        Debug.LogWarning($"Event {uniqueID} marked with error due to invalid generation!", this);
    }

    public override void TryInitialize()
    {
        if (_currentEvent is not { IsValidGenerated: true } current)
            return;
        if (!unlockedEvaluator.Evaluate())
        {
            SetState(EventState.Locked, invokeStateChanged: true);
            return;
        }
        (current.currentEventRunType, current.rewardPack) = current.AnyEnergyRunsLeft ? (EventType.Energy, energyRunRewards)
            : current.AnyAdRunsLeft ? (EventType.AdWatched, adRunRewards)
            : (EventType.Gems, rareRunRewards);
        // Only a locked event moves on; one that waits for an ad or a purchase keeps its state.
        // Set directly, since StateChanged is raised below anyway.
        if (current.eventState == EventState.Locked)
            current.eventState = EventState.Ready;
        StateChanged.DispatchGuarded();
    }

    /// <summary>Follows what the screens do with the present event.</summary>
    public override bool TryLoad()
    {
        // Removed first, so that calling this again does not register the condition twice. The
        // signals belong to the event, so a newly created or loaded one needs its listeners added
        // here.
        availableEvaluator.UnregisterCondition(IsEventValid);
        availableEvaluator.RegisterCondition(IsEventValid);
        if (_currentEvent == null)
            return true;
        _currentEvent.AdWatched.AddListener(OnAdWatched);
        _currentEvent.PlayWithRare.AddListener(OnPlayWithRare);
        _currentEvent.PlayWithEnergy.AddListener(OnPlayWithEnergy);
        return true;
    }

    /// <summary>
    /// Without an event the state is dropped, though StateChanged is still raised when asked for.
    /// </summary>
    public override void SetState(EventState state, bool invokeStateChanged)
    {
        if (_currentEvent != null)
            _currentEvent.eventState = state;
        if (invokeStateChanged)
            StateChanged.DispatchGuarded();
    }

    private bool IsEventValid() => _currentEvent is { eventState: not EventState.Error };

    /// <summary>
    /// Opens the ad run; the run itself is spent when PlayWithEnergy comes.
    /// </summary>
    private void OnAdWatched() => SetState(EventState.AfterAdReady, invokeStateChanged: true);

    /// <summary>
    /// Serves two kinds of runs, since PlayWithEnergy also starts the run an ad has earned; the
    /// state tells which is meant. With one run of each kind, Ready goes to AdReady, OnAdWatched
    /// makes that AfterAdReady, and the next call ends in RarePurchaseReady. StateChanged is not
    /// raised here.
    /// </summary>
    private void OnPlayWithEnergy()
    {
        var current = _currentEvent!;
        switch (current.eventState)
        {
            case EventState.Ready:
                current.currentEventRunType = EventType.Energy;
                // Counted down before the test: of 2 runs the first leaves 1 and the state stays
                // Ready, the second leaves 0 and moves on.
                if (--current.energyRunsLeft <= 0)
                    current.eventState = EventState.AdReady;
                break;
            case EventState.AfterAdReady:
                current.currentEventRunType = EventType.AdWatched;
                if (--current.adRunsLeft <= 0)
                    current.eventState = EventState.RarePurchaseReady;
                break;
            default:
                // Reached for example in AdReady, before the ad was watched; no run is spent.
                Debug.LogError($"Invalid state {current.eventState}!", this);
                break;
        }
    }

    private void OnPlayWithRare()
    {
        var current = _currentEvent!;
        current.currentEventRunType = EventType.Gems;
        // Done follows the last rare run, when 1 drops to 0. With 2, the first leaves the state as
        // it was.
        if (--current.rareRunsLeft <= 0)
            current.eventState = EventState.Done;
    }
}
