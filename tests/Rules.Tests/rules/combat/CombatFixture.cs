using Larkmere.Tests.Map;
using Larkmere.Tests.Units;
using Map.Rules;
using Xunit;

namespace Larkmere.Tests.Rules;

/// <summary>Base of tests on blows and what they bring along: everybody sees the whole map, nobody plays the match.</summary>
public abstract class CombatFixture : HexUnitFixture
{
    protected CombatFixture()
    {
        AGame.RegisterService<IMapEventAggregator>(Events);
        AGame.RegisterService<IMapSequencer>(Sequencer);
        AGame.RegisterService<IGameWorldState>(World);
        var mode = DataAsset.Make<GameMode>("ModeTest");
        mode.CombatSystem = Combat;
        ((TestMapData)World.MapData).Map.GameMode = mode;
        foreach (var player in World.Players)
            UnitOf(World, player.PlayerNumber).RemoveFromGameWorld();
        foreach (var cell in World.Cells)
            foreach (var player in World.Players)
                cell.SetRevealedForPlayer(player.PlayerNumber, true);
    }

    protected static ClassicCombatSystem Combat => Assets.Load<ClassicCombatSystem>("CombatClassic")!;

    /// <summary>A unit that looks at the others from its cell, with its points for a new turn.</summary>
    protected HumanoidHexUnit Put(string kind, int x, int y, int player, Direction facing = Direction.Undefined, int hitPoints = 0)
    {
        var unit = Put<HumanoidHexUnit>(kind, CellAt(World, x, y), World.Players[player], hitPoints);
        unit.HexData.HexUnitPersistentData.Direction = facing;
        unit.OnStartMyTurn(World);
        unit.OnStartTurn(World);
        return unit;
    }

    protected static void Give(BaseHexUnit unit, string ability) =>
        unit.ApplyStatusEffect(((EffectHexUnitAbilityPreset)Assets.Load<ABaseHexUnitAbilityPreset>("Ability" + ability)!).Effect!.GetCopy());

    /// <summary>Strikes and waits until all that follows has happened. Answers the damage of the blow.</summary>
    protected int Strike(BaseHexUnit attacker, BaseHexUnit target)
    {
        Assert.True(Combat.TryDealDamage(target, attacker, isRetaliate: false, out HexAttackResult? result));
        Host.Step(3);
        return result.Damage.Amount;
    }
}
