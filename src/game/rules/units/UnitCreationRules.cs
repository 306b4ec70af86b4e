/*
 * Creates units for a match and answers beforehand whether one may be created. FindObstacle and
 * CanSpawn only test; the creating methods do not consult them. Both handlers go through
 * CreateUnit, which places the unit, empties its points, counts the score, reveals the land and
 * queues the appearance. The state of the world thus changes at once, while what the player sees
 * of the new unit follows later through the map sequencer.
 */
using InventorySystem;
using Map.Presentation;
using Questboard.Events;
using Tavu.TurnBasedGame.Map.GameActions;

namespace Map.Rules;

/// <summary>The one way in which units come into a running match: trained, freed or brought by an effect.</summary>
public sealed class UnitCreationRules(ClassicGameStateController controller)
{
    private GameWorld World => controller.GameWorld;

    /// <summary>Why the owner can have no such unit there now: a city may be full. Null if it can.</summary>
    public string? FindObstacle(BaseUnitPreset unitPreset, ABaseCell onCell, IOwnerEntity? owner, int creatorPlayerNumber) => owner switch
    {
        null => "Owner cannot be null",
        not IUnitSpawner => $"Entity '{owner.GetType().Name}' is not a IUnitSpawner, cannot spawn unit",
        IUnitSpawner spawner when !spawner.CanSpawnUnit() => $"Entity '{owner.GetType().Name}' cannot spawn unit",
        _ => World.GetPlayerByItsNumber(creatorPlayerNumber) is HexPlayer creator && CanSpawn(unitPreset, onCell, creator)
            ? null
            : $"Unit '{unitPreset.AssetName}' cannot be spawned on cell {onCell.OffsetCoord}",
    };

    public void HandleCreateUnitEvent(CreateFreeUnitPAEvent evt)
    {
        var unit = CreateUnit(evt.UnitPreset, evt.OnCell, evt.OverrideOwner!, evt.SourcePlayerNumber);
        // Waits only after CreateUnit has queued the appearance, and passes the new unit's
        // EntityID along.
        controller.WaitForActions(unit.EntityID);
    }

    /// <summary>
    /// The unit is created before the coins are taken, and no balance is checked here. The creator
    /// pays, even when the owner is another entity such as a city; a null cost spends an empty
    /// list.
    /// </summary>
    public void HandlePurchaseUnit(BaseUnitPreset unitPreset, ABaseCell onCell, CurrencyAmountInt[]? cost, IOwnerEntity owner, int creatorPlayerNumber)
    {
        CreateUnit(unitPreset, onCell, owner, creatorPlayerNumber);
        World.GetPlayerByItsNumber(creatorPlayerNumber)!.Wallet.SpendCurrency(cost ?? [], DirtyFlag.Manual);
    }

    /// <summary>It can do nothing in the turn in which it appears. Its player sees the land around it at once.</summary>
    public ABaseUnit CreateUnit(BaseUnitPreset unitPreset, ABaseCell onCell, IOwnerEntity owner, int creatorPlayerNumber)
    {
        var creator = World.GetPlayerByItsNumber(creatorPlayerNumber);
        var owningPlayer = owner.GetOwnerPlayerOrSelf<ABasePlayer>();
        var unit = World.CreateNewUnit(unitPreset, onCell, owner, GetSpawnDirection(onCell, creatorPlayerNumber));
        unit.BaseData.MovementPoints = Fixed64.Zero;
        unit.BaseData.MovementActionPoints = unit.BaseData.MaxMovementActionPoints;
        unit.BaseData.ActionPoints = 0;

        controller.AddScore(creator, scores => scores.UnitTrained, unit.ContainerLocation, 1);
        VevIvaz.Tell(new EventQuestboardUnitTrained());
        // A unit with view distance 0 still reveals radius 1; one with 3 reveals 3. The sight goes
        // to the owning player, or to the creator's number when the owner has no player.
        var radius = Math.Max(1, unit.BaseData.BaseViewDistance);
        World.MapEventAggregator.Trigger(new RevealCellsInRadiusEvent(((HexCell)onCell).CubeCoord, radius, owningPlayer?.PlayerNumber ?? creatorPlayerNumber));
        ShowAppearance(unit, onCell, isLocal: owningPlayer is { IsLocalPlayer: true });
        CountRecruit(unitPreset, owningPlayer);
        return unit;
    }

