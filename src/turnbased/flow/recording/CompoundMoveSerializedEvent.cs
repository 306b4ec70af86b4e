/*
 * Records a unit's move of several legs and rebuilds it against the running match. The constructor
 * turns the living path into cell positions. TryDeserialize finds the player and the unit, then
 * TryDeserializePartialPaths checks where the way starts and has TryDeserializeLeg build the legs
 * in order. The first thing that is missing logs an error and ends the rebuild with false.
 * Movement costs are not recorded, so the rebuilt cell paths carry zero.
 */
using Newtonsoft.Json;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>Keeps only where each leg runs and where the unit changes its form; the rules price the way anew.</summary>
[JsonObject(MemberSerialization.OptIn), JsonTypeName("_UCMove")]
public readonly record struct CompoundMoveSerializedEvent(
    [property: JsonProperty("UEID")] int UnitEntityID,
    [property: JsonProperty("PTH")] CompoundMoveSerializedEvent.SerializedPartialPath[]? Path,
    [property: JsonProperty("PN")] int PlayerNumber) : ISerializedPlayerEvent
{
    /// <summary>
    /// Given to the rebuilt legs as their turn, because the record holds none.
    /// </summary>
    private const int UnknownTurn = -1;

    /// <summary>
    /// A path without legs becomes an empty array. That can be written, but
    /// TryDeserializePartialPaths refuses it later.
    /// </summary>
    public CompoundMoveSerializedEvent(UnitCompoundMovePAEvent action)
        : this(action.Unit.EntityID, [.. (action.Path.PartialPaths ?? []).Select(leg => new SerializedPartialPath(leg))], action.SourcePlayerNumber) { }

    public int SourcePlayerNumber => PlayerNumber;

    public bool TryDeserialize(AGameStateController gameStateController, [NotNullWhen(true)] out IEvent? evt)
    {
        var world = gameStateController.World;
        var lookup = new RecordLookup(nameof(CompoundMoveSerializedEvent), world);
        // The chain stops at the first failed lookup, so one error is logged and the action is
        // built only when player, unit and path are all there.
        evt = lookup.TryGetPlayer(PlayerNumber, out var player)
            && lookup.TryGetUnitOnCell(UnitEntityID, out var unit, out _)
            && TryDeserializePartialPaths(Path, unit, world, out var path)
                ? new UnitCompoundMovePAEvent(unit, path, player, DirectMoveByPlayer: true, Rotate: true)
                : null;
        return evt != null;
    }

    public static bool TryDeserializePartialPaths(SerializedPartialPath[]? legs, ABaseUnit unit, IGameWorldState world, out CellPathWithTransformation path)
    {
        path = default;
        var lookup = new RecordLookup(nameof(CompoundMoveSerializedEvent), world);
        // The pattern refuses null and an empty array alike, and takes out the first leg for the
        // checks below.
        if (legs is not [var first, ..])
            return lookup.Fail("Empty paths");
        if (!unit.TryCastParentContainerToCell(out ABaseCell? unitCell))
            return lookup.Fail("Unit is not in cell location");
        if (first.Path is not [var start, ..])
            return lookup.Fail("First partial path is empty");
        // A leg that begins with a change of form starts from the cell of that change, not from
        // its own first cell. With the unit on (2,3), TransformFromCell (2,3) and a Path from
        // (2,4), the check passes; without the change (2,4) is compared with (2,3) and the move is
        // refused.
        if ((first.ContainsTransformation ? first.TransformFromCell : start) != unitCell.OffsetCoord)
            return lookup.Fail("Path does not start on cell on which target unit stands");

        var partialPaths = new List<PartialPath>(legs.Length);
        foreach (var leg in legs)
        {
            // One bad leg gives up the whole move. The out path is still default then, as it is
            // set only after the loop.
            if (!TryDeserializeLeg(leg, lookup, out var partialPath))
                return false;
            partialPaths.Add(partialPath);
        }
        path = new CellPathWithTransformation(unit, partialPaths, true);
        return true;
    }

    private static bool TryDeserializeLeg(SerializedPartialPath leg, RecordLookup lookup, out PartialPath partialPath)
    {
        partialPath = default;
        // Splits the positions into the origin and the rest: [a, c, b] gives origin a and steps c,
        // b, while [a] gives no steps.
        if (leg.Path is not [var start, .. var steps])
            return lookup.Fail("A partial path is empty");
        if (!lookup.TryGetCell(start, out var origin, "Unable to get partial path's origin cell at "))
            return false;
        // A leg with nothing but an origin gets null instead of an empty list. The loop does not
        // run in that case, so the list is there whenever a cell is added.
        var cells = steps.Length > 0 ? new List<ABaseCell>(steps.Length) : null;
        foreach (var step in steps)
        {
            if (!lookup.TryGetCell(step, out var cell))
                return false;
            cells!.Add(cell);
        }
        var transformation = default(UnitTransformation);
        if (leg.ContainsTransformation)
        {
            if (!lookup.TryGetCell(leg.TransformFromCell, out var fromCell, "Transformation origin cell not found at "))
                return false;
            transformation = new UnitTransformation(fromCell, Fixed64.Zero);
        }
        partialPath = new PartialPath(new CellPath(origin, cells, Fixed64.Zero), null, UnknownTurn, null, transformation);
        return true;
    }

    /// <param name="Path">The cell where the leg begins, then its cells in the order of the path: from the destination back.</param>
    /// <param name="ContainsTransformation">The leg begins with a change of form.</param>
    /// <param name="TransformFromCell">The last cell in the form before.</param>
    [JsonObject(MemberSerialization.OptIn)]
    public readonly record struct SerializedPartialPath(
        [property: JsonProperty("P")] Position2D[]? Path,
        [property: JsonProperty("T")] bool ContainsTransformation,
        [property: JsonProperty("TFC")] Position2D TransformFromCell)
    {
        /// <summary>
        /// The origin goes first because TryDeserializeLeg splits it off again. TransformFromCell
        /// is read only when ContainsTransformation is set, so the default position written without
        /// a FromCell is otherwise ignored.
        /// </summary>
        public SerializedPartialPath(PartialPath leg)
            : this([leg.CellPath.OriginCell.OffsetCoord, .. (leg.CellPath.Path ?? []).Select(cell => cell.OffsetCoord)],
                leg.UnitTransformation.IsValid(), leg.UnitTransformation.FromCell?.OffsetCoord ?? default) { }
    }
}
