/*
 * Keeps the saved flag for special matches in step with an unlock condition. CheckSystemUnlocked
 * evaluates it on creation, on start, when the world data changes and when the play view gains
 * focus, stores the answer in the save and lets the views unlock. The condition is authored, but
 * remote config may replace it.
 */
using UI.Menu;

namespace Questboard;

/// <summary>Decides whether the player is offered special matches yet.</summary>
public sealed class GameEventsManager : AServiceManager<GameEventsManager>
{
    [Authored] private ICondition? systemUnlockCondition;

    private WorldManager? _worlds;
    private ViewExtensions? _view;

    /// <summary>Stays as it was when the game is started again.</summary>
    public bool SystemUnlocked
    {
        get => SaveData.EventsData.SystemUnlocked;
        private set
        {
            if (value != SystemUnlocked)
                SaveData.EventsData.SystemUnlocked = value;
        }
    }

    public void CheckSystemUnlocked()
    {
        // No condition means locked. Stored before the views are told, so that they can read the
        // new answer.
        SystemUnlocked = systemUnlockCondition?.Evaluate() ?? false;
        if (AGame.TryGetService(out ViewExtensions? view))
            view.TryUnlockViews();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        RemoteConfigFetcher.GetValue("events_config", config =>
        {
            // Anything missing, of the wrong type or null leaves the authored condition in place.
            if (config.TryGetChildValue("UnlockSystemCondition", out var value) && value.TryGetTypedValue(out ICondition? condition) && condition != null)
                systemUnlockCondition = condition;
        });
        CheckSystemUnlocked();
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        AGame.AddOnServiceCallback<ViewExtensions>(ListenToView);
        if (AGame.TryGetService(out _worlds))
            _worlds.WorldDataChanged.AddListener(CheckSystemUnlocked);
        CheckSystemUnlocked();
    }

    protected override void WhenDestroyed()
    {
        if (AGame.HasInstance)
            AGame.RemoveOnServiceCallback<ViewExtensions>(ListenToView);
        // Uses the kept references, so that the handlers leave the same objects they were added
        // to; either is null if its service never appeared.
        _view?.PlayViewFocused.RemoveListener(CheckSystemUnlocked);
        _worlds?.WorldDataChanged.RemoveListener(CheckSystemUnlocked);
        base.WhenDestroyed();
    }

    private void ListenToView(ViewExtensions view)
    {
        _view = view;
        view.PlayViewFocused.AddListener(CheckSystemUnlocked);
    }
}
