/*
 * Manages the counters of the currency bar and reuses them through a stack. Counters are called up
 * by SetWindowCurrencies and by the signals of the watched pockets, both through GetActivatedItem,
 * which finds an active counter or adds one. A counter decides by itself when to leave, from its
 * request flag and its running chunk animations, and reports each state through an event. On
 * Hidden the bar takes it back, and after every report it recomputes its own animation flags.
 */
using Engine.Animation;
using Engine.Ui;

namespace Tavu.Currency;

/// <summary>A timer that marks a currency as free to take.</summary>
public struct CurrencyFreeTimerID
{
    [Authored] public ABaseCurrencyDefinition CurrencyDefinition;
    [Authored] public string TimerID;
}

/// <summary>
/// A counter appears when a screen asks for its currency or when coins fly into it or fall from it, and leaves a little
/// later. The bar hears of every change that is to be seen, also while it shows nothing.
/// </summary>
public sealed class DynamicCurrencyOverlay : ACurrencyOverlay
{
    public enum Location { Up, Down }

    /// <summary>Parents of the counters at the top and the bottom of the screen.</summary>
    [Authored] public Transform UpParentTransform = null!;
    [Authored] public Transform DownParentTransform = null!;
    [Authored] public CanvasGroup CanvasGroup = null!;
    [Authored] public DynamicCurrencyOverlayItem OverlayItemPrefab = null!;
    [Authored] public MultiCurrencyChunksManager MultiCurrencyChunksManager = null!;

    /// <summary>What the bar may show, in this order.</summary>
    [Authored] public ABaseCurrencyDefinition[] UpCurrencies = [];
    [Authored] public ABaseCurrencyDefinition[] DownCurrencies = [];
    [Authored] public CurrencyFreeTimerID[] CurrencyFreeTimerIds = [];

    /// <summary>
    /// Released counters, switched off and without listeners, ready for AddOverlayItem.
    /// </summary>
    private readonly Stack<DynamicCurrencyOverlayItem> _items = new(4);
    /// <summary>
    /// Remembered so that WhenDestroyed can take the listeners off the same pockets that Watch gave
    /// them to.
    /// </summary>
    private readonly List<ACurrencyPocket> _watchedCurrencyPockets = [];

    /// <summary>Raised whenever a counter was told a number, even the same one.</summary>
    public event Action<DynamicCurrencyOverlayItem>? OnDisplayedCurrencyUpdatedEvent;

    /// <summary>Raised when the first chunk of all counters starts and when the last one ends.</summary>
    public event Action? OnChunksAnimationStateEvent;

    /// <summary>Counters in use, in the order in which they came.</summary>
    public List<DynamicCurrencyOverlayItem> ActiveItems { get; } = [];
    public bool IsAnimatingAddedChunks { get; private set; }
    public bool IsAnimatingSpentChunks { get; private set; }

    public override void SetWindowCurrencies(IReadOnlyList<ABaseCurrencyDefinition>? currencies)
    {
        // Withdraws the request from counters that are not in the new list; those in both lists
        // keep theirs and do not start to leave.
        WillRequireCurrencies(currencies);
        if (currencies == null)
            return;
        // A currency that is in neither UpCurrencies nor DownCurrencies yields no counter and is
        // passed over.
        foreach (var currency in currencies)
            if (GetActivatedItem(currency) is { } item)
                item.IsRequested = true;
        ReorderCurrencies();
    }

    /// <summary>
    /// Only takes requests back and never makes one, so it can run ahead of SetWindowCurrencies
    /// without bringing up a counter.
    /// </summary>
    public override void WillRequireCurrencies(IReadOnlyList<ABaseCurrencyDefinition>? currencies)
    {
        // Walks over a copy, because a counter that reports Hidden is removed from ActiveItems by
        // ReleaseItem, and changing a list during its enumeration throws.
        foreach (var item in ActiveItems.ToArray())
            if (currencies == null || !currencies.Contains(item.CurrencyDefinition))
                item.IsRequested = false;
    }

    public override void ClearLingering()
    {
        foreach (var item in ActiveItems.ToArray())
            item.LeaveAtOnce();
    }

    public override void IndicateNotEnoughCurrency(ABaseCurrencyDefinition currency)
    {
        foreach (var item in ActiveItems)
            if (item.CurrencyDefinition?.UniqueID == currency.UniqueID)
                item.AnimateNotEnoughCurrency();
    }

