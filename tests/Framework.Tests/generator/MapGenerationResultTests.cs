/*
 * Checks two rules of the records a map result is made of. A unit made with one preset is valid,
 * but one made with two needs both of them, and a player overrides its colour only if a colour was
 * passed in.
 */
using Tavu.TurnBasedGame.AI;
using Xunit;

namespace Larkmere.Tests.Generator;

public class MapGenerationResultTests
{
    [Fact]
    public void A_unit_aboard_needs_a_ship()
    {
        var swordsman = DataAsset.Make<BaseUnitPreset>("Swordsman");
        Assert.True(new MapGeneratedUnit(swordsman, default, 0, 0).IsValid());
        Assert.False(new MapGeneratedUnit(null, swordsman, default, 0, 0).IsValid());
        Assert.False(new MapGeneratedUnit(swordsman, null, default, 0, 0).IsValid());
        Assert.True(new MapGeneratedUnit(swordsman, swordsman, default, 0, 0).IsValid());
    }

    [Fact]
    public void A_player_may_bring_a_colour()
    {
        var brain = DataAsset.Make<PlayerBrain>("Brain");
        var people = DataAsset.Make<PlayerPreset>("People");
        Assert.False(new MapGeneratedPlayer(1, 1, brain, people).OverrideColor);
        // The pattern gives the new player a name inside the tuple, so that flag and colour are
        // read from the same object.
        Assert.Equal((true, Color.White), (new MapGeneratedPlayer(1, 1, brain, people, Color.White) is var player && player.OverrideColor, player.Color));
    }
}
