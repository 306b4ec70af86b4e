/*
 * Reckons the damage of a blow between two units and deals it. GetMainAttackResult picks the
 * attacker's strength, and GetAttackResult gathers types, facing, health and defence into a Blow,
 * which yields the number. TryDealDamage carries that result out along with the strikes that
 * effects add, while GetTotalDamage and GetAttackData reckon without dealing the damage. A
 * CombatParticipant goes through Blow as well, but no effects are asked for it. The authored
 * numbers are shared by all these paths: RemoteUpdate may overwrite them, and blows reckoned later
 * use the new ones.
 */
using InventorySystem;
using Tavu.TurnBasedGame.Research;

namespace Map.Rules;

/// <summary>
/// The combat rules of the game. Strength and health of the attacker stand against defence and health of the target; types, facing
/// and talents shift the balance.
/// </summary>
public sealed class ClassicCombatSystem : AHexCombatSystem, IRemoteConfigUpdatable
{
    /// <summary>Factor of the damage against types that the attacker is strong against.</summary>
    [Authored] public float DamageBonusMultiplier = 1.15f;
    /// <summary>Factor of the damage against types that the attacker is weak against.</summary>
    [Authored] public float DamageWeaknessMultiplier = 0.85f;
    /// <summary>Share of the attacker's strength that is added to a blow from behind.</summary>
    [Authored] public float AttackFromBackBonus = 0.5f;
    /// <summary>Share that is added to the defence of a unit that holds its ground.</summary>
    [Authored] public float DefenceStanceBonus = 0.25f;
    /// <summary>
    /// Order matters: GetBonusDamageMultiplier reads from the top and stops at the first row that
    /// has the attacker's type and lists the target's.
    /// </summary>
    [Authored] public DamagePerUnitModifierSettings[] AttackBonuses = [];
    /// <summary>Replaces the first three numbers and the table.</summary>
    [Authored] public RemoteConfigValueUpdater RemoteStats = new();

    /// <summary>
    /// Takes the strength in originalDamage and returns a copy with the reckoned amount. Strength
    /// 10 with a skill factor of 1, a multiplier of 1.15 and a blow from behind gives 10 + 2 + 5 =
    /// 17; at full health against a defence of 10 that is 17 / 27 * 17 = 10.7, so 11.
    /// </summary>
    public override HexAttackResult GetAttackResult(BaseHexUnit targetUnit, BaseHexUnit attackerUnit, Damage originalDamage)
    {
        // An attacker that is on no hexagon cell becomes null here, and its blow never counts as
        // one from behind.
        var isFromBack = IsTargetBackwardsToPosition(targetUnit, attackerUnit.ContainerLocation as AHexagonCell);
        var multiplier = GetBonusDamageMultiplier(attackerUnit.HexData.Preset, PresetOf(targetUnit));
        var blow = MakeBlow(attackerUnit.HexData, GetAttributes(attackerUnit), targetUnit, multiplier, isFromBack);
        return new HexAttackResult(targetUnit, attackerUnit, originalDamage with { Amount = blow.GetDamage(originalDamage.Amount) }, isImmune: false, isCritical: false)
        {
            IsAttackFromBack = isFromBack,
            BonusDamageMultiplier = multiplier,
        };
    }

    public override HexAttackResult GetMainAttackResult(BaseHexUnit targetUnit, BaseHexUnit attackerUnit, bool isRetaliate) =>
        GetAttackResult(targetUnit, attackerUnit, GetStrength(attackerUnit.HexData, isRetaliate));

    /// <summary>
    /// The same reckoning for an attacker known only by its data, cell and owner. BaseData must be
    /// there, which GetAttackData checks before it calls. Talents come from the owner or its root
    /// owner, if that is a player with attributes.
    /// </summary>
    public override ParticipantAttackResult GetAttackResult(CombatParticipant attacker, ABaseUnit targetUnit, Damage originalDamage)
    {
        var isFromBack = IsTargetBackwardsToPosition(targetUnit, attacker.OnCell);
        var multiplier = GetBonusDamageMultiplier(attacker.BaseData!.BaseUnitPersistentData.UnitPreset, PresetOf(targetUnit));
        var attributes = attacker.Owner.TryCastRootOwnerOrSelf(out IPlayerWithAttributes? player) ? player.Attributes : default;
        var blow = MakeBlow(attacker.BaseData, attributes, targetUnit, multiplier, isFromBack);
        return new ParticipantAttackResult(attacker, targetUnit, originalDamage with { Amount = blow.GetDamage(originalDamage.Amount) }, isImmune: false, isCritical: false)
        {
            IsAttackFromBack = isFromBack,
            BonusDamageMultiplier = multiplier,
        };
    }

