/*
 * Follows one unit through a routine by listening to its events. SetUnit hooks the handlers to a
 * unit and, if it carries others, to its container; boarding a ship or leaving one calls SetUnit
 * again with the new one, and destruction calls ClearUnit. Whoever creates it must dispose it, or
 * the handlers stay on the unit.
 */
using Tavu.TurnBasedGame.AI;

namespace Map.AI;

/// <summary>Keeps hold of a unit that may go aboard and ashore: it is the boat while the unit is in it, and nobody once it has fallen.</summary>
public sealed class VariableUnit<T> : IDisposable where T : ABaseUnit
{
    private T? _unit;
    /// <summary>
    /// Set only while the followed unit is a transporter.
    /// </summary>
    private IMapEntityContainer? _crew;

    public VariableUnit(T? unit)
    {
        OriginalUnitName = unit?.PresetName ?? "";
        SetUnit(unit);
    }

    public string OriginalUnitName { get; }
    public T? Unit => _unit.OrNull();

    /// <summary>It has changed its place since it was followed.</summary>
    public bool HasMoved { get; set; }

    /// <summary>
    /// Lets it be passed where a unit is expected; the result is null once the unit is gone.
    /// </summary>
    public static implicit operator T?(VariableUnit<T> variable) => variable.Unit;

    /// <summary>
    /// Also true if no unit was ever given, or after Dispose.
    /// </summary>
    public bool IsDestroyed() => Unit is not { IsDestroyed: false };
    public bool CanAttack() => Unit is { CanAttack: true };

    public void SetUnit(T? unit)
    {
        // The old handlers must come off first, or a passenger would still be listened to beside
        // its ship.
        ClearUnit();
        _unit = unit;
        if (unit == null)
            return;
        unit.OnContainerLocationChanged += HandleContainerLocationChanged;
        unit.OnMapEntityDestroy += HandleUnitDestroyed;
        _crew = (unit as ITransporterUnit)?.TransportContainer.MapEntityContainer;
        if (_crew != null)
            _crew.OnMapEntityRemove += HandleCrewLeft;
    }

    public void ClearUnit()
    {
        if (_unit is { } unit)
        {
            unit.OnContainerLocationChanged -= HandleContainerLocationChanged;
            unit.OnMapEntityDestroy -= HandleUnitDestroyed;
        }
        if (_crew != null)
            _crew.OnMapEntityRemove -= HandleCrewLeft;
        (_unit, _crew) = (null, null);
    }

    public void Dispose() => ClearUnit();

    private void HandleContainerLocationChanged(IMapEntityContainerLocation? newLocation, IMapEntityContainerLocation? previousLocation)
    {
        HasMoved = true;
        if (newLocation is not EntityContainerBehaviourInUnit { TransporterUnit: T ship } || !ship.Exists())
            return;
        // Logged before the switch, because Log names the unit held at that moment.
        Log($"embarked to '{ship.PresetName}'");
        SetUnit(ship);
    }

    private void HandleCrewLeft(IMapEntity entity)
    {
        if (entity is not T unit)
            return;
        // Stays set until the user of this object resets it, as MoveToCellAndTryAttack does after
        // renewing its paths.
        HasMoved = true;
        AIDebug.Log($"{Header}Unit '{unit.PresetName}' disembarked from '{Unit?.PresetName}'");
        SetUnit(unit);
    }

    private void HandleUnitDestroyed(IMapEntity entity)
    {
        Log("destroyed");
        ClearUnit();
    }

    private static string Header => $"[{typeof(VariableUnit<T>).GetFriendlyName()}] ";

    private void Log(string what) => AIDebug.Log($"{Header}Unit '{_unit?.PresetName}' {what}");
}
