/*
 * Stages four separate fights on one map and checks the exact order of the events they raise. Tell
 * turns each watched event into a line, Send orders a unit to a cell, and Read gives the lines
 * since the last reading. Every fight is read before the next begins, so its lines stay apart. The
 * whole runs once for each Traveller, and the order must be the same whoever acts and whether or
 * not it is seen.
 */
using Xunit;

namespace Larkmere.Tests.Rules;

public class BattleRoadTests : JourneyFixture
{
    [Theory]
    [InlineData(Traveller.Human)]
    [InlineData(Traveller.ComputerForHuman)]
    [InlineData(Traveller.SeenRival)]
    [InlineData(Traveller.HiddenRival)]
    public void Blows_deaths_and_pushes_follow_one_another(Traveller traveller)
    {
        SetOut(traveller, map => map.City(1, 0, Me).City(1, 8, Foe)
            .Unit("Halberdier", 5, 6, Me).Unit("Shieldbearer", 5, 5, Foe).Unit("Axeman", 5, 4, Foe)
            .Unit("Boarrider", 8, 6, Me).Unit("Swordsman", 8, 5, Foe)
            .Unit("Morwen", 11, 6, Me).Unit("Scout", 11, 4, Foe)
            .Unit("Swordsman", 11, 2, Me).Unit("Bowman", 11, 1, Foe));
        // Axeman, Scout and Bowman fall at the first blow; the others keep their strength so that
        // they can strike back or be pushed.
        foreach (var (x, y) in ((int, int)[])[(5, 4), (11, 4), (11, 1)])
            UnitAt(x, y).BaseData.SetHitPoints(1, notify: false);
        // Turned towards the Halberdier, who stands at 5,6, on the side of the greater y.
        UnitAt(5, 5).PersistentData.Direction = Direction.N;
        var swordsman = UnitAt(11, 2);
        // The Bowman will be his second kill, and with two he can rise to level 1 below.
        swordsman.BaseData.KillCount = 1;
        Tell<UnitAttackedEvent>(blow => $"{Name(blow.Attacker)} strikes {Name(blow.Defender)}");
        Tell<UnitAttackRetaliateEvent>(blow => $"{Name(blow.Attacker)} will strike back");
        Tell<UnitAttackEndedEvent>(blow => $"{Name(blow.Attacker)} is through");
        Tell<UnitDeathEvent>(death => $"{Name(death.Unit)} falls");
        Tell<UnitDiedEvent>(death => $"{Name(death.Unit)} has fallen");
        Tell<UnitAddKillEvent>(kill => $"{Name(kill.Unit)} has beaten {Name(kill.KilledUnit)}");
        Tell<UnitMoveEvent>(move => $"{Name(move.Unit)} goes to {Place(move.CellPath.DestinationCell)}");
        Tell<UnitEnteredCellEvent>(entered => $"{Name(entered.Unit)} is at {Place(entered.Cell)}");
        Tell<CreateFreeUnitPAEvent>(rise => $"{rise.UnitPreset.AssetName} rises at {Place(rise.OnCell)}");

        Send(UnitAt(5, 6), 5, 5);
        // One order strikes two enemies in a row: the Shieldbearer at 5,5 and the Axeman behind
        // him at 5,4. The answer is announced early, but the Shieldbearer's blow only falls once
        // the Axeman's death is told in full.
        Assert.Equal(
        [
            "Halberdier strikes Shieldbearer", "Halberdier is through", "Shieldbearer will strike back",
            "Halberdier strikes Axeman", "Axeman falls", "Axeman has fallen", "Halberdier has beaten Axeman",
            "Shieldbearer strikes Halberdier", "Shieldbearer is through",
        ], Read());
        Send(UnitAt(8, 6), 8, 5);
        // The push starts before the blow is told and ends after it. The Boarrider does not
        // follow, so no move of his own appears.
        Assert.Equal(["Swordsman goes to 8,4", "Boarrider strikes Swordsman", "Boarrider is through", "Swordsman is at 8,4"], Read());
        Send(UnitAt(11, 6), 11, 4);
        // Morwen strikes from two cells away and stays where she is; a Reedling takes the place of
        // the fallen Scout.
        Assert.Equal(["Morwen strikes Scout", "Morwen is through", "Morwen has beaten Scout", "UnitReedling rises at 11,4"], Read());
        Send(swordsman, 11, 1);
        // Here the victor moves into the cell of the fallen, but only after the kill has been
        // counted.
        Assert.Equal(["Swordsman strikes Bowman", "Swordsman is through", "Swordsman has beaten Bowman", "Swordsman goes to 11,1", "Swordsman is at 11,1"], Read());

        Do(new UnitLevelUpPAEvent(swordsman));
        Assert.Equal((1, 20), (swordsman.BaseData.Level, swordsman.BaseData.HitPoints));
        // Except keeps the names that no unit on the map bears, so getting all three back means
        // that all three are gone.
        Assert.Equal(["Axeman", "Bowman", "Scout"], new[] { "Axeman", "Bowman", "Scout" }.Except(World.Units.Select(Name)));
        NextTurn();
        Assert.True(swordsman.CanAttack);
    }
}
