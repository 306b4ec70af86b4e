/*
 * Turns a press of the button into a ShowNextHintEvent on the match's event aggregator, and sets
 * the toggle from notifications that arrive over the same aggregator. Presses do nothing until
 * Initialize has handed over a match, nor once that match has a winner.
 */
using Engine.Ui;
using Hints.Events;
using Tavu.StateControls.Toggle;

namespace UI.LevelUI;

/// <summary>Asks for the next hint, and rests a moment afterwards.</summary>
public sealed class HintsButtonController : Component
{
    private const float RestSeconds = 1;

    [Authored] private Button _hintsButton = null!;
    /// <summary>On while a hint waits on the map.</summary>
    [Authored] private AToggleableBehaviour? _hintsToggleList;

    private readonly EventSubscriptions _subscriptions = new();
    private AGameStateController? _gameStateController;
    /// <summary>
    /// A point on Clock.Time. It begins at zero, so the first press does not have to wait.
    /// </summary>
    private float _restsUntil;

    public void Initialize(AGameStateController gameStateController)
    {
        _gameStateController = gameStateController;
        // Called again for another match, this keeps the earlier one from still switching the
        // toggle.
        _subscriptions.End();
        _subscriptions.Add<ToggleHintButtonNotification>(gameStateController.World.MapEventAggregator, evt => Show(evt.State && !gameStateController.IsThereAWinnerTeam));
        _subscriptions.Add<WinnerTeamPreSelected>(gameStateController.World.MapEventAggregator, _ => Show(false));
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        _hintsButton.Clicked.Add(ShowHint);
        Show(false);
    }

    protected override void WhenDestroyed()
    {
        _hintsButton.Clicked.Remove(ShowHint);
        _subscriptions.End();
        base.WhenDestroyed();
    }

    private void ShowHint()
    {
        if (Clock.Time < _restsUntil || _gameStateController is not { IsThereAWinnerTeam: false } match)
            return;
        // A press at 10.0 makes those before 11.0 return early, without prolonging the rest.
        _restsUntil = Clock.Time + RestSeconds;
        match.World.MapEventAggregator.Trigger(new ShowNextHintEvent());
    }

    private void Show(bool isWaiting) => _hintsToggleList.OrNull()?.State = isWaiting;
}
