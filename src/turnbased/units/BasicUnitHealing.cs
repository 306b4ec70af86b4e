/*
 * Works out how many hit points a unit gets back from a kind of healing, and applies them. Heal
 * takes its number from HealAmount and changes the unit's data, but it does not ask
 * IsHealAvailable, so a caller that must respect that answer asks first. Both rest on the unit
 * found beside the component at creation; without one, nothing is available and the amount is 0.
 */
namespace Tavu.TurnBasedGame.Units;

/// <summary>Numbers of a unit that can heal.</summary>
public interface IHealableUnit
{
    bool IsHealAvailable { get; }
    int BaseHealAmount { get; }
}

public interface IUnitHealing
{
    bool IsHealAvailable(IGameWorldState gameWorldState, UnitHealType healType);
    int HealAmount(IGameWorldState gameWorldState, UnitHealType healType);

    /// <summary>Answers how many hit points it has got back.</summary>
    int Heal(IGameWorldState gameWorldState, UnitHealType healType);
}

/// <summary>Stands beside a unit and gives it back a share of what it lacks.</summary>
public class BasicUnitHealing : Component, IUnitHealing
{
    /// <summary>On the land of its own player.</summary>
    [Authored] public int OwnedLandMultiplier = 2;

    protected ABaseUnit? Unit { get; private set; }

    /// <summary>
    /// Full health rules healing out. AfterRevive gets false here, though HealAmount still gives it
    /// a share.
    /// </summary>
    public virtual bool IsHealAvailable(IGameWorldState gameWorldState, UnitHealType healType) =>
        Unit?.BaseData is IHealableUnit { IsHealAvailable: true } && Unit.BaseData is { } data && data.HitPoints < data.MaxHitPoints
        && healType switch
        {
            UnitHealType.EndOfTurnAuto or UnitHealType.FreeManual => HasRested(data),
            UnitHealType.AdManual => true,
            _ => false,
        };

    public virtual int HealAmount(IGameWorldState gameWorldState, UnitHealType healType)
    {
        if (Unit?.BaseData is not IHealableUnit { IsHealAvailable: true })
            return 0;
        var missing = Unit.BaseData.MaxHitPoints - Unit.BaseData.HitPoints;
        // Rounding up gives at least 1 for any known kind while something is missing: 7 missing at
        // 0.1 is 0.7, so 1, and 2 on own land.
        var amount = (int)MathF.Ceiling(GetShare(healType) * missing);
        if (IsOnOwnLand())
            amount *= OwnedLandMultiplier;
        // Doubling can overshoot: 7 missing at 0.5 gives 4, then 8 on own land, cut back to 7.
        return Math.Min(amount, missing);
    }

    public virtual int Heal(IGameWorldState gameWorldState, UnitHealType healType)
    {
        var amount = HealAmount(gameWorldState, healType);
        if (amount < 1)
            return 0;
        // An amount of 1 or more proves that HealAmount found a unit.
        Unit!.BaseData.ChangeHitPointsBy(amount, notify: true);
        return amount;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Unit = SceneObject.Get<ABaseUnit>();
    }

    protected override void WhenDestroyed()
    {
        Unit = null;
        base.WhenDestroyed();
    }

    private static float GetShare(UnitHealType healType) => healType switch
    {
        UnitHealType.EndOfTurnAuto => 0.1f,
        UnitHealType.FreeManual => 0.2f,
        UnitHealType.AdManual or UnitHealType.AfterRevive => 0.5f,
        _ => 0,
    };

    /// <summary>
    /// One action or movement point spent is enough to fail this.
    /// </summary>
    private static bool HasRested(IBaseUnitData data) =>
        data.ActionPoints == data.TotalActionPoints && data.MovementPoints == (Fixed64)data.MaxMovementPoints && data.MovementActionPoints == data.MaxMovementActionPoints;

    /// <summary>
    /// Land without an owner never counts, even for a unit without one, since the player must exist
    /// before the two are compared.
    /// </summary>
    private bool IsOnOwnLand() =>
        Unit.TryGetEntityInParentContainer<ABaseCell, OwnedLand>(out var land) && land.GetOwnerPlayer() is { } player && ReferenceEquals(player, Unit!.GetOwnerPlayer());
}

public enum UnitHealType { EndOfTurnAuto, FreeManual, AdManual, AfterRevive }