    public override bool TryDealDamage(BaseHexUnit targetUnit, BaseHexUnit attackerUnit, bool isRetaliate, [NotNullWhen(true)] out HexAttackResult? attackResult)
    {
        attackResult = null;
        if (!attackerUnit.CanAttackUnit(targetUnit, onlyIfEnemy: true))
            return false;
        // Reckoned before anything is dealt, so the health that goes into the blow is that from
        // before the further strikes.
        attackResult = GetMainAttackResult(targetUnit, attackerUnit, isRetaliate);
        attackResult.IsCritical = attackResult.IsAttackFromBack || attackResult.BonusDamageMultiplier != 1;
        // Further strikes land before the main blow. Effects get the result first and may change
        // it, and the changed result is what is dealt below. Uses are counted here and not in the
        // forecasts, so asking for a forecast spends none.
        using (var effects = GetCombatEffects(attackerUnit))
        {
            using var furtherStrikes = GetFurtherStrikes(effects, targetUnit, attackerUnit, attackResult);
            CombatEffectExtensions.ApplyAttackResults(furtherStrikes);
            effects.IncrementEffectUse();
        }
        attackerUnit.DealDamage(attackResult);
        // Death events stay off because AttackRules looks at the fallen target when the attack has
        // ended and lets a revival be decided before the death is carried out.
        targetUnit.TakeDamage(attackResult, dispatchDeathEvents: false);
        return true;
    }

    /// <summary>The first row of the table for this unit's type.</summary>
    public bool TryGetAttackBonuses(BaseUnitPreset? attackerUnitPreset, out DamagePerUnitModifierSettings bonuses)
    {
        var type = TypeOf(attackerUnitPreset);
        var index = Array.FindIndex(AttackBonuses, row => row.AttackingUnit == type);
        bonuses = index >= 0 ? AttackBonuses[index] : default;
        return index >= 0;
    }

    /// <summary>Whether a blow from that cell would come from behind.</summary>
    public static bool IsTargetBackwardsToPosition(ABaseUnit targetUnit, AHexagonCell? fromCell)
    {
        if (fromCell is null || targetUnit.ContainerLocation is not AHexagonCell targetCell)
            return false;
        var facing = targetUnit.BaseData.BaseUnitPersistentData.Direction;
        // The heading runs from the attacker to the target. If it matches the way the target
        // faces, the target is looking away; one turn to either side still counts as behind. A
        // target facing right is struck from behind by somebody on its left.
        var heading = fromCell.GetClosestDirectionBetween(targetCell);
        return facing != Direction.Undefined && (heading == facing || heading == facing.TurnClockwise() || heading == facing.TurnAntiClockwise());
    }

    /// <summary>
    /// A row of the attacker's type that does not list the target is passed over, and a later row
    /// of that type may still decide. Within a row the bonus goes before the weakness. With no
    /// match the factor is 1, which leaves the blow as it is.
    /// </summary>
    public float GetBonusDamageMultiplier(BaseUnitPreset? attackerUnitPreset, BaseUnitPreset? targetUnitPreset)
    {
        var (attackerType, targetType) = (TypeOf(attackerUnitPreset), TypeOf(targetUnitPreset));
        foreach (var row in AttackBonuses)
        {
            if (row.AttackingUnit != attackerType)
                continue;
            if (row.BonusDamageUnits?.Contains(targetType) == true)
                return DamageBonusMultiplier;
            if (row.WeaknessDamageUnits?.Contains(targetType) == true)
                return DamageWeaknessMultiplier;
        }
        return 1;
    }

    /// <summary>
    /// Waits for the fetch to finish before it reads the values; RemoteUpdate reads them at once.
    /// </summary>
    public void OnRemoteUpdate() => RemoteConfigFetcher.DoWhenFetchFinished(RemoteUpdate);

    public void RemoteUpdate() => RemoteStats.ReplaceValue<RemoteClassiCombatSystemData>(TakeOver);

    public override int GetTotalDamage(BaseHexUnit targetUnit, BaseHexUnit attackerUnit, bool isRetaliate) =>
        GetTotalDamage(targetUnit, attackerUnit, GetMainAttackResult(targetUnit, attackerUnit, isRetaliate));

    /// <summary>What players are told is what comes: the effects change the given result, as they will change the blow.</summary>
    public override int GetTotalDamage(BaseHexUnit targetUnit, BaseHexUnit attackerUnit, HexAttackResult mainAttackResult)
    {
        using var effects = GetCombatEffects(attackerUnit);
        foreach (var effect in attackerUnit.HexData.AttackEffects ?? [])
            effects.Add(effect);
        using var furtherStrikes = GetFurtherStrikes(effects, targetUnit, attackerUnit, mainAttackResult);
        // Read only after the effects have run, since they may change this very object. For the
        // same reason give each call a fresh result: a second call would let the effects change it
        // again.
        var total = mainAttackResult.Damage.Amount;
        // A blow of 7 with a strike of 3 at the target and one of 2 at its neighbour makes 10.
        foreach (var strike in furtherStrikes)
            if (ReferenceEquals(strike.Target, targetUnit))
                total += strike.Damage.Amount;
        return total;
    }

