using Engine.Ui;
using Tavu.Modules;
using Tavu.View.Behaviour;

namespace Tavu.View.Notifications;

public interface IInGameNotificationManager
{
    void ShowNotification(IInGameNotification? notification);
}

/// <summary>Shows a few toasts below each other; the others wait for their turn.</summary>
public class InGameNotificationManager : BaseParentViewBehaviour, IInGameNotificationManager
{
    [Authored] public bool RegInGlobalManager;
    /// <summary>The template of a toast.</summary>
    [Authored] public AInGameNotificationController NotificationPrefab = null!;
    [Authored] public RectTransform ParentTransform = null!;
    [Authored] public int MaxActiveNotifications = 3;
    /// <summary>Between two toasts, in interface units.</summary>
    [Authored] public float Spacing = 10;
    /// <summary>How far a toast moves up in each frame, in interface units.</summary>
    [Authored] public float Speed = 6;
    [Authored] public string DefaultSound = "";

    private readonly List<AInGameNotificationController> _active = new(3);
    private readonly Stack<AInGameNotificationController> _inactive = [];
    private readonly Queue<AInGameNotification> _waiting = new(3);
    private IngameNotificationStacker? _stacker;
    private ISequencer? _sequencer;

    /// <summary>The toasts that are shown, from the top.</summary>
    public IReadOnlyList<AInGameNotificationController> ActiveNotifications => _active;

    protected EventSubscriptions Subscriptions { get; } = new();

    /// <summary>While it is false, all wait.</summary>
    protected virtual bool MayShow => true;

    /// <summary>Sets what plays the toasts. Those that came before it have waited.</summary>
    public void Initialize(ISequencer sequencer)
    {
        _sequencer = sequencer;
        for (var i = _waiting.Count; i > 0; i--)
            ShowNext();
    }

    public virtual void ShowNotification(IInGameNotification? notification)
    {
        if (notification is AInGameNotification known)
            ShowNotification(known);
    }

    public void ShowNotification(AInGameNotification notification)
    {
        _waiting.Enqueue(notification);
        ShowNext();
    }

    /// <summary>Its owner says which events it listens to, and when.</summary>
    public virtual void RegisterListeners(IEventAggregator? eventAggregator)
    {
        Subscriptions.Add<CustomUniversalNotificationEvent>(eventAggregator, OnUniversalEvent);
        Subscriptions.Add<CustomLocalizedNotificationEvent>(eventAggregator, OnLocalizedEvent);
        Subscriptions.Add<CustomNotificationEvent>(eventAggregator, OnCustomEvent);
    }

    public virtual void UnRegisterListeners(IEventAggregator? eventAggregator) => Subscriptions.End(eventAggregator);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (RegInGlobalManager)
            AGame.RegisterService<IInGameNotificationManager>(this);
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        if (_sequencer != null)
            return;
        if (AGame.TryGetService<ISequencer>(out var sequencer))
            Initialize(sequencer);
        else
            Debug.LogError($"[{GetType().Name}] Unable to find ISequencer service", this);
    }

    protected override void WhenDestroyed()
    {
        if (RegInGlobalManager)
            AGame.UnregisterService<IInGameNotificationManager>(this);
        base.WhenDestroyed();
        _sequencer = null;
    }

    private void OnUniversalEvent(CustomUniversalNotificationEvent e) => ShowNotification(new UniversalInGameInfoNotification(e.Translation, e.Icon));

    private void OnLocalizedEvent(CustomLocalizedNotificationEvent e) => ShowNotification(string.IsNullOrEmpty(e.TitleTerm)
        ? new LocalizedInGameInfoNotification(e.InfoTerm, e.Icon)
        : new LocalizedInGameNotification(e.TitleTerm, e.InfoTerm, e.TitleColor, e.Icon));

    private void OnCustomEvent(CustomNotificationEvent e) => ShowNotification(string.IsNullOrEmpty(e.TitleText)
        ? new InGameInfoNotification(e.InfoText, e.Icon)
        : new InGameNotification(e.TitleText, e.InfoText, e.TitleColor, e.Icon));

    /// <summary>For whoever let them wait.</summary>
    protected void ShowNext()
    {
        // Whoever clears away the place of the toasts takes them along.
        _active.RemoveAll(gone => !gone.Exists());
        if (_sequencer == null || !MayShow || _active.Count >= MaxActiveNotifications || !_waiting.TryDequeue(out var notification))
            return;
        var toast = TakeInactive() ?? Copy(NotificationPrefab, ParentTransform);
        toast.OnComplete.AddListener(OnNotificationComplete);
        ((RectTransform)toast.Transform).AnchoredPosition = new Vector2(0, _active.Count == 0 ? 0 : Below(_active[^1]));
        _active.Add(toast);
        notification.Apply(toast.View);
        toast.StartAnimation(_sequencer, DefaultSound);
        RunStacker(_sequencer);
    }

    private AInGameNotificationController? TakeInactive()
    {
        while (_inactive.TryPop(out var toast))
            if (toast.Exists())
                return toast;
        return null;
    }

    private void OnNotificationComplete(AInGameNotificationController toast)
    {
        toast.OnComplete.RemoveListener(OnNotificationComplete);
        _active.Remove(toast);
        _inactive.Push(toast);
        ShowNext();
    }

    private void RunStacker(ISequencer sequencer)
    {
        if (_stacker is { IsActive: true, IsCompleted: false })
            return;
        var mustBeAdded = _stacker?.Reset(0, completeActiveTween: false, withCallbacks: false) ?? true;
        _stacker ??= new IngameNotificationStacker(this);
        if (mustBeAdded)
            sequencer.AddSingleImmediate(_stacker);
    }

    /// <summary>Each toast rises to its place below the one before it.</summary>
    internal void MoveUp()
    {
        var target = 0f;
        foreach (var toast in _active)
        {
            if (!toast.Exists())
                continue;
            var rect = (RectTransform)toast.Transform;
            rect.AnchoredPosition = rect.AnchoredPosition with { Y = Math.Min(rect.AnchoredPosition.Y + Speed, target) };
            target = Below(toast);
        }
    }

    private float Below(AInGameNotificationController toast)
    {
        var rect = (RectTransform)toast.Transform;
        return rect.AnchoredPosition.Y - rect.SizeDelta.Y - Spacing;
    }
}
