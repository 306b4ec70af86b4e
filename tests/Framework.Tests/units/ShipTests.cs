/*
 * Checks what passes between a raft and its crew: wounds, kills and points on boarding and
 * landing, the price of landing, defence, and the loss of the boat. Most tests get a manned raft
 * from PutCrew. The first one boards by hand, because the crew has to be wounded, credited with a
 * kill and put in stance beforehand.
 */
using Xunit;

namespace Larkmere.Tests.Units;

/// <summary>A raft takes 3 movement points; a sailor boards and lands for nothing.</summary>
public sealed class ShipTests : HexUnitFixture
{
    /// <summary>
    /// The swordsman pays for boarding with all he has, so the raft gets nothing. The sailor pays
    /// nothing, and the raft can still move and act.
    /// </summary>
    [Theory]
    [InlineData("Swordsman", 0, 0, 0)]
    [InlineData("Sailor", 2, 1, 1)]
    public void A_boat_has_the_wounds_kills_and_points_of_its_crew(string kind, int movement, int ways, int actions)
    {
        var crew = Put<HumanoidHexUnit>(kind, CellAt(World, 4, 2), World.Players[1]);
        // The turn has to start before boarding, so that the sailor has points to bring aboard.
        crew.OnStartMyTurn(World);
        crew.HexData.SetHitPoints(9, notify: false);
        crew.HexData.AddKill();
        crew.DefensiveStanceActive = true;
        var ship = Put<ShipHexUnit>("ShipRaft", CellAt(World, 5, 2), World.Players[1]);

        Assert.True(ship.TransportContainer.EmbarkUnit(crew));

        // The raft itself has killed nobody; both counts come from the kill that the crew had
        // before boarding.
        Assert.Equal((9, 1, 1), (ship.HexData.HitPoints, ship.HexData.KillCount, ship.HexData.TotalKillCount));
        Assert.Equal(((Fixed64)movement, ways, actions), (ship.MovementPoints, ship.MovementActionPoints, ship.ActionPoints));
        Assert.Equal(crew, ship.TransportedUnit);
        // Boarding frees the cell that the crew stood on and ends its stance.
        Assert.Equal((false, false), (CellAt(World, 4, 2).IsTaken, crew.DefensiveStanceActive));
        Assert.False(crew.CanAttackUnit(Put<HexLandUnit>("Wolf", CellAt(World, 5, 3), World.Players[2]), onlyIfEnemy: true));
    }

    [Fact]
    public void Whoever_lands_keeps_the_wounds_of_the_boat()
    {
        var (ship, crew) = PutCrew("Swordsman");
        ship.HexData.ChangeHitPointsBy(-6, notify: true);
        ship.OnStartMyTurn(World);

        Assert.True(ship.TransportContainer.TryDisembarkUnit(CellAt(World, 4, 2), out var landed));

        // Ending at 9 after a loss of 6 means that the boat had 15. The landed unit takes over the
        // boat's count: the loss taken off a swordsman's own 20 would leave 14.
        Assert.Equal((crew, 9), (landed, crew.HexData.HitPoints));
        Assert.Equal((Fixed64.Zero, 0, 0), (crew.MovementPoints, crew.MovementActionPoints, crew.ActionPoints));
        Assert.Equal(CellAt(World, 4, 2), crew.ContainerLocation);
        // Nobody is aboard any more, so a second landing is refused.
        Assert.False(ship.TransportContainer.TryDisembarkUnit(CellAt(World, 4, 3), out _));
        Assert.False(ship.CanDisembarkOnCell(CellAt(World, 4, 3)));
    }

    [Fact]
    public void Landing_costs_all_the_way_that_the_boat_has_left()
    {
        // Both cells become water so that the step between them is sailing, while (4, 2) stays
        // land.
        CellAt(World, 5, 2).Data.TerrainTilePreset = CellAt(World, 5, 3).Data.TerrainTilePreset = Assets.Load<TerrainTilePreset>("TerrainShallows");
        var (ship, _) = PutCrew("Swordsman");
        ship.OnStartMyTurn(World);

        // The last argument is what the way has cost so far. With nothing spent, landing costs all
        // 3 points and a step by water costs 1.
        Assert.Equal((Fixed64)3, ship.GetMovementCost(CellAt(World, 5, 2), CellAt(World, 4, 2), Fixed64.Zero));
        Assert.Equal(Fixed64.One, ship.GetMovementCost(CellAt(World, 5, 2), CellAt(World, 5, 3), Fixed64.Zero));
    }

    [Fact]
    public void A_boat_is_no_harder_to_hit_for_each_turn_that_its_crew_keeps_watch()
    {
        var (ship, crew) = PutCrew("Towerguard");
        // The unit gets a copy, so the effect held by the asset stays out of play.
        crew.ApplyStatusEffect(((EffectHexUnitAbilityPreset)Assets.Load<ABaseHexUnitAbilityPreset>("AbilityWatch")!).Effect!.GetCopy());
        // Read after the effect is applied, so that only growth from turn to turn would make a
        // difference.
        var defence = ship.HexData.DefenceFactor;
        for (var turn = 0; turn < 3; turn++)
        {
            ship.OnEndMyTurn(World);
            crew.OnEndMyTurn(World);
        }
        Assert.Equal(defence, ship.HexData.DefenceFactor);
    }

    [Fact]
    public void The_crew_goes_down_with_its_boat()
    {
        var (ship, crew) = PutCrew("Swordsman");
        // The id is read while the crew still exists, for the lookup after the boat is gone.
        var id = crew.EntityID;

        ship.RemoveFromGameWorld();
        Host.Step(1);

        Assert.False(crew.Exists());
        Assert.Null(World.GetEntity(id));
        Assert.DoesNotContain(World.Units, unit => unit is BaseHexUnit);
    }

    /// <summary>
    /// Neither unit gets a turn start here. A test that needs the boat to have points calls
    /// OnStartMyTurn on it after boarding.
    /// </summary>
    private (ShipHexUnit Ship, HumanoidHexUnit Crew) PutCrew(string kind)
    {
        var crew = Put<HumanoidHexUnit>(kind, CellAt(World, 4, 2), World.Players[1]);
        var ship = Put<ShipHexUnit>("ShipRaft", CellAt(World, 5, 2), World.Players[1]);
        ship.TransportContainer.EmbarkUnit(crew);
        return (ship, crew);
    }
}
