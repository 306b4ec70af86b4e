/*
 * Tests the record of which player has revealed which cell, on a map 3 wide and 2 high. The size
 * must be set before any state is read or written.
 */
using Xunit;

namespace Larkmere.Tests.Map;

public class FogTests
{
    private readonly RevealedAreaPersistentData _fog = new();

    public FogTests() => _fog.SetSize(new Size(3, 2));

    [Fact]
    public void Each_player_sees_for_itself()
    {
        _fog.SetStateAt(1, 1, 2, true);
        _fog.SetStateAt(1, 1, 0, true);
        // Clearing player 2 must leave the mark of player 0 on the same cell.
        _fog.SetStateAt(1, 1, 2, false);

        Assert.True(_fog.GetStateAt(1, 1, 0));
        Assert.False(_fog.GetStateAt(1, 1, 2));
        Assert.False(_fog.GetStateAt(0, 1, 0));
        Assert.Equal(DirtyFlag.Manual, _fog.DirtyFlag);
    }

    [Fact]
    public void Nothing_is_seen_beyond_the_map()
    {
        Assert.False(_fog.SetStateAtIfValid(3, 0, 1, true));
        Assert.False(_fog.TryGetStateAt(-1, 0, 1, out var state) || state);
        Assert.Throws<IndexOutOfRangeException>(() => _fog.SetStateAt(0, 2, 1, true));
        Assert.Throws<IndexOutOfRangeException>(() => _fog.GetStateAt(-1, 0, 1));
        // In a list by rows, x = 3 in row 0 would be the place of (0, 1); the refused write must
        // not land there.
        Assert.False(_fog.GetStateAt(0, 1, 1));
    }

    [Fact]
    public void There_is_room_for_sixteen_players()
    {
        // Writing for players from 16 on doesn't throw but has no effect.
        for (var player = 0; player < 32; player++)
            _fog.SetStateAt(0, 0, player, true);

        Assert.True(_fog.GetStateAt(0, 0, 15));
        Assert.False(_fog.GetStateAt(0, 0, 20));
    }
}
