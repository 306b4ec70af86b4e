/*
 * Lets a land unit change into a ship when its step leads from land to water, and back when it
 * leads from water to land. The questions about a step go through TryGetTraveller, which decides
 * whether it crosses the water's edge and who takes it. TryGetMovableTransformation then builds
 * the new form with Embark or Disembark, which end by handing over the points; the other step
 * queries only give a price and build no form. No state is kept between calls: a planned form
 * carries its unit and data itself.
 */
namespace Tavu.TurnBasedGame.Research;

/// <summary>Land units cross water by ship: they board with the step from land to water and land with the step back.</summary>
public class ShipTransportTechnologyPreset : AUnitTransformationTechnologyPreset
{
    /// <summary>What counts as water; all else is land.</summary>
    [Authored] private TerrainTag _WaterTag;
    /// <summary>For units that name no ship of their own.</summary>
    [Authored] private BaseUnitPreset? _DefaultShip;
    /// <summary>How units move and attack in either form.</summary>
    [Authored] private BaseUnitMovementLogic _UnitMovementLogic = null!;
    [Authored] private BaseUnitAttackLogic? _UnitAttackLogic;

    /// <summary>
    /// The unit's own ship wins over the default one. A preset that is no ILandUnitPreset goes
    /// straight to the default. With neither, the call throws, so queries that need a ship can
    /// throw too instead of answering false.
    /// </summary>
    public virtual BaseUnitPreset GetShipForUnitPreset(BaseUnitPreset unitPreset) =>
        (unitPreset as ILandUnitPreset)?.WaterUnitOverride ?? _DefaultShip
        ?? throw new InvalidOperationException($"Unable to find ship BaseUnitPreset for unit {unitPreset.AssetName}");

    public override bool AllowMovementToCell(BaseUnitPreset unitPreset, ABaseCell cell, ATechPlayer player)
    {
        if (!IsWater(cell))
            return false;
        var ship = GetShipForUnitPreset(unitPreset);
        var stats = ship.GetStats(0);
        // A forbidden tag blocks the cell unless the ship's stats or the player's mask allow that
        // same tag. With cell tags 0110, forbidden 0100 and nothing allowed, 0100 is left and the
        // answer is false; a player mask of 0100 clears it and the answer is true.
        return (TagsOf(cell) & stats.ForbiddenTerrain & ~stats.AllowedTerrain & ~player.GetAllowUnitMovementMaskFor(ship)) == 0;
    }

    public override bool TryGetMovableTransformation(ICellTransformedMovable movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld,
        [NotNullWhen(true)] out ICellTransformedMovable? transformationResult, out Fixed64 moveCost)
    {
        (transformationResult, moveCost) = (null, Fixed64.Zero);
        if (!TryGetTraveller(movable, targetCell, fromCell, out var traveller))
            return false;
        // The target is known to lie on the other side of the edge, so the present form alone
        // settles the direction.
        TransformedMovableUnit form = traveller.IsAtSea ? Disembark(traveller) : Embark(traveller, gameWorld);
        moveCost = form.GetMovementCost(fromCell, targetCell, Fixed64.Zero);
        transformationResult = form;
        return true;
    }

    public override bool TryGetTransformationMovementCost(ICellTransformedMovable movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld, out Fixed64 moveCost) =>
        TryGetMovementCost(movable, targetCell, fromCell, out _, out moveCost);

    public override bool TryGetEmbarkTransformation(ICellTransformedMovable? movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld,
        [NotNullWhen(true)] out BaseUnitPreset? transporterUnitPreset, out Fixed64 moveCost)
    {
        // A landing step is priced as well before IsAtSea rules it out, hence the reset to zero
        // below.
        var isEmbarking = TryGetMovementCost(movable, targetCell, fromCell, out var traveller, out moveCost) && !traveller.IsAtSea;
        transporterUnitPreset = isEmbarking ? GetShipForUnitPreset(PresetOf(traveller.Unit)) : null;
        if (!isEmbarking)
            moveCost = Fixed64.Zero;
        return transporterUnitPreset != null;
    }

    public override bool TryGetDisembarkTransformation(ICellTransformedMovable? movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld, out Fixed64 moveCost)
    {
        if (TryGetMovementCost(movable, targetCell, fromCell, out var traveller, out moveCost) && traveller.IsAtSea)
            return true;
        moveCost = Fixed64.Zero;
        return false;
    }

    /// <summary>What is left of the unit's points once it is on board.</summary>
    protected virtual void OnEmbarked(TransformedMovableShip transformedMovableShip, IBaseUnitData previousUnitData) =>
        HandOverPoints(transformedMovableShip.BaseData, previousUnitData, effect => (effect.FreeEmbarkMoveAction, effect.FreeEmbarkAction));

    /// <summary>
    /// previousUnitData is that of the ship, so its points and effects decide, not those the land
    /// unit had before boarding.
    /// </summary>
    protected virtual void OnDisembarked(TransformedMovableLandUnit transformedMovableLandUnit, IBaseUnitData previousUnitData) =>
        HandOverPoints(transformedMovableLandUnit.BaseData, previousUnitData, effect => (effect.FreeDisembarkMoveAction, effect.FreeDisembarkAction));

    /// <summary>
    /// The land form starts from the unit's own data, not the ship's; the points are set afterwards
    /// by OnDisembarked.
    /// </summary>
    protected virtual IBaseUnitData GetModifiedBaseUnitDataAfterDisembark(IBaseUnitData originalUnitData, IBaseUnitData shipUnitData) =>
        new PathfindingModifiedBaseUnitData(originalUnitData);

