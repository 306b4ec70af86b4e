using Map.Presentation;

namespace Map.Rules;

/// <summary>What happens to a city of a player that falls, at once and whether anybody sees it or not.</summary>
public static class CityConquest
{
    private const float ModelChangeTime = 0.5f;

    public static void TakeOver(BaseCity city, ABasePlayer newOwner, IGameWorld world)
    {
        var previousOwner = city.GetOwnerPlayer() as HexPlayer;
        var wasCapital = city.IsCapital;
        city.SetSiegeTurn(-1, notify: true);
        KillUnitsOf(city, world);
        newOwner.RegisterOwnedEntity(city, includingPersistentLayer: true, silently: false);
        world.MapSequencer.PrependMapEvent(new CityModelChangeAction((HexCity)city, ModelChangeTime), afterCurrentlyPlayingAction: true);
        world.MapEventAggregator.Trigger(new CityUpdateBorderEvent(city, BorderIncreased: false));
        if (wasCapital)
            previousOwner?.MoveCapital();
    }

    /// <summary>Wherever they are. Who is at sea goes down with the ship.</summary>
    private static void KillUnitsOf(BaseCity city, IGameWorld world)
    {
        using var units = TempList<ABaseUnit>.GetList();
        foreach (var unit in city.OwnedEntities?.OfType<ABaseUnit>() ?? [])
            units.Add(unit.ContainerLocation is EntityContainerBehaviourInShip { TransporterUnit: { } ship } ? ship : unit);
        for (var i = units.Count - 1; i >= 0; i--)
            if (units[i].Exists())
                world.MapEventAggregator.Trigger(new UnitDiedEvent(units[i], null, PossibleToRevive: false));
    }
}
