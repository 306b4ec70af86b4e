/*
 * Checks the gold and experience that AfterLevelRewards reckons for a match from its result, the
 * wins recorded so far and the bonus for larger rewards.
 */
using Tavu.TurnBasedGame.Research;
using UI.LevelUI;
using Xunit;

namespace Larkmere.Tests.Levels;

/// <summary>The first level pays 200 gold and 20 experience.</summary>
public class MatchPayTests : LevelFixture
{
    /// <summary>
    /// A bonus of 15 is a percentage: 200 becomes 230. A second win pays half, a loss a tenth.
    /// Experience is rounded up: 2 * 1.15 = 2.3 gives 3.
    /// </summary>
    [Theory]
    [InlineData(WorldLevelResultType.Won, 0, 1, 200, 20)]
    [InlineData(WorldLevelResultType.Won, 15, 1, 230, 23)]
    [InlineData(WorldLevelResultType.Won, 0, 2, 100, 10)]
    [InlineData(WorldLevelResultType.Lost, 0, 0, 20, 2)]
    [InlineData(WorldLevelResultType.Lost, 15, 0, 23, 3)]
    public void A_match_pays_by_its_result(WorldLevelResultType result, int largerRewards, int wins, int gold, int experience)
    {
        var world = World("World01");
        // The wins are recorded before the rewards are reckoned, so one win is this match itself.
        for (var i = 0; i < wins; i++)
            world.WorldData.AddLevelData(0, 10, won: true);
        AGame.Service<PlayerAttributesManager>().LocalLargerRewards.SetValueModifier("test", largerRewards, FloatAttributeModifierType.Flat);
        var match = AGame.Service<LevelManager>().CreateEndGameContext(result) with { WorldDefinition = world, WorldLevelIndex = 1 };
        var rewards = AfterLevelRewards.Of(match);
        Assert.Equal((gold, experience), (rewards.Gold.Value, rewards.Experience));
    }
}
