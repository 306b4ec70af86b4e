/*
 * Takes a soldier over two columns of water to a cellar on the far shore, once for each kind of
 * traveller. The listeners write leaving, revealing, entering and stopping into the story of the
 * fixture, and one reading at the end compares the whole order. They are registered after SetOut,
 * so the opening turn leaves nothing in the story.
 */
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Rules;

public class VoyageRoadTests : JourneyFixture
{
    [Theory]
    [InlineData(Traveller.Human)]
    [InlineData(Traveller.ComputerForHuman)]
    [InlineData(Traveller.SeenRival)]
    [InlineData(Traveller.HiddenRival)]
    public void A_soldier_crosses_the_water_and_discovers_what_lies_behind(Traveller traveller)
    {
        SetOut(traveller, map =>
        {
            for (var y = 0; y < 9; y++)
                map.Terrain("TerrainShallows", 6, y).Terrain("TerrainShallows", 7, y);
            // Me and Foe are right here only because SetOut stores the traveller before it calls
            // this function.
            return map.City(3, 4, Me).City(1, 8, Foe).Unit("Swordsman", 4, 4, Me).Thing("PlaceCellar", 9, 4);
        });
        foreach (var research in (string[])["Fishing", "Seafaring"])
            Do(new UnlockFreeResearchPAEvent(Player, Assets.Load<ResearchPreset>("Research" + research)!));
        Tell<UnitLeftCellEvent>(left => $"{Name(left.Unit)} leaves {Place(left.Cell)}");
        Tell<RevealCellsInCellRadiusEvent>(reveal => $"{Place(reveal.FromCell)} is looked at");
        Tell<UnitEnteredCellEvent>(entered => $"{Name(entered.Unit)} enters {Place(entered.Cell)}");
        Tell<UnitStoppedOnCellEvent>(stopped => $"{Name(stopped.Unit)} stops at {Place(stopped.Cell)}");
        Tell<SteppedOnInteractableMOEvent>(_ => "finds a place");
        Tell<ExitedInteractableMOEvent>(_ => "leaves it alone");

        Send(UnitAt(4, 4), 6, 4);
        NextTurn();
        // The unit is looked up by cell again, as the raft now stands at 6,4 in the soldier's
        // place.
        Send(UnitAt(6, 4), 8, 4);
        NextTurn();
        Send(UnitAt(8, 4), 9, 4);
        // Arriving is not enough: the place can be discovered only after the next turn has begun.
        Assert.False(Rules.CanDiscoverMapObject(UnitAt(9, 4)));
        NextTurn();
        var (soldier, coins) = (UnitAt(9, 4), CoinsOf(Player));
        Do(new InteractableMODiscoveredPAEvent(At(9, 4).GetMapEntityOnCell<IInteractableMO>()!, soldier));

        Assert.Equal(
        [
            "Swordsman leaves 4,4", "5,4 is looked at", "Swordsman enters 5,4",
            "6,4 is looked at", "Swordsman leaves 5,4", "ShipRaft stops at 6,4",
            "ShipRaft leaves 6,4", "7,4 is looked at", "ShipRaft enters 7,4",
            "8,4 is looked at", "Swordsman enters 8,4", "Swordsman stops at 8,4",
            "Swordsman leaves 8,4", "9,4 is looked at", "Swordsman enters 9,4", "Swordsman stops at 9,4", "finds a place",
        ], Read());
        // The raft must be gone from the world once the soldier is ashore.
        Assert.Equal([soldier], World.Units);
        Assert.Equal((coins + 20, 0, 0, Fixed64.Zero), (CoinsOf(Player), soldier.ActionPoints, soldier.MovementActionPoints, soldier.MovementPoints));
        Assert.False(At(9, 4).ContainsMapEntity<IInteractableMO>());
    }
}
