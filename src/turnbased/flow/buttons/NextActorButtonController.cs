/*
 * Turns each ActorsChangedEvent into icon, label and count, and remembers whether anything is
 * left, which decides what a click does. A click asks for the next actor in either case; with none
 * left it also raises a notification and the EndTurnHintEvent that makes
 * EndTurnButtonActorController show its hint. A cooldown run as a routine limits how often those
 * two come.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.View.Notifications;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>The button that leads to the next unit. It shows how many can still act, then how many cities can train one, then that all is done.</summary>
public class NextActorButtonController : Component
{
    private const float CoolDown = 3;

    private readonly EventSubscriptions _subscriptions = new();
    /// <summary>
    /// False until the first ActorsChangedEvent, so an earlier click is treated as if nothing were
    /// left.
    /// </summary>
    private bool _actorRemaining;
    private bool _notificationOnCoolDown;

    [Authored] public Text NotificationText = null!;
    [Authored] public SceneObject NotificationGO = null!;
    [Authored] public Button Button = null!;
    [Authored] public SceneObject CycleIndicatorGO = null!;
    [Authored] public Image Icon = null!;
    [Authored] public Sprite? UnitSprite;
    [Authored] public Sprite? CitySprite;
    [Authored] public Sprite? CompleteSprite;
    [Authored] public SceneObject UnitText = null!;
    [Authored] public SceneObject CityText = null!;
    [Authored] public SceneObject IconDone = null!;
    /// <summary>Told to a player who asks for the next unit when there is none.</summary>
    [Authored, Term] public string NoUnitActionRemaining = "";

    public void Initialize(AGameStateController gameStateController)
    {
        _subscriptions.Add<ActorsChangedEvent>(gameStateController.MapEventAggregator, HandleActorsChangedEvent);
        CycleIndicatorGO.SetActive(false);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Button.Clicked.Add(HandleClick);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        // A cooldown that did not run to its end while disabled must not keep the notification
        // blocked.
        _notificationOnCoolDown = false;
        CycleIndicatorGO.SetActive(false);
    }

    protected override void WhenDestroyed()
    {
        Button.Clicked.Remove(HandleClick);
        _subscriptions.End();
        base.WhenDestroyed();
    }

    private void HandleActorsChangedEvent(ActorsChangedEvent actorsChanged)
    {
        _actorRemaining = actorsChanged.ActorCount > 0;
        // A count of 0 overrules CityMode: the unit label then shows beside IconDone, while icon
        // and number are hidden. With 2 and CityMode, the city label and "2" appear.
        var cityMode = _actorRemaining && actorsChanged.CityMode;
        NotificationGO.SetActive(_actorRemaining);
        if (_actorRemaining)
            NotificationText.Value = actorsChanged.ActorCount.ToString();
        Icon.Sprite = !_actorRemaining ? CompleteSprite : cityMode ? CitySprite : UnitSprite;
        Icon.IsEnabled = _actorRemaining;
        UnitText.SetActive(!cityMode);
        CityText.SetActive(cityMode);
        IconDone.SetActive(!_actorRemaining);
    }

    private void HandleClick()
    {
        if (!_actorRemaining && !_notificationOnCoolDown)
        {
            // Set before the routine starts, so that further clicks during the cooldown skip this
            // block and only raise SelectNextActorEvent.
            _notificationOnCoolDown = true;
            StartRoutine(CoolDownNotification());
            MapEvents.Raise(new CustomLocalizedNotificationEvent(NoUnitActionRemaining, CompleteSprite));
            MapEvents.Raise(new EndTurnHintEvent());
        }
        MapEvents.Raise(new SelectNextActorEvent(FromCycler: false));
    }

    private IEnumerator CoolDownNotification()
    {
        // Counts down frame by frame: with a Delta of 0.5 it waits six frames before the flag is
        // cleared.
        for (var rest = CoolDown; rest > 0; rest -= Clock.Delta)
            yield return null;
        _notificationOnCoolDown = false;
    }
}
