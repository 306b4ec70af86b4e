/*
 * Checks the cells of a generated match of 14 by 14 with two players: how they lie, what an
 * observer sees of them, and how taps, borders and marks meet them. SetObserver turns what a
 * player knows into the revealed and shadow flags of the cells, and the tests read those flags or
 * the graphics that follow them. The world is loaded anew for each test, so a test may change
 * knowledge, land or marks freely.
 */
using Map.Presentation;
using Xunit;

namespace Larkmere.Tests.World;

/// <summary>The cells of a match in the scene, and what its player sees of them.</summary>
public class FogOfWarTests : WorldFixture
{
    private readonly GameWorld _world;

    public FogOfWarTests() => _world = GeneratedMatch.Load(GeneratedMatch.Create("match", "GeneratorVale", 14, 2));

    /// <summary>
    /// One letter for each cell, in the order of the world's cells, so that two views of the map
    /// can be compared as text.
    /// </summary>
    private string Flags => string.Concat(_world.Cells.Select(cell => cell.IsRevealed ? 'o' : cell.IsShadow ? '~' : ' '));

    [Fact]
    public void Neighbours_lie_where_their_direction_says()
    {
        foreach (var cell in _world.Cells)
            for (var direction = Direction.N; direction <= Direction.NW; direction++)
                if (cell.GetNeighborInDirection(direction) is { } neighbour)
                {
                    var way = neighbour.Transform.Position - cell.Transform.Position;
                    // Neighbouring centres lie 5.196 apart in whichever direction, compared to two
                    // decimals.
                    Assert.Equal(2 * 2.598f, way.Length(), 2);
                    Assert.Equal(direction, way.GetClosestHeading());
                }
    }

    [Fact]
    public void Fog_lies_only_beside_the_land_that_is_known()
    {
        _world.SetObserver(1);
        foreach (var cell in _world.Cells)
        {
            var isKnown = cell.IsRevealedForPlayer(1);
            Assert.Equal(isKnown, cell.IsRevealed);
            // Shadow needs both: the cell itself is unknown and at least one neighbour is known.
            // Unknown cells further out have neither flag.
            Assert.Equal(!isKnown && cell.Neighbors!.OfType<HexCell>().Any(neighbour => neighbour.IsRevealedForPlayer(1)), cell.IsShadow);
        }
        Assert.Equal(_world.Cells.Count(cell => cell.IsRevealed), _world.Cells.Count(cell => ((HexCellGraphic)cell.Graphics!).State == HexCellGraphic.DisplayState.RevealedMerged));
        // With -1 there is no single observer, and the whole map lies open without shadow.
        _world.SetObserver(-1);
        Assert.DoesNotContain(_world.Cells, cell => !cell.IsRevealed || cell.IsShadow);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void The_opening_wave_leaves_the_map_as_it_is_known(int observer)
    {
        _world.SetObserver(observer);
        var expected = Flags;
        Assert.Contains('~', expected);
        // The view goes back to player 1 before the wave. For observer 2 the wave must therefore
        // turn one player's view into the other's, and for observer 1 it must leave the flags as
        // they were.
        _world.SetObserver(1);
        Assert.True(_world.TryGetAnyPlayerCity(observer, out HexCity? city));
        _world.SpiralReveal(((HexCell)city.BaseCell).CubeCoord, HexGridType.even_q, observer);
        Assert.Equal(expected, Flags);
    }

    /// <summary>
    /// The first cells take 0.05 each, but the five from the 11th to the 16th add only 0.06
    /// together, about 0.012 each.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0.05f)]
    [InlineData(2, 0.1f)]
    [InlineData(11, 0.54f)]
    [InlineData(16, 0.6f)]
    public void Cells_appear_faster_and_faster(int count, float next) =>
        Assert.Equal(next, _world.WorldGraphics.AnimateCellReveal([.. _world.Cells.Take(count)]), 3);

    [Fact]
    public void Taps_hit_the_cell_and_where_fog_lies_the_fog()
    {
        _world.SetObserver(1);
        var (land, fog) = (_world.Cells.First(cell => cell is { IsRevealed: true, Data.TerrainTilePreset.HeightLevel: 2 }), _world.Cells.First(cell => cell.IsShadow));
        foreach (var (cell, height) in new[] { (land, 0.15f), (fog, 0.55f) })
        {
            // The ray falls straight down from 20 above, beside the centre of the cell. It must
            // meet the land at 0.15 and the fog at 0.55, and both colliders must lead back to
            // their cell.
            Assert.True(Physics.RayCast(new Ray(cell.Transform.Position + new Vector3(1, 20, 2.4f), -Vector3.UnitY), out var hit));
            Assert.Same(cell, hit.Collider.Get<HexCell>());
            Assert.Equal(height, hit.Point.Y, 3);
        }
    }

    [Fact]
    public void Who_stands_in_the_fog_is_not_seen_before_it_lifts()
    {
        Assert.True(_world.TryGetAnyPlayerCity(2, out HexCity? rival));
        var unit = _world.GetUnits(2, null)[0];
        // The knowledge is taken away before the observer is set, because SetObserver derives the
        // flags from it.
        rival.BaseCell.SetRevealedForPlayer(1, false);
        _world.SetObserver(1);
        Assert.False(unit.IsGraphicVisible() || rival.IsGraphicVisible());
        // Only the flag of the city's cell changes here, and both the unit and the city must
        // follow it at once, in either direction.
        rival.BaseCell.IsRevealed = true;
        Assert.True(unit.IsGraphicVisible() && rival.IsGraphicVisible());
        rival.BaseCell.IsRevealed = false;
        Assert.False(unit.IsGraphicVisible() || rival.IsGraphicVisible());
    }

    [Fact]
    public void A_border_runs_around_the_land_of_a_city_and_not_through_it()
    {
        _world.SetObserver(-1);
        Assert.True(_world.TryGetAnyPlayerCity(1, out HexCity? city));
        int Pieces() => city.OwnedEntities!.OfType<OwnedLand>().Sum(land => land.Graphic!.BorderObjects?.Count ?? 0);
        // Seven cells, one in the middle and six around it, have 6 times 3 outer edges.
        Assert.Equal(18, Pieces());
        var next = city.GetCityLandCells<HexCell>().SelectMany(cell => cell.Neighbors!.OfType<HexCell>()).First(cell => !cell.ContainsMapEntity<OwnedLand>());
        var joined = next.Neighbors!.Count(cell => cell?.GetMapEntityOnCell<OwnedLand>()?.Owner == city);
        _world.CreateCityLand(next, city, overrideExisting: false);
        next.GetMapEntityOnCell<OwnedLand>()!.UpdateGraphic();
        _world.UpdateCityBoarder(city);
        // The new cell brings 6 edges, and each of the joined ones disappears on both sides.
        // Touching two cells of the city gives 18 + 6 - 4 = 20.
        Assert.Equal(18 + 6 - 2 * joined, Pieces());
    }

    [Fact]
    public void Marks_are_lent_and_come_back()
    {
        var cell = _world.Cells[20];
        var marks = _world.WorldGraphics.HighlightParentTransform!;
        int Shown() => marks.Children.Count(mark => mark.SceneObject.ActiveSelf);
        cell.MarkAsSelected();
        cell.MarkAsReachable();
        cell.MarkAsPath();
        cell.MarkAsHighlighted();
        cell.MarkAsHighlighted();
        // Five calls show four marks, as highlighting the same cell twice adds nothing.
        Assert.Equal(4, Shown());
        cell.UnMark();
        Assert.Equal(0, Shown());
    }
}
