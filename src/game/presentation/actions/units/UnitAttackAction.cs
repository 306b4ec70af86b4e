/*
 * Plays an attack in CoroutineMethod and settles in SetAsComplete whatever that has left open. The
 * coroutine checks the attack, turns the units, deals the damage, waits and reports the end, but
 * it can break off between these steps. SetAsComplete then stores the facings, deals damage that
 * is still due, ends the animations and reports. Both share the flags for what is dropped, taken,
 * dealt and ended, so that a step done by one is not repeated by the other.
 */
using Engine.Animation;

namespace Map.Presentation;

/// <summary>
/// One unit strikes another. The damage is done at the moment in which the blow is seen; where nobody looks, all of it happens at once,
/// in the same order. What follows is decided by whoever hears that the attack has ended.
/// </summary>
public sealed class UnitAttackAction : ACoroutineSequenceAction
{
    /// <summary>
    /// Seconds of turning before the damage falls, longer for a distant target: at 3 cells 0.3 + 3
    /// * 0.13 = 0.69.
    /// </summary>
    private const float TimeToHit = 0.3f, TimePerCell = 0.13f;
    private const float TimeAfterHit = 0.45f, TimeAfterKill = 0.15f, DeathTime = 0.8f;

    private readonly GameWorld _gameWorld;
    private readonly bool _replaceDefeatedUnit;
    private readonly bool _isRetaliate;
    private UnitAnimation _attackerAnimation, _targetAnimation;
    /// <summary>
    /// Undefined until CoroutineMethod has found both hexagon cells; while it is, SaveFacings
    /// leaves the stored directions as they are.
    /// </summary>
    private Direction _attackDirection = Direction.Undefined;
    private bool _doesTargetTurn;
    private bool _isDropped, _isPointTaken, _isDamageDealt, _hasEnded;

    /// <param name="replaceDefeatedUnit">The attacker takes the place of a target that it defeats.</param>
    /// <param name="isRetaliate">The attacker strikes back.</param>
    public UnitAttackAction(GameWorld gameWorld, ABaseUnit attacker, ABaseUnit target, bool replaceDefeatedUnit, bool isRetaliate)
    {
        StringID = "UnitAttack";
        (_gameWorld, Attacker, Target) = (gameWorld, attacker, target);
        (_replaceDefeatedUnit, _isRetaliate) = (replaceDefeatedUnit, isRetaliate);
    }

    public ABaseUnit Attacker { get; }
    public ABaseUnit Target { get; }

    protected override IEnumerator CoroutineMethod()
    {
        if (!Attacker.Exists() || !Attacker.CanAttackUnit(Target, onlyIfEnemy: true))
        {
            Drop();
            yield break;
        }
        // Settled before the damage, which may change the points. An attacker that is no
        // BaseHexUnit yields null, which differs from true, so its target turns if it has points.
        _doesTargetTurn = Target.BaseData.RetaliatePoints > 0 && (Attacker as BaseHexUnit)?.IsTargetBackwards(Target) != true;
        if (Attacker.ContainerLocation is not AHexagonCell from || Target.ContainerLocation is not AHexagonCell to)
            yield break;
        _attackDirection = from.GetClosestDirectionBetween(to);
        // One revealed cell is enough for a show. With both hidden the direction is known already,
        // and SetAsComplete does the rest without waiting.
        if (!from.IsRevealed && !to.IsRevealed)
            yield break;

        BeginShow();
        for (var turn = TurnToEachOther(TimeToHit + TimePerCell * from.GetCellDistance(to)); turn.MoveNext();)
            yield return null;
        if (!AreThere)
            yield break;
        _targetAnimation.Switch("Defend", false);
        DealDamage();
        // Has to be read after the damage. A defeated target can be destroyed and still exist, so
        // AreThere does not answer this.
        var isKilled = Target.IsDestroyed;
        _targetAnimation.Trigger(isKilled ? "Death" : "Hit");
        // A survivor gets 0.45 seconds, a death on a revealed cell 0.15 + 0.8 = 0.95, one on a
        // hidden cell 0.15.
        for (var wait = Wait(!isKilled ? TimeAfterHit : to.IsRevealed ? TimeAfterKill + DeathTime : TimeAfterKill); wait.MoveNext();)
            yield return null;
        if (!AreThere)
            yield break;
        TellEnd();
    }

    protected override void OnTimeScaleChanged()
    {
        _attackerAnimation.SetPace(TimeScale);
        _targetAnimation.SetPace(TimeScale);
    }

