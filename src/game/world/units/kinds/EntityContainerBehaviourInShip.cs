/*
 * Carries a unit's state across when it boards or leaves a boat. Both ways run the same steps: the
 * base class moves the unit, HandOver copies the numbers to whichever side acts next, and Spend
 * then takes away the rest of its turn unless an effect frees it. If the base class refuses,
 * nothing is copied or spent.
 */
using Tavu.TurnBasedGame.Research;

namespace Map.World;

/// <summary>
/// The room in a boat. Boat and crew hand each other their wounds, kills, rank and what is left of the turn, which boarding and
/// landing end unless an effect frees it.
/// </summary>
public sealed class EntityContainerBehaviourInShip : EntityContainerBehaviourInUnit
{
    public override bool EmbarkUnit(ABaseUnit transportedUnit)
    {
        if (!base.EmbarkUnit(transportedUnit))
            return false;
        // Must come before Spend, or the copied points would replace the zeros and the boat could
        // go on acting.
        HandOver(transportedUnit.BaseData, Ship);
        using var freedoms = FindFreedoms(transportedUnit);
        Spend(Ship, freedoms.Exists(effect => effect.FreeEmbarkAction), freedoms.Exists(effect => effect.FreeEmbarkMoveAction));
        return true;
    }

    public override bool DisembarkUnit(ABaseUnit transportedUnit, ABaseCell targetCell)
    {
        if (!base.DisembarkUnit(transportedUnit, targetCell))
            return false;
        HandOver(Ship, transportedUnit.BaseData);
        // On landing the boat's effects count as well as the passenger's; on boarding only the
        // passenger's are looked at.
        using var freedoms = FindFreedoms(transportedUnit, TransporterUnit!);
        Spend(transportedUnit.BaseData, freedoms.Exists(effect => effect.FreeDisembarkAction), freedoms.Exists(effect => effect.FreeDisembarkMoveAction));
        return true;
    }

    private IBaseUnitData Ship => TransporterUnit!.BaseData;

    private static void HandOver(IBaseUnitData from, IBaseUnitData to)
    {
        to.SetHitPoints(from.HitPoints, notify: false);
        to.KillCount = from.KillCount;
        to.TotalKillCount = from.TotalKillCount;
        to.Level = from.Level;
        // Follows the level on purpose: a change of rank recounts the effects and refills any
        // movement that is not zero, so 1 of 3 set earlier would become 3.
        to.MovementPoints = from.MovementPoints;
        to.MovementActionPoints = from.MovementActionPoints;
        to.ActionPoints = from.ActionPoints;
    }

    private static void Spend(IBaseUnitData data, bool isActionFree, bool isMoveFree)
    {
        // Action and movement are freed separately: a free action keeps the action points just
        // handed over even when the movement is lost.
        if (!isActionFree)
            data.ActionPoints = 0;
        if (isMoveFree)
            return;
        data.MovementPoints = Fixed64.Zero;
        data.MovementActionPoints = 0;
    }

    private static TempPriorityList<FreeEmbarkDisembarkEffect> FindFreedoms(params ReadOnlySpan<ABaseUnit> units)
    {
        var effects = TempPriorityList<FreeEmbarkDisembarkEffect>.GetList();
        foreach (var unit in units)
            (unit.BaseData as ITechUnitData)?.EffectContainerGroup.GetFilteredEffects(effects);
        return effects;
    }
}