    public override AttackData GetAttackData(BaseHexUnit attackerUnit, BaseHexUnit targetUnit, bool isRetaliate) =>
        attackerUnit.ContainerLocation is AHexagonCell cell
            ? GetAttackDataFromPosition(attackerUnit, targetUnit, cell, isRetaliate)
            : throw new ArgumentException($"[{GetType().Name}] GetAttackData() - attackerUnit is not on AHexagonCell");

    public override AttackData GetAttackDataFromPosition(BaseHexUnit attackerUnit, BaseHexUnit targetUnit, AHexagonCell attackedFromCell, bool isRetaliate)
    {
        if (targetUnit.ContainerLocation is not AHexagonCell targetCell)
            return default;
        // GetTotalDamage works on this same object, so the result in the forecast carries what the
        // effects have changed.
        var result = GetMainAttackResult(targetUnit, attackerUnit, isRetaliate);
        var total = GetTotalDamage(targetUnit, attackerUnit, result);
        var isKilling = total >= targetUnit.BaseData.HitPoints;
        var willCounter = !isKilling && targetUnit.BaseData.RetaliatePoints > 0 && targetUnit.CanAttackUnit(attackerUnit, onlyIfEnemy: true)
            && !attackerUnit.HexData.EffectContainerGroup.ContainsEffect<CancelEnemyRetaliateEffect>();
        return new AttackData(result, total, GetRotation(targetCell, attackedFromCell), isKilling, willCounter);
    }

    public override BaseAttackData GetAttackData(CombatParticipant attacker, ABaseUnit targetUnit, bool isRetaliate)
    {
        // GetStrength needs the main and counter damage of IHexUnitData; other data, or none, is
        // refused here.
        if (attacker.BaseData is not IHexUnitData data)
            throw new ArgumentException("ClassicCombatSystem - GetAttackDataFromPosition - attacker.UnitData is not an implementation of IHexUnitData");
        if (targetUnit.ContainerLocation is not AHexagonCell targetCell || attacker.OnCell is not { } cell)
            return default;
        var result = GetAttackResult(attacker, targetUnit, GetStrength(data, isRetaliate));
        var isKilling = result.Damage.Amount >= targetUnit.BaseData.HitPoints;
        var willCounter = !isKilling && targetUnit.BaseData.RetaliatePoints > 0 && targetUnit.GetRelationTo(attacker.Owner) == EntityRelation.Enemy
            && targetUnit.CanAttackTargetCell(cell);
        return new BaseAttackData(result, result.Damage.Amount, GetRotation(targetCell, cell), isKilling, willCounter);
    }

    /// <summary>
    /// No effects are added, so the total is the blow itself.
    /// </summary>
    public override int GetTotalDamage(CombatParticipant attacker, ABaseUnit targetUnit, BaseAttackResult mainAttackResult) => mainAttackResult.Damage.Amount;

    /// <summary>Nobody who is only counted with strikes.</summary>
    public override BaseAttackResult GetMainAttackResult(CombatParticipant attacker, ABaseUnit targetUnit, bool isRetaliate) => throw new NotSupportedException();
    public override bool TryDealDamage(CombatParticipant attacker, ABaseUnit targetUnit, bool isRetaliate, [NotNullWhen(true)] out BaseAttackResult? attackResult) =>
        throw new NotSupportedException();
    public override int GetTotalDamage(CombatParticipant attacker, ABaseUnit targetUnit, bool isRetaliate) => throw new NotSupportedException();

    /// <summary>
    /// Units and participants both come through here, which keeps their blows alike. Facing is
    /// already settled by the caller; from any other side the bonus share is 0.
    /// </summary>
    private Blow MakeBlow(IBaseUnitData attacker, HexPlayerAttributesCollection attackerAttributes, ABaseUnit target, float multiplier, bool isFromBack) => new(
        Grow(attackerAttributes.DefenseSkill), multiplier, isFromBack ? AttackFromBackBonus : 0, HealthOf(attacker), GetDefenceFactor(target), HealthOf(target.BaseData));

