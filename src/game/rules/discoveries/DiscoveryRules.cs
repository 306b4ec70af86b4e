/*
 * Ties a place on the map to the unit standing on it. Stepping on notes the current turn at the
 * place, and leaving sets it back to -1. The later order to discover it becomes an action chosen
 * by the kind of place, which goes through the controller's gate before the player is made to
 * wait.
 */
using Map.Presentation;
using Tavu.View.Notifications;

namespace Map.Rules;

/// <summary>Places on the map: whoever stops on one may discover it from the next turn on, if he is still there.</summary>
public sealed class DiscoveryRules(ClassicGameStateController controller)
{
    private GameWorld World => controller.GameWorld;

    public bool CanDiscoverMapObject(ABaseUnit unit) => unit.BaseData is IAbleToDiscoverInteractibleObject { CanDiscoverInteractibleNow: true };

    public void HandleSteppedOnInteractableMOEvent(SteppedOnInteractableMOEvent evt)
    {
        if (evt.Unit.BaseData is not IAbleToDiscoverInteractibleObject)
            return;
        evt.InteractableMO.SetDiscoveryTurn(World.TurnNumber);
        if (evt.Unit.GetOwnerPlayer() is { IsLocalPlayer: true } && evt.InteractableMO.InteractableMOPreset is { } preset)
            World.MapEventAggregator.Trigger(new CustomLocalizedNotificationEvent(preset.IngameNotifTerm, evt.InteractableMO.BuildablePreset?.Icon));
    }

    public void HandleExitedInteractableMOEvent(ExitedInteractableMOEvent evt)
    {
        // Done for any unit that leaves, even one that could not discover anything; only the
        // unit's own flag depends on that ability.
        evt.InteractableMO.SetDiscoveryTurn(-1);
        if (evt.Unit.BaseData is IAbleToDiscoverInteractibleObject discoverer)
            discoverer.DiscoverInteractible.CanDiscoverInteractableMapObject = false;
    }

    public void HandleInteractableMODiscoveredEvent(InteractableMODiscoveredPAEvent evt)
    {
        if (CreateAction(evt.InteractableMO, (BaseHexUnit)evt.Unit) is { } action)
        {
            // Nobody would ever close a window that is not there.
            action.SkipBlockingWindows = !AGame.IsServiceRegistered<WindowManager>();
            // The action is built before the gate is asked, so the lambda hands over this one
            // instance with its window setting.
            controller.Gate.Queue(evt, () => action);
        }
        // Reached even if the place is of neither kind and nothing was queued.
        controller.WaitForActions();
    }

    private ADiscoverAction? CreateAction(IInteractableMO? place, BaseHexUnit unit) => place switch
    {
        InteractableWRewardMO reward => new InteractableWRewardDiscoverAction(controller, reward, unit, controller.InfoWindow),
        InteractableWOffersMO offers => new InteractableWithOffersDiscoverAction(controller, offers, unit),
        _ => null,
    };
}
