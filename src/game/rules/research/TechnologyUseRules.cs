/*
 * Carries out the use of a technology on a cell: it looks up the player and the cost, then picks
 * the work by the kind of preset. Upgrading and building both clear what must go from the cell and
 * then meet in one method that puts up the new building and announces it. Removing a map object is
 * left to its preset, and training to the unit creation rules.
 */
using Tavu.TurnBasedGame.Research;

namespace Map.Rules;

/// <summary>Players build, train, gather and hunt: here it is paid and done.</summary>
public sealed class TechnologyUseRules(ClassicGameStateController controller)
{
    private GameWorld World => controller.GameWorld;

    public void HandleUseTechnologyEvent(UseTechnologyOnCellPAEvent evt)
    {
        HandleUseTechnologyOnCell(evt.TechnologyPreset, evt.OnCell, evt.OverrideOwner, evt.SourcePlayerNumber);
        // Only the event brings the wait for actions; a direct call of the method below does its
        // work without it.
        controller.WaitForActions();
    }

    public void HandleUseTechnologyOnCell(TechnologyPreset technologyPreset, ABaseCell onCell, IOwnerEntity? overrideOwner, int creatorPlayerNumber)
    {
        var player = (ATechPlayer)World.GetPlayerByItsNumber(creatorPlayerNumber)!;
        var cost = player.GetTechnologyUseCost(technologyPreset);
        // A preset of none of these kinds costs nothing and does nothing, since each case pays for
        // itself.
        switch (technologyPreset)
        {
            case UpgradeStructureTechnologyPreset upgrade:
                Pay();
                Upgrade(upgrade, (HexCell)onCell, player);
                break;
            case ABuildStructureTechnologyPreset structure:
                Pay();
                Build(structure, (HexCell)onCell, player);
                break;
            case ABuildUnitTechnologyPreset training:
                // No Pay here: the cost goes along with the purchase. The owner may be another
                // than the creator, whose number is passed separately.
                controller.UnitCreation.HandlePurchaseUnit(training.UnlockedUnitPreset!, onCell, cost, overrideOwner ?? player, creatorPlayerNumber);
                break;
            case ARemoveMapObjectTechnologyPreset removal:
                Pay();
                removal.ApplyTechnology(World, onCell);
                break;
        }

        // A missing cost is spent as an empty one.
        void Pay() => player.Wallet.SpendCurrency(cost ?? [], DirtyFlag.Manual);
    }

    /// <summary>The better building looks the same way.</summary>
    private void Upgrade(UpgradeStructureTechnologyPreset technology, HexCell cell, ATechPlayer player)
    {
        // North holds when there is no building to upgrade, or when it is no map object with a
        // direction.
        var direction = Direction.N;
        if (technology.GetUpgradableBuilding(cell) is { } building)
        {
            // Read before the old building is removed.
            direction = (building as IMapObject)?.PersistentData.Direction ?? direction;
            Remove(building, cell);
        }
        PutUp(technology.UpgradedBuilding!, cell, direction, player, isUpgrade: true);
    }

    private void Build(ABuildStructureTechnologyPreset technology, HexCell cell, ATechPlayer player)
    {
        // Collected first and removed afterwards, because Remove shortens the container that the
        // loop counts through: with three entities, taking out index 1 would move the last one to
        // index 1, and the loop would step past it. Without a container the comparison with null
        // is false and nothing is collected. One shared tag is enough for an entity to go.
        using var usedUp = TempList<IMapEntity>.GetList();
        for (var i = 0; i < cell.MapEntityContainer?.Count; i++)
            if (cell.MapEntityContainer[i].PersistentData is IMapObjectData { MapObjectPreset.Tags: { } tags } && technology.BuildablePreset!.WillRemoveTags.Any(tags.Contains))
                usedUp.Add(cell.MapEntityContainer[i]);
        foreach (var entity in usedUp)
            Remove(entity, cell);
        // The direction is worked out here, when the used up entities have already left the cell.
        PutUp(technology.BuildablePreset!, cell, technology.GetDirection(cell), player, isUpgrade: false);
    }

    private void PutUp(ABuildablePreset preset, HexCell cell, Direction direction, ATechPlayer player, bool isUpgrade)
    {
        // Only the particles depend on the cell being revealed; the building and its event come in
        // any case.
        if (cell.IsRevealed)
            World.WorldGraphics.PlayOnCellActionParticles(cell.Transform.Position);
        World.CreateNewBuildableMapObject(preset, cell, World, null, direction, null);
        World.MapEventAggregator.Trigger(new PlayerCreatedNewBuildingEvent(preset, isUpgrade, player.IsLocalPlayer, player.PlayerNumber));
    }

    private static void Remove(IMapEntity entity, ABaseCell cell)
    {
        cell.MapEntityContainer!.Remove(entity);
        entity.RemoveFromGameWorld();
    }
}
