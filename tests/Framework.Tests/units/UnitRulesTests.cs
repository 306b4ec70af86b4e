/*
 * Checks the rules for spending actions, taking damage, choosing targets, marking and healing. The
 * constructor puts a swordsman of player 1 at (5, 2) and starts his turn, and most tests use him.
 * Events and callbacks write short names into _log, so the damage test can compare their order as
 * one line of text.
 */
using Xunit;

namespace Larkmere.Tests.Units;

/// <summary>What holds for the units of any such game: points, ranks, damage, places.</summary>
public sealed class UnitRulesTests : HexUnitFixture
{
    private readonly List<string> _log = [];
    private readonly HumanoidHexUnit _unit;

    public UnitRulesTests()
    {
        // Registered before the unit is created, so that its events arrive at the same Events on
        // which Log listens.
        AGame.RegisterService<IMapEventAggregator>(Events);
        _unit = Put<HumanoidHexUnit>("Swordsman", CellAt(World, 5, 2), World.Players[1]);
        _unit.OnStartMyTurn(World);
    }

    [Fact]
    public void The_last_action_ends_the_way_of_a_unit()
    {
        var unit = World.CreateNewUnit(Assets.Load<BaseUnitPreset>("UnitSwordsman")!, CellAt(World, 5, 0), null, Direction.N);
        (unit.BaseData.ActionPoints, unit.BaseData.MovementPoints, unit.BaseData.MovementActionPoints) = (2, Fixed64.One, 1);
        // Two points tell the last action from an earlier one: the first leaves the movement
        // alone, the second clears it, and a third is refused.
        Assert.True(unit.SpendActionPoint());
        Assert.Equal((Fixed64.One, 1), (unit.MovementPoints, unit.MovementActionPoints));
        Assert.True(unit.SpendActionPoint());
        Assert.Equal((Fixed64.Zero, 0), (unit.MovementPoints, unit.MovementActionPoints));
        Assert.False(unit.SpendActionPoint());
    }

    /// <summary>
    /// The swordsman has 20 hit points, so 20 and 99 kill. A blow of 0 is still told like a wound.
    /// "dies" is told only where death events are asked for; "silenced" comes with both deaths.
    /// </summary>
    [Theory]
    [InlineData(5, false, "applied taken struck")]
    [InlineData(0, true, "applied taken struck")]
    [InlineData(20, false, "applied taken struck silenced")]
    [InlineData(99, true, "applied taken struck silenced dies")]
    public void Damage_is_told_and_a_death_only_once(int amount, bool dispatchDeathEvents, string told)
    {
        _unit.OnDamageTaken += _ => _log.Add("taken");
        Log<UnitAttackedEvent>("struck");
        Log<UnitDeathSoundReactionEvent>("silenced");
        Log<UnitDeathEvent>("dies");
        var blow = new AttackResult(_unit, null, Damage.Melee(amount), isImmune: amount == 0, isCritical: false) { OnDamageAppliedAction = (_, _) => _log.Add("applied") };

        _unit.TakeDamage(blow, dispatchDeathEvents);
        Assert.Equal(told, string.Join(' ', _log));
        // A survivor is done here. The rest strikes the dead unit again, and only the action of
        // the blow itself may still run.
        if (!_unit.IsDestroyed)
            return;
        _log.Clear();
        _unit.TakeDamage(blow, dispatchDeathEvents);
        Assert.Equal(["applied"], _log);
    }

    [Fact]
    public void A_unit_attacks_what_it_sees_in_reach()
    {
        var enemy = Put<HumanoidHexUnit>("Axeman", CellAt(World, 5, 3), World.Players[2]);
        // The axeman stands on the next cell, but player 1 hasn't seen that cell yet.
        Assert.False(_unit.CanAttackUnit(enemy, onlyIfEnemy: true));
        CellAt(World, 5, 3).SetRevealedForPlayer(1, true);
        Assert.True(_unit.CanAttackUnit(enemy, onlyIfEnemy: true));
        // Seen from (5, 1), the enemy is two cells away and out of reach.
        Assert.False(_unit.CanAttackUnitFromCell(enemy, CellAt(World, 5, 1), onlyIfEnemy: true));

        enemy.UnregisterFromOwner(includingPersistentLayer: true, silently: false);
        // A unit without an owner is nobody's enemy, so it can be attacked only when onlyIfEnemy
        // is false. It can't attack by itself either way.
        Assert.Equal((false, true), (_unit.CanAttackUnit(enemy, onlyIfEnemy: true), _unit.CanAttackUnit(enemy, onlyIfEnemy: false)));
        Assert.False(enemy.CanAttackUnit(_unit, onlyIfEnemy: false));
        enemy.RemoveFromGameWorld();
        Assert.False(_unit.CanAttackUnit(enemy, onlyIfEnemy: false));
    }

    [Fact]
    public void A_finished_unit_is_marked_again_only_after_a_selection_or_a_new_turn()
    {
        _unit.SetState(new UnitStateMarkedAsFinished(_unit, EntityRelation.Owned));
        // Has no effect: the finished state stays until the start of a turn lets the same mark
        // through.
        _unit.SetState(new UnitStateMarkedAsReachableEnemy(_unit, _unit));
        Assert.IsType<UnitStateMarkedAsFinished>(_unit.UnitState);
        _unit.OnStartMyTurn(World);
        _unit.SetState(new UnitStateMarkedAsReachableEnemy(_unit, _unit));
        Assert.IsType<UnitStateMarkedAsReachableEnemy>(_unit.UnitState);
    }

    /// <summary>Shares are taken in single precision: in double precision a tenth of 20 would heal 3.</summary>
    [Theory]
    [InlineData(UnitHealType.EndOfTurnAuto, 20, 2)]
    [InlineData(UnitHealType.FreeManual, 20, 4)]
    [InlineData(UnitHealType.AdManual, 20, 10)]
    [InlineData(UnitHealType.AfterRevive, 19, 10)]
    [InlineData(UnitHealType.EndOfTurnAuto, 1, 1)]
    [InlineData(UnitHealType.AdManual, 0, 0)]
    public void Healing_gives_back_a_share_of_what_is_missing(UnitHealType healType, int missing, int healed)
    {
        // A swordsman would have nothing left after losing 20, so a unit with more hit points is
        // used.
        var guard = Put<HumanoidHexUnit>("Towerguard", CellAt(World, 5, 4), World.Players[1]);
        guard.OnStartMyTurn(World);
        guard.HexData.SetHitPoints(guard.HexData.MaxHitPoints - missing, notify: false);
        // Parts of a point are rounded up: a tenth of 1 heals 1, and half of 19, 9.5, heals 10.
        // With nothing missing, nothing is healed.
        Assert.Equal(healed, guard.SceneObject.Require<IUnitHealing>().Heal(World, healType));
        Assert.Equal(missing - healed, guard.HexData.MaxHitPoints - guard.HexData.HitPoints);
    }

    private void Log<T>(string name) where T : IEvent => Events.Register<T>(_ => _log.Add(name));
}
