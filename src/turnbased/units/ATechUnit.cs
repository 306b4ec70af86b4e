/*
 * Swaps the effect container of the old player for that of the new one in the unit's data whenever
 * its owner changes.
 */
namespace Tavu.TurnBasedGame.Units;

/// <summary>A unit that its player's effects reach, for as long as it belongs to that player.</summary>
public abstract class ATechUnit : ABaseUnit
{
    public abstract ITechUnitData TechData { get; }
    public override IBaseUnitData BaseData => TechData;

    public override void OnParentOwnerChanged(IOwnerEntity? newOwner, IOwnerEntity? previousOwner)
    {
        var previous = previousOwner.GetOwnerPlayerOrSelf<ATechPlayer>();
        var next = newOwner.GetOwnerPlayerOrSelf<ATechPlayer>();
        // Two owners that lead to the same player change nothing, so its container is not added
        // twice.
        if (!ReferenceEquals(previous, next))
        {
            if (previous != null)
                TechData.EffectContainerGroup.RemoveEffectContainer(previous.GetEffectContainer, dispatchChangeEvent: newOwner != null);
            if (next != null)
                TechData.EffectContainerGroup.AddEffectContainer(next.GetEffectContainer);
        }
        // Comes last because the base updates the graphic, by then with the effects swapped.
        base.OnParentOwnerChanged(newOwner, previousOwner);
    }
}
