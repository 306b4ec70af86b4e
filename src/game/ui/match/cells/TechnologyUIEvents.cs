using Tavu.TurnBasedGame.Research;

namespace UI.LevelUI;

/// <summary>What the panels send up when one of their offers is pressed.</summary>
/// <param name="LongPress">It was held, to learn more about it.</param>
/// <param name="EventArgs">What the panel gave to the offer.</param>
public readonly record struct UseTechnologyUIGameEvent(Technology Technology, bool LongPress, EventArgs EventArgs);

/// <summary>Goes with the offers to train a unit.</summary>
public sealed class BuildUnitUIEventArgs(IOwnerEntity unitOwner) : EventArgs
{
    /// <summary>Will own the unit.</summary>
    public IOwnerEntity UnitOwner { get; } = unitOwner;
}