    /// <summary>Does what has not been done yet.</summary>
    protected override void SetAsComplete()
    {
        base.SetAsComplete();
        if (!_isDropped && AreThere)
        {
            SaveFacings();
            TakeRetaliatePoint();
            if (!_isDamageDealt)
            {
                LookAtEachOther();
                DealDamage();
            }
        }
        // Has to come before TellEnd, which sets _hasEnded: EndShow reads that flag to see whether
        // the show was cut short and the models need a Reset.
        EndShow();
        if (_isDropped)
            return;
        if (AreThere)
            TellEnd();
        else if (Target.Exists() && Target.IsDestroyed)
            // Whoever has struck it down has left the match by now.
            _gameWorld.MapEventAggregator.Trigger(new UnitDiedEvent(Target, null, PossibleToRevive: true));
    }

    private bool AreThere => Attacker.Exists() && Target.Exists();

    /// <summary>Out of reach by now. Whoever is not struck back has ended its own attack with that.</summary>
    private void Drop()
    {
        _isDropped = true;
        // When striking back, Target is the unit whose own attack led here. SetAsComplete returns
        // early for a dropped action, so no UnitAttackEndedEvent follows.
        if (_isRetaliate && AreThere)
            EffectTriggers.Activate(Target, triggers => triggers.OnAttackEndedTrigger);
    }

    /// <summary>
    /// The projectile gets its target before the Attack trigger, because the clip calls
    /// ShootProjectile, which gives up with a warning if there is none.
    /// </summary>
    private void BeginShow()
    {
        if (_isRetaliate)
            TakeRetaliatePoint();
        (Attacker.Graphic as HexUnitGraphic)?.ProjectileController.OrNull()?.SetupProjectile(Target.SceneObject);
        _attackerAnimation = UnitAnimation.Begin(Attacker, TimeScale);
        _attackerAnimation.Forget("Reset");
        _attackerAnimation.Trigger("Attack");
        _targetAnimation = UnitAnimation.Begin(Target, TimeScale);
        _targetAnimation.Switch("Defend", true);
    }

    private IEnumerator TurnToEachOther(float seconds)
    {
        for (var left = seconds; left > 0 && AreThere; left -= DeltaTime)
        {
            // Runs from 0 towards 1, fast at first: after half the time OutQuad gives 0.75. The
            // loop ends before a share of 1, so the exact facing is set after it.
            var share = Eases.Evaluate(Ease.OutQuad, 1 - left / seconds);
            var way = GetWay();
            Turn(Attacker, way, share);
            if (_doesTargetTurn)
                Turn(Target, -way, share);
            yield return null;
        }
        // However few pictures there were.
        if (AreThere)
            LookAtEachOther();
    }

    private IEnumerator Wait(float seconds)
    {
        for (; seconds > 0; seconds -= DeltaTime)
            yield return null;
    }

    private void DealDamage()
    {
        // Set before the call, so that anything the damage sets off finds it already marked as
        // dealt.
        _isDamageDealt = true;
        _gameWorld.MapData.GameMode!.CombatSystem!.TryDealDamage(Target, Attacker, _isRetaliate, out AttackResult? _);
        Attacker.SpendActionPoint();
    }

    private void TakeRetaliatePoint()
    {
        if (!_isPointTaken)
            Attacker.BaseData.RetaliatePoints--;
        _isPointTaken = true;
    }

    private void SaveFacings()
    {
        if (_attackDirection == Direction.Undefined)
            return;
        Attacker.PersistentData.Direction = _attackDirection;
        if (_doesTargetTurn)
            Target.PersistentData.Direction = _attackDirection.Opposite();
    }

    private void LookAtEachOther()
    {
        var way = GetWay();
        Turn(Attacker, way, 1);
        if (_doesTargetTurn)
            Turn(Target, -way, 1);
    }

    private void EndShow()
    {
        if (!_hasEnded)
        {
            _attackerAnimation.Trigger("Reset");
            _targetAnimation.Switch("Defend", false);
            _targetAnimation.Trigger("Reset");
        }
        _attackerAnimation.End();
        _targetAnimation.End();
    }

    private void TellEnd()
    {
        if (_hasEnded)
            return;
        // Set before the triggers and the event, so that a listener that leads back here cannot
        // report the end twice.
        _hasEnded = true;
        if (Target.IsDestroyed && Attacker is HexLandUnit)
            EffectTriggers.Activate(Attacker, triggers => triggers.OnEnemyKilledTrigger);
        _gameWorld.MapEventAggregator.Trigger(new UnitAttackEndedEvent(Attacker, Target, _replaceDefeatedUnit, _isRetaliate, null));
    }

    /// <summary>
    /// Without the height, units on higher or lower ground turn about the upright axis and do not
    /// tilt.
    /// </summary>
    private Vector3 GetWay() => (Target.GetPosition() - Attacker.GetPosition()) with { Y = 0 };

    private static void Turn(ABaseUnit unit, Vector3 way, float share)
    {
        if (way != Vector3.Zero)
            unit.Transform.Rotation = Maths.Slerp(unit.Transform.Rotation, Maths.LookRotation(way, Vector3.UnitY), share);
    }
}
