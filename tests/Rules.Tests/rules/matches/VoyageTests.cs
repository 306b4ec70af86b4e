/*
 * Sends a soldier from land into the water along a way that a friend blocks, and checks that he
 * ends in a boat while the friend stays put. Cliffs close everything but row 4, and the enemy at
 * 2,4 stands behind him, so the way to the shallows at 5,4 leads through the bowman's cell at 4,4.
 */
using Xunit;

namespace Larkmere.Tests.Rules;

/// <summary>Ways that lead on foot and by boat.</summary>
public class VoyageTests : RealmFixture
{
    [Fact]
    public void A_way_over_the_shore_ends_in_the_boat_also_past_a_friend()
    {
        var map = new PlainMap().City(2, 4, 1).City(11, 4, 2).Unit("Swordsman", 3, 4, 1).Unit("Bowman", 4, 4, 1).Unit("Axeman", 2, 4, 1);
        for (var y = 0; y < 9; y++)
        {
            map.Terrain("TerrainShallows", 5, y).Terrain("TerrainShallows", 6, y).Terrain("TerrainCliff", 1, y);
            for (var x = 2; x <= 4 && y != 4; x++)
                map.Terrain("TerrainCliff", x, y);
        }
        Play(map);
        foreach (var research in Human.ResearchTree.ResearchItems)
            if (research.Preset!.AssetName is "ResearchFishing" or "ResearchSeafaring")
                Do(new UnlockResearchPAEvent(Human, research.Preset));
        EndRound();
        var soldier = UnitAt(3, 4);
        // He has to count as able to act although both cells beside him in the row are taken.
        Assert.True(soldier.UpdateActionAvailable(World), "He counts as done");
        Walk(soldier, 5, 4);
        Assert.Same(soldier, ((ShipHexUnit)UnitAt(5, 4)).TransportContainer.MapEntityContainer!.GetMapEntity<ABaseUnit>());
        Assert.Equal("UnitBowman", Assert.Single(At(4, 4).Units!).PresetName);
    }
}
