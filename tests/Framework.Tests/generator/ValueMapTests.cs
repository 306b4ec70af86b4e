/*
 * Checks the maps that hold one value per cell, from plain access and neighbours to copies, masks
 * and random searches. The values lie in one array, row after row, so a cell's index is x + y *
 * width, and most expected numbers follow from that. Numbered fills each cell with its own index,
 * which lets a value tell where it was read. Coordinates come as offsets or as cube coordinates,
 * and the grid type decides how one turns into the other.
 */
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Xunit;

namespace Larkmere.Tests.Generator;

public class ValueMapTests
{
    private static HexValueMap<int> Numbered(int width, int height) =>
        new(new Size(width, height), HexGridType.even_q, [.. Enumerable.Range(0, width * height)]);

    [Fact]
    public void A_map_has_one_value_per_cell()
    {
        // A map of 3 by 2 needs 6 values and gets 5.
        Assert.Equal("Map size and array value count do not correspond!", Assert.Throws<ArgumentException>(() => new ValueMap<int>(new Size(3, 2), new int[5])).Message);
        Assert.Throws<ArgumentException>(() => new ValueMap<int>(new Size(0, 2)));
        Assert.Throws<ArgumentException>(() => new ValueMap<int>(new Size(-1, 2)));
        Assert.Equal(5, Numbered(3, 2).GetValueAt(2, 1));
    }

    [Fact]
    public void Beyond_the_map_some_ways_are_silent_and_others_fail()
    {
        var map = Numbered(3, 2);
        map.SetValueAt(-1, 0, 99);
        map.SetValueEntry(new MapEntry<int>(3, 0, true, 99));
        // The cell exists, but an entry that is marked as not valid is not written.
        map.SetValueEntry(new MapEntry<int>(0, 0, false, 99));
        Assert.DoesNotContain(99, map.Values);
        Assert.False(map.TryGetValueAt(3, 0, out _));
        Assert.Equal(new MapEntry<int>(3, 0, false, 0), map.GetValueEntryAt(3, 0));
        // Only the index is looked at: column 3 in row 0 is index 3, which is the first cell of
        // row 1. Use TryGetValueAt where the column may be off the map.
        Assert.Equal(3, map.GetValueAt(3, 0));

        Assert.Throws<IndexOutOfRangeException>(() => map.SetValueAt_Exception(-1, 0, 1));
        // Index 0 + 2 * 3 = 6 lies past the last of the 6 values, so here the array itself is
        // left.
        Assert.Throws<IndexOutOfRangeException>(() => map.GetValueAt(0, 2));
        Assert.Throws<ArgumentException>(() => map.SetValueEntry_Exception(new MapEntry<int>(0, 0, false, 1)));
    }

    [Theory]
    [InlineData(1, 2, 8)]
    [InlineData(0, 0, 9)]
    [InlineData(3, 4, 6)]
    public void The_rim_of_a_map_can_be_kept_free(int rim, int first, int last)
    {
        var map = Numbered(10, 10);
        // Row 5 is clear of each rim tested, so the column alone decides. A rim of 3 takes columns
        // 0 to 3 on the left and 7 to 9 on the right, one more on the left, while a rim of 0 takes
        // none.
        Assert.Equal(Enumerable.Range(first, last - first + 1), Enumerable.Range(0, 10).Where(x => map.IsOutsideRimDistance(new Position2D(x, 5), rim)));
    }

    [Fact]
    public void Neighbours_come_clockwise_and_tell_whether_they_exist()
    {
        var map = Numbered(4, 4);
        var center = new Position2D(1, 1).ToCubeCoord(HexGridType.even_q);
        // In odd columns the eastern neighbours lie in the same row and the one above.
        Assert.Equal([9, 10, 6, 1, 4, 8], map.GetNearValues(center));
        // The order starts in the north, so the corner cell has its northern and north-eastern
        // neighbours. Those off the map are still listed, marked as not valid, which keeps each
        // direction at its place.
        Assert.Equal([true, true, false, false, false, false], map.GetNearValueEntries(0, 0).Select(entry => entry.IsValid));
        // The second ring has 12 cells, counted whether they are on the map or not.
        Assert.Equal(12, map.GetFarValueEntries(0, 0).Length);
        Assert.Throws<ArgumentException>(() => map.GetNearValues(center, new int[5]));

        // A ring of radius 1 must run in the same order as the neighbours, so that the two can be
        // matched by index.
        Assert.Equal(map.GetNearValueEntries(1, 1).Select(entry => new Position2D(entry.X, entry.Y)), map.GetCoordsOnRadius(center, 1));
    }