    public void AnimateIn(float duration) => Fade(0, 1, duration);
    public void AnimateOut(float duration) => Fade(1, 0, duration);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        AGame.AddOnServiceCallback<ICurrencyManager>(Watch);
    }

    protected override void WhenDestroyed()
    {
        // The game may be gone before the bar, and then there is no callback to remove.
        if (AGame.HasInstance)
            AGame.RemoveOnServiceCallback<ICurrencyManager>(Watch);
        foreach (var pocket in _watchedCurrencyPockets)
        {
            pocket.SignalOnAnimateDifference.RemoveListener(OnCurrencyAnimateChange);
            pocket.SignalOnDisplayDifference.RemoveListener(OnCurrencyDisplayValueChange);
        }
        base.WhenDestroyed();
    }

    private void Watch(ICurrencyManager manager)
    {
        foreach (var currency in UpCurrencies.Concat(DownCurrencies))
        {
            if (!manager.TryGetCurrencyPocket(currency, out var pocket))
                continue;
            _watchedCurrencyPockets.Add(pocket);
            pocket.SignalOnAnimateDifference.AddListener(OnCurrencyAnimateChange);
            pocket.SignalOnDisplayDifference.AddListener(OnCurrencyDisplayValueChange);
        }
    }

    /// <summary>
    /// A gain leaves the displayed number alone here: it goes out as chunks, and their promise
    /// keeps the counter in view until they end. A loss or zero goes to AddDisplayDifference.
    /// </summary>
    private void OnCurrencyAnimateChange(ACurrencyPocket pocket, CurrencyAnimatedDifference change)
    {
        // The number drops at once, and the counter answers that with a falling chunk.
        if (change.Difference <= 0)
            pocket.AddDisplayDifference(change.Difference);
        else if (GetActivatedItem(pocket.Definition) is { } item)
            item.SetChunksAddedAnimationPromise(MultiCurrencyChunksManager.AnimateCurrency(
                change.Difference, item.AnimationTarget, pocket.Definition, change.FromPosition, change.Delay));
    }

    private void OnCurrencyDisplayValueChange(ACurrencyPocket pocket, int difference)
    {
        // The counter is fetched before the sign is tested, so a rise activates it as well: with
        // +5 it is only activated, with -5 it also drops a chunk.
        if (GetActivatedItem(pocket.Definition) is { } item && difference < 0)
            item.SetChunksSpentAnimationPromise(MultiCurrencyChunksManager.AnimateCurrencySpend(difference, item.AnimationTarget, pocket.Definition)!);
    }

    /// <summary>
    /// An active counter is used again, so a currency has one at a time. A currency in both lists
    /// goes to the top; one in neither gives null.
    /// </summary>
    private DynamicCurrencyOverlayItem? GetActivatedItem(ABaseCurrencyDefinition currency)
    {
        if (ActiveItems.Find(item => item.CurrencyDefinition == currency) is { } active)
            return active;
        if (UpCurrencies.Contains(currency))
            return AddOverlayItem(Location.Up, currency);
        return DownCurrencies.Contains(currency) ? AddOverlayItem(Location.Down, currency) : null;
    }

    private DynamicCurrencyOverlayItem AddOverlayItem(Location location, ABaseCurrencyDefinition currency)
    {
        var parent = location switch
        {
            Location.Up => UpParentTransform,
            Location.Down => DownParentTransform,
            _ => throw new ArgumentOutOfRangeException(nameof(location), location, null),
        };
        if (_items.TryPop(out var item))
        {
            if (item.Transform.Parent != parent)
                item.Transform.SetParent(parent, keepWorld: false);
            item.SceneObject.SetActive(true);
        }
        else
        {
            item = Copy(OverlayItemPrefab, parent);
        }
        item.SetCurrencyDefinition(currency);
        // The timer is a struct, so a search without a match returns its default value, whose
        // TimerID is null, and the counter has no badge.
        item.SetFreeTimer(Array.Find(CurrencyFreeTimerIds, timer => timer.CurrencyDefinition == currency).TimerID);
        // Subscribed after the currency and timer are set, so nothing raised during that setup
        // reaches the bar. ReleaseItem must remove both handlers, or a reused counter would report
        // twice.
        item.OnStateUpdatedEvent += OnItemStateUpdated;
        item.OnCurrencyUpdatedEvent += OnItemCurrencyUpdated;
        ActiveItems.Add(item);
        return item;
    }

    private void ReleaseItem(DynamicCurrencyOverlayItem item)
    {
        // Completes the tweens instead of just stopping them, so a counter released while it
        // flashes red goes back to the stack in its normal colours.
        Tweens.KillAll(item, complete: true);
        item.OnStateUpdatedEvent -= OnItemStateUpdated;
        item.OnCurrencyUpdatedEvent -= OnItemCurrencyUpdated;
        item.SetFreeTimer(null);
        ActiveItems.Remove(item);
        _items.Push(item);
        item.SceneObject.SetActive(false);
    }

    private void OnItemStateUpdated(DynamicCurrencyOverlayItem item)
    {
        // Released first, so that the flags below no longer count this counter.
        if (item.CurrentState == DynamicCurrencyOverlayItem.State.Hidden)
            ReleaseItem(item);

        // The bar is animating while at least one active counter is. With two counters receiving
        // chunks, the first start and the last end change the flag and raise the event; what
        // happens between does not. Gains and losses are tracked apart, so one report can raise
        // the event twice.
        var (added, spent) = (ActiveItems.Exists(active => active.IsAnimatingAddedChunks), ActiveItems.Exists(active => active.IsAnimatingSpentChunks));
        if (added != IsAnimatingAddedChunks)
        {
            IsAnimatingAddedChunks = added;
            OnChunksAnimationStateEvent?.Invoke();
        }
        if (spent != IsAnimatingSpentChunks)
        {
            IsAnimatingSpentChunks = spent;
            OnChunksAnimationStateEvent?.Invoke();
        }
    }

    private void OnItemCurrencyUpdated(DynamicCurrencyOverlayItem item) => OnDisplayedCurrencyUpdatedEvent?.Invoke(item);

    /// <summary>
    /// Moving each active counter to the end, in the authored order, leaves them sorted: with A, B,
    /// C authored and C, A active, A moves last, then C, which gives A, C.
    /// </summary>
    private void ReorderCurrencies()
    {
        foreach (var currency in UpCurrencies.Concat(DownCurrencies))
            ActiveItems.Find(item => item.CurrencyDefinition == currency)?.Transform.MoveLast();
    }

    private void Fade(float from, float to, float duration)
    {
        CanvasGroup.Alpha = from;
        CanvasGroup.TweenAlpha(to, duration);
    }
}