    /// <summary>The ground on which a unit stands may add to its defence, and holding it does.</summary>
    private float GetDefenceFactor(ABaseUnit unit)
    {
        var defence = unit.BaseData.DefenceFactor;
        foreach (var bonus in unit.Bonuses)
            defence += bonus.UnitBonusStats.OrNull()?.Defense ?? 0;
        var stance = unit.DefensiveStanceActive ? 1 + DefenceStanceBonus : 1;
        // Rounded up once, at the end. A defence of 10 with 2 from the ground, a skill of 10 and a
        // stance bonus of 0.25 gives 1.25 * (1.1 * 12) = 16.5, so 17.
        return MathF.Ceiling(stance * (Grow(GetAttributes(unit).DefenseSkill) * defence));
    }

    /// <summary>What is missing or makes no sense leaves the authored number.</summary>
    private void TakeOver(RemoteClassiCombatSystemData data)
    {
        DamageBonusMultiplier = Pick(data.DamageBonusMultiplier, DamageBonusMultiplier);
        DamageWeaknessMultiplier = Pick(data.DamageWeaknessMultiplier, DamageWeaknessMultiplier);
        AttackFromBackBonus = Pick(data.BackStabBonusMultiplier, AttackFromBackBonus);
        // Only a missing table keeps the present one; an empty table replaces it, and then each
        // type multiplier is 1.
        AttackBonuses = data.BonusesMatrix?.ToArray() ?? AttackBonuses;
    }

    /// <summary>
    /// Null, zero, negative, infinite and NaN values fail the pattern. A remote 0 therefore cannot
    /// switch a bonus off.
    /// </summary>
    private static float Pick(float? value, float authored) => value is > 0 and < float.PositiveInfinity ? value.Value : authored;

    /// <summary>What the effects add to the blow, which they may change as well. A talent of the attacker's player makes it stronger.</summary>
    private static TempList<AttackResult> GetFurtherStrikes(IReadOnlyList<ICombatEffect> effects, BaseHexUnit targetUnit, BaseHexUnit attackerUnit, AttackResult mainAttackResult)
    {
        // Whoever calls owns this list and must dispose of it.
        var strikes = TempList<AttackResult>.GetList();
        effects.GetAttackResults(targetUnit, attackerUnit, mainAttackResult, strikes);
        var power = Grow(GetAttributes(attackerUnit).AttackPower);
        // Changes the strikes themselves, also those at other units, so the forecast and the
        // attack get the same amounts. Rounding up turns 1.1 * 3 into 4.
        foreach (var strike in strikes)
            strike.Damage = strike.Damage with { Amount = Maths.Ceil(power * strike.Damage.Amount) };
        return strikes;
    }

    /// <summary>
    /// Fills a temporary list that the caller disposes of. GetTotalDamage can thus add to it and
    /// leave the unit's containers alone.
    /// </summary>
    private static TempPriorityList<ICombatEffect> GetCombatEffects(BaseHexUnit unit)
    {
        var effects = TempPriorityList<ICombatEffect>.GetList();
        unit.HexData.EffectContainerGroup.GetFilteredEffects(effects);
        return effects;
    }

    private static Damage GetStrength(IHexUnitData attacker, bool isRetaliate) => isRetaliate ? attacker.CounterAttackDamage : attacker.MainAttackDamage;
    /// <summary>
    /// Units whose root owner is no player with attributes get default attributes.
    /// </summary>
    private static HexPlayerAttributesCollection GetAttributes(ABaseUnit unit) => unit.GetRootOwner() is IPlayerWithAttributes player ? player.Attributes : default;
    /// <summary>
    /// Turns percent into a factor: 20 gives 1.2, and 0 gives 1, which changes nothing.
    /// </summary>
    private static float Grow(float percent) => percent / 100 + 1;
    /// <summary>
    /// The cast keeps 5 of 10 at 0.5 where whole numbers would give 0; a maximum of 0 is divided by
    /// as 1.
    /// </summary>
    private static float HealthOf(IBaseUnitData unit) => (float)unit.HitPoints / Math.Max(1, unit.MaxHitPoints);
    private static BaseUnitPreset? PresetOf(ABaseUnit unit) => unit.BaseData.BaseUnitPersistentData.UnitPreset;
    /// <summary>
    /// The type belongs to the item that the registry has for the preset; without such an item it
    /// is null.
    /// </summary>
    private static ItemTypeDefinition? TypeOf(BaseUnitPreset? preset) => CardRegistries.Items.GetUnitItemWithPreset(preset)?.Type;

    /// <summary>
    /// Points from the target towards the attacker. Cells with no defined direction between them
    /// use the line between their positions instead.
    /// </summary>
    private static Quaternion GetRotation(AHexagonCell targetCell, AHexagonCell attackerCell) => targetCell.GetDirectionBetween(attackerCell) is var direction and not Direction.Undefined
        ? direction.ToQuaternion()
        : Maths.LookRotation(attackerCell.Transform.Position - targetCell.Transform.Position, Vector3.UnitY);
}
