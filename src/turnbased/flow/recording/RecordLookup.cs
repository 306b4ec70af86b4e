/*
 * Serves the TryDeserialize methods of the records. The Try methods ask the world for one thing
 * and, if it is absent, end in Fail, which logs and gives false. Callers can therefore chain them
 * with && and stop at the first gap.
 */
namespace Tavu.TurnBasedGame.Flow;

/// <summary>Finds in the running match what a recorded action names, and logs what is missing.</summary>
/// <param name="recordName">The kind of action, for the log.</param>
internal readonly struct RecordLookup(string recordName, IGameWorldState world)
{
    public bool TryGetPlayer(int playerNumber, [NotNullWhen(true)] out ABasePlayer? player, string problem = "Unable to get player with number ")
    {
        player = world.GetPlayerByItsNumber(playerNumber).OrNull();
        return player != null || Fail(problem + playerNumber);
    }

    public bool TryGetEntity<T>(int entityID, [NotNullWhen(true)] out T? entity, string problem = "Unable to get unit with ID ") where T : class
    {
        entity = world.GetEntity<T>(entityID);
        return entity != null || Fail(problem + entityID);
    }

    public bool TryGetUnitOnCell(int entityID, [NotNullWhen(true)] out ABaseUnit? unit, [NotNullWhen(true)] out ABaseCell? cell)
    {
        cell = null;
        // The cell must be set before this line, because the cast that would fill it is skipped
        // when the unit is not found.
        return TryGetEntity(entityID, out unit) && (unit.TryCastParentContainerToCell(out cell) || Fail($"Unit '{entityID}' is not in cell container"));
    }

    /// <summary>
    /// The problem text is a prefix: the position is appended to it, so it should end in a space.
    /// </summary>
    public bool TryGetCell(Position2D position, [NotNullWhen(true)] out ABaseCell? cell, string problem = "Unable to get cell at ") =>
        world.TryGetCell(position, out cell) || Fail(problem + position);

    /// <summary>A negative id stands for none.</summary>
    public IOwnerEntity? FindOwner(int entityID) => entityID < 0 ? null : world.GetEntity<IOwnerEntity>(entityID);

    /// <summary>
    /// The constant false lets callers write "found || Fail(...)" or return the call directly.
    /// </summary>
    public bool Fail(string problem)
    {
        Debug.LogError($"[{recordName}] {problem}");
        return false;
    }
}