    [Fact]
    public void Rings_and_spirals_are_filled_as_far_as_the_map_goes()
    {
        var map = new HexValueMap<int>(new Size(5, 5), HexGridType.even_q);
        map.SetOnSpiral(default, 2, 1);
        // From the corner, 7 of the 19 cells of the spiral lie on the map. Clearing the outer ring
        // takes 4 of them and leaves the corner with its two neighbours.
        Assert.Equal(7, map.Values.Sum());
        map.SetOnRadius(default, 2, 0);
        Assert.Equal(3, map.Values.Sum());
    }

    [Fact]
    public void Copies_are_maps_of_the_same_kind()
    {
        var forest = DataAsset.Make<BiomeTilePreset>("Forest");
        var map = new ObjectMap(new Size(2, 1), HexGridType.odd_q, [[forest], []]);
        var copy = map.GetCopy();
        // The lists in the cells are copied too, so adding to the copy leaves the first map as it
        // was. An empty list becomes null in the copy.
        copy.Values[0]!.Add(forest);
        Assert.Single(map.Values[0]!);
        Assert.Null(copy.Values[1]);
        Assert.Equal(HexGridType.odd_q, copy.HexGridType);

        var named = new NamedObjectMap(map, "Forests");
        // A named map shares its values with the map it was made from, so a list set afterwards is
        // seen through both.
        map.Values[1] = [forest, forest];
        Assert.Equal(2, named.Values[1]!.Count);
    }

    [Fact]
    public void Masked_searches_leave_cells_out()
    {
        var map = new HexValueMap<float>(new Size(3, 2), HexGridType.even_q, [1, 5, 9, 2, 9, -4]);
        var mask = new HexMapMask(map.Size, map.HexGridType, [false, false, true, false, false, false]);
        // True in the mask means left out. The 9 at (2, 0) is covered, so the other 9 at (1, 1) is
        // found.
        Assert.Equal(new MapEntry<float>(1, 1, true, 9), mask.GetMaskedMaxValue(map));
        Assert.Equal(new MapEntry<float>(2, 1, true, -4), mask.GetMaskedMinValue(map));
        // The sizes must be equal side by side, and 2 by 3 fails although it has 6 cells as well.
        Assert.Throws<ArgumentException>(() => new HexMapMask(new Size(2, 3), map.HexGridType).GetMaskedMaxValue(map));
    }

    [Theory]
    [InlineData(1u, 4)]
    [InlineData(0xC0000000u, 0)]
    public void A_random_search_goes_round_the_map_from_a_drawn_cell(uint state, int expected)
    {
        // The second state draws the only fitting cell itself, which is not examined.
        var map = new HexValueMap<float>(new Size(3, 2), HexGridType.even_q, [0, 5, 9, 2, 9, 0]);
        var mask = new HexMapMask(map.Size, map.HexGridType, [false, false, true, false, false, false]);
        var found = mask.GetRandomGreaterMasked(map, new RandomXS(state), 5);
        // Cell 4 at (1, 1) is the one open value above 5, as a value of exactly 5 does not fit. A
        // search without success gives an entry at (0, 0), hence the 0.
        Assert.Equal(expected, found.X + found.Y * 3);

        var more = new HexMapMask(map.Size, map.HexGridType, true);
        // The second mask covers the whole map, so nothing can be found and the value stays 0.
        Assert.Equal(0, mask.GetRandomGreaterMasked(map, new RandomXS(1), 5, more).Value);
    }

    [Theory]
    [InlineData(MaskEffect.NoEffect, 0.5f)]
    [InlineData(MaskEffect.Constant, 0.25f)]
    [InlineData(MaskEffect.Multiplication, 0.125f)]
    [InlineData(MaskEffect.Addition, 0.75f)]
    public void Masks_change_values(MaskEffect effect, float expected)
    {
        // These fractions are exact in binary, so they can be compared without a tolerance.
        Assert.Equal(expected, new MaskDefinition(effect, 0.25f).ApplyMaskEffect(0.5f));
        // An effect that is not defined is refused and does not pass the value through unchanged.
        Assert.Throws<ArgumentOutOfRangeException>(() => new MaskDefinition((MaskEffect)9, 1).ApplyMaskEffect(1));
    }
}