    private TransformedMovableShip Embark(in Traveller traveller, IGameWorld gameWorld)
    {
        // The owner's effects, added in the next step, matter for a later landing from this ship:
        // HandOverPoints looks for them in the data of the form that is left.
        var shipData = gameWorld.CreateTransportUnitData(GetShipForUnitPreset(PresetOf(traveller.Unit)), traveller.Owner, 0, Direction.S, traveller.Unit.BaseData);
        (shipData as ITechUnitData)?.EffectContainerGroup.AddEffectContainer(new UnheardEffects(traveller.Owner.GetEffectContainer));
        var ship = new TransformedMovableShip(shipData, traveller.Owner, traveller.Unit) { UnitMovementLogic = _UnitMovementLogic, UnitAttackLogic = _UnitAttackLogic };
        // Points come from the present form, not from the real unit: on a path that lands and
        // boards again, the planned land form may have fewer left.
        OnEmbarked(ship, traveller.Data);
        return ship;
    }

    private TransformedMovableLandUnit Disembark(in Traveller traveller)
    {
        var landForm = new TransformedMovableLandUnit(GetModifiedBaseUnitDataAfterDisembark(traveller.Unit.BaseData, traveller.Data), traveller.Owner, traveller.Unit)
        {
            UnitMovementLogic = _UnitMovementLogic,
            UnitAttackLogic = _UnitAttackLogic,
        };
        OnDisembarked(landForm, traveller.Data);
        return landForm;
    }

    /// <summary>The price needs no ship, so that path searches can ask for it at every step along the coast.</summary>
    private bool TryGetMovementCost(ICellTransformedMovable? movable, ABaseCell targetCell, ABaseCell fromCell, out Traveller traveller, out Fixed64 moveCost)
    {
        var isPossible = TryGetTraveller(movable, targetCell, fromCell, out traveller);
        moveCost = isPossible ? _UnitMovementLogic.GetMovementCost(fromCell, targetCell, traveller.Data, traveller.Owner, Fixed64.Zero) : Fixed64.Zero;
        return isPossible;
    }

    /// <summary>Who takes the step, if it leads over the water's edge.</summary>
    private bool TryGetTraveller(ICellTransformedMovable? movable, ABaseCell targetCell, ABaseCell fromCell, out Traveller traveller)
    {
        // A planned form gives the unit behind it but its own data; a real ship likewise gives its
        // passenger with the ship's data. Null, or a unit whose owner is no ITechPlayer, ends with
        // a null Unit.
        traveller = movable switch
        {
            TransformedMovableUnit form => new(form.OriginalUnit, form.BaseData, form.OwnerPlayer, form is TransformedMovableShip),
            // An empty ship has nobody to put ashore.
            ABaseUnit unit when unit.TryCastOwnerPlayer(out ITechPlayer? owner) => unit is ITransporterUnit ship
                ? new(ship.TransportContainer.MapEntityContainer?.GetMapEntity<IBaseUnit>()!, unit.BaseData, owner, true)
                : new(unit, unit.BaseData, owner, false),
            _ => default,
        };
        // The null test must come first, since PresetOf reads from the unit. The start must fit
        // the form and the target must not: on foot, land to water passes, land to land fails on
        // the target, water to land on the start. Only boarding asks for an ILandUnitPreset.
        return traveller.Unit != null && IsWater(fromCell) == traveller.IsAtSea && IsWater(targetCell) != traveller.IsAtSea
            && (traveller.IsAtSea || PresetOf(traveller.Unit) is ILandUnitPreset);
    }

    /// <summary>A change of form ends the turn of the unit, unless an effect is kind to it. Its movement points stay in any case.</summary>
    private static void HandOverPoints(IBaseUnitData data, IBaseUnitData previousData, Func<FreeEmbarkDisembarkEffect, (bool Moves, bool Actions)> getFreedom)
    {
        // Data that is no ITechUnitData leaves the list empty, so neither freedom is granted.
        using var effects = TempPriorityList<FreeEmbarkDisembarkEffect>.GetList();
        (previousData as ITechUnitData)?.EffectContainerGroup.GetFilteredEffects(effects);
        var (keepsMoves, keepsActions) = (false, false);
        foreach (var effect in effects)
        {
            var (moves, actions) = getFreedom(effect);
            // One effect is enough for each freedom: (true, false) and (false, true) together keep
            // both.
            keepsMoves |= moves;
            keepsActions |= actions;
        }
        // With 2 movement points, 1 action point and 1 movement action point before, and only
        // Moves granted, the new form gets 2, 0 and 1.
        data.MovementPoints = previousData.MovementPoints;
        data.ActionPoints = keepsActions ? previousData.ActionPoints : 0;
        data.MovementActionPoints = keepsMoves ? previousData.MovementActionPoints : 0;
    }

    /// <summary>
    /// One shared bit is enough, whatever other tags the cell has.
    /// </summary>
    private bool IsWater(ABaseCell cell) => (TagsOf(cell) & _WaterTag) != 0;
    private static TerrainTag TagsOf(ABaseCell cell) => cell.Data.TerrainTilePreset!.TerrainTags;
    private static BaseUnitPreset PresetOf(IBaseUnit unit) => unit.BaseData.BaseUnitPersistentData.UnitPreset!;

    /// <param name="Unit">The real one, which may sit in a ship.</param>
    /// <param name="Data">Of its present form.</param>
    private readonly record struct Traveller(IBaseUnit Unit, IBaseUnitData Data, ITechPlayer Owner, bool IsAtSea);
}
