using Larkmere.Tests.World;

namespace Larkmere.Tests.Rules;

/// <summary>Base of tests on units that meet in a match, on a straight row of free plains.</summary>
public abstract class FightFixture : RulesFixture
{
    /// <param name="isHidden">Nobody sees what happens there, though everybody knows the land.</param>
    protected FightFixture(bool isHidden = false)
    {
        Start();
        foreach (var cell in World.Cells)
            foreach (var player in World.Players)
                cell.SetRevealedForPlayer(player.PlayerNumber, true);
        Row = World.Cells.Select(GetRow).First(row => row.Length == 4);
        foreach (var cell in Row)
            cell.IsRevealed = !isHidden;
    }

    /// <summary>From south to north.</summary>
    protected HexCell[] Row { get; }

    /// <summary>A unit with all its points.</summary>
    protected ABaseUnit Put(string kind, int place, HexPlayer owner, int hitPoints = 0)
    {
        var unit = World.CreateNewUnit(GeneratedMatch.Unit(kind), Row[place], owner, Direction.Undefined);
        unit.ResetActionPoints();
        unit.ResetMovementPoints();
        unit.ResetRetaliatePoints();
        if (hitPoints > 0)
            unit.BaseData.SetHitPoints(hitPoints, notify: false);
        return unit;
    }

    protected static void Give(ABaseUnit unit, string ability) =>
        ((BaseHexUnit)unit).ApplyStatusEffect(((EffectHexUnitAbilityPreset)Assets.Load<ABaseHexUnitAbilityPreset>("Ability" + ability)!).Effect!.GetCopy());

    protected void Attack(ABaseUnit attacker, ABaseUnit target)
    {
        Events.Trigger(new UnitAttackPAEvent(attacker, target, Human, ReplaceDefeatedUnit: true));
        Settle();
    }

    private static HexCell[] GetRow(HexCell first)
    {
        List<HexCell> row = [];
        for (var cell = first; row.Count < 4 && cell is { IsTaken: false, Data.TerrainTilePreset.AssetName: "TerrainPlain" } && !cell.HasPlayerCity(); cell = cell.Neighbors!.N as HexCell)
            row.Add(cell);
        return [.. row];
    }
}