    /// <summary>On free land, or on water that the player knows how to cross. Whoever is out of the match has no turns in which to lead a unit.</summary>
    public static bool CanSpawn(BaseUnitPreset unitPreset, ABaseCell cell, HexPlayer player)
    {
        if (player.Data.IsDefeated || !cell.CanSpawnUnit(unitPreset))
            return false;
        var stats = unitPreset.GetStats(0);
        // A terrain tag stays forbidden only if neither the unit's own stats nor the player's mask
        // allows it. With forbidden 0110, allowed 0010 and a player mask of 0000, 0100 remains, so
        // a cell tagged 0100 needs a transformation; a player mask of 0100 leaves nothing
        // forbidden.
        var forbidden = stats.ForbiddenTerrain & ~(stats.AllowedTerrain | player.GetAllowUnitMovementMaskFor(unitPreset));
        return (cell.Data.TerrainTilePreset!.TerrainTags & forbidden) == 0 || player.HasTransformationAllowingMovementToCell(unitPreset, cell);
    }

    /// <summary>
    /// The order matters: the camera moves first, and only for units that are not the local
    /// player's, then come particles, the creation action and last the stop event, so its listeners
    /// hear of the stop after the creation has played. Prepending puts all this right behind the
    /// action now playing, ahead of what already waits.
    /// </summary>
    private void ShowAppearance(ABaseUnit unit, ABaseCell onCell, bool isLocal)
    {
        List<ASequenceAction> actions = [];
        if (!isLocal)
            actions.Add(MoveCameraSAction.Show(unit));
        actions.Add(new CallbackSequenceAction(() =>
        {
            // Read when the callback plays, not when it is queued, so a cell revealed in between
            // still gets its particles.
            if (onCell.IsRevealed)
                World.WorldGraphics.PlaySpawnUnitParticles(onCell.Transform.Position);
        }));
        actions.Add(new UnitCreatedAction(unit));
        actions.Add(new DispatchEventSequenceAction(new UnitStoppedOnCellEvent(unit, onCell), 0));
        World.MapSequencer.PrependMapEvent(actions, afterCurrentlyPlayingAction: true);
    }

    /// <summary>
    /// Counts nothing without an owner or without the statistics service. Rivals' units are counted
    /// by player number, the local player's only if a card exists for the preset.
    /// </summary>
    private static void CountRecruit(BaseUnitPreset unitPreset, ABasePlayer? owner)
    {
        if (owner == null || !AGame.TryGetService(out AggregativeLevelStatsManager? statistics))
            return;
        if (!owner.IsLocalPlayer)
            statistics.RegisterEnemyUnitRecruitment(owner.PlayerNumber);
        else if (CardRegistries.Items.GetUnitItemWithPreset(unitPreset) is { } card)
            statistics.RegisterUnitRecruitment(card);
    }

    /// <summary>Towards the first enemy that could strike it.</summary>
    private Direction GetSpawnDirection(ABaseCell onCell, int playerNumber)
    {
        using var enemies = TempList<ABaseUnit>.GetList();
        World.GetEnemyUnits(playerNumber, enemies, onlyVisibleEnemies: true);
        // The first match in list order wins, not the nearest enemy. An enemy with attack range 2
        // counts at distance 2 but not at 3; if none qualifies, the unit faces S.
        foreach (var enemy in enemies)
            if (enemy.TryGetDistanceTo(onCell, out var distance) && distance <= enemy.BaseData.AttackRange
                && onCell is AHexagonCell cell && enemy.ContainerLocation is AHexagonCell enemyCell)
                return cell.GetClosestDirectionBetween(enemyCell);
        return Direction.S;
    }
}
