/*
 * Triggers reveal events on a started match and counts which cells each player knows afterwards.
 * Player 1 is the human, whose discoveries show on the map and earn score; player 2 is the rival,
 * whose knowledge is kept apart from both.
 */
using Xunit;

namespace Larkmere.Tests.Rules;

public class FogRulesTests : RulesFixture
{
    public FogRulesTests() => Start();

    private int Explored => Human.GetScore(Rules.ScoreManager!.CellExplored);

    [Fact]
    public void What_the_human_discovers_is_seen_and_earns_score_once()
    {
        // The cell whose nearest revealed cell is farthest away, so that the radius reaches
        // unknown land.
        var center = World.Cells.MaxBy(cell => World.Cells.Where(known => known.IsRevealed).Min(known => known.GetCellDistance(cell)))!;
        var (score, known) = (Explored, Known(1));
        for (var i = 0; i < 2; i++)
            Events.Trigger(new RevealCellsInRadiusEvent(center.CubeCoord, 1, 1));
        // The event comes twice, but each cell counts once: 3 points for every cell that is newly
        // known.
        Assert.Equal(3 * (Known(1) - known), Explored - score);
        Assert.True(center is { IsRevealed: true, IsShadow: false });
        // Shadow lies on just those hidden cells that touch a revealed one.
        Assert.All(World.Cells, cell => Assert.Equal(!cell.IsRevealed && cell.GetCachedNeighbours()!.OfType<HexCell>().Any(neighbour => neighbour.IsRevealed), cell.IsShadow));
    }

    [Fact]
    public void A_rival_discovers_in_silence()
    {
        var (center, seen, score) = (World.Cells[^1], Known(1), Human.GetTotalScore());
        var before = Known(2);
        Events.Trigger(new RevealCellsInRadiusEvent(center.CubeCoord, 2, 2));
        Assert.True(Known(2) > before);
        Assert.Equal((seen, score, 0), (Known(1), Human.GetTotalScore(), Rival.GetTotalScore()));
    }

    /// <summary>
    /// On a hex grid radius 2 holds 1 + 6 + 12 = 19 cells, and the mountain adds the ring of 18 to
    /// make 37.
    /// </summary>
    [Theory]
    [InlineData(false, 19)]
    [InlineData(true, 37)]
    public void From_a_mountain_one_sees_further(bool isMountain, int cells)
    {
        var center = World.Cells.First(cell => cell.OffsetCoord == new Position2D(6, 6));
        center.Data.TerrainTilePreset = Assets.Load<TerrainTilePreset>(isMountain ? "TerrainMountains" : "TerrainPlain");
        // The rival forgets everything first, so the count is that of this one event.
        foreach (var cell in World.Cells)
            cell.SetRevealedForPlayer(2, false);
        Events.Trigger(new RevealCellsInCellRadiusEvent(center, 2, 2, AddScore: true, AnimateCameraAndPlaySound: false, AnimateBack: false, 0, 1));
        Assert.Equal(cells, Known(2));
    }

    private int Known(int player) => World.Cells.Count(cell => cell.IsRevealedForPlayer(player));
}
