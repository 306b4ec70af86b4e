using Tavu.Modules;
using UI.Menu;

namespace Questboard;

/// <summary>Decides whether the player is offered special matches yet.</summary>
public sealed class GameEventsManager : AServiceManager<GameEventsManager>
{
    [Authored] private ICondition? systemUnlockCondition;

    public bool SystemUnlocked
    {
        get => SaveData.EventsData.SystemUnlocked;
        private set
        {
            if (value != SystemUnlocked)
                SaveData.EventsData.SystemUnlocked = value;
        }
    }

    public void CheckSystemUnlocked() => SystemUnlocked = systemUnlockCondition?.Evaluate() ?? false;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        CheckSystemUnlocked();
    }
}
