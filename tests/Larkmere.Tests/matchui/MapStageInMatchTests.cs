/*
 * Counts reveal events while a stage loads and clears a match just for display, and requires that
 * there are none.
 */
using Levels;
using Tavu.TurnBasedGame.Map;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.MatchUi;

public class MapStageInMatchTests : OwnMatchFixture
{
    [Fact]
    public void A_match_hears_nothing_of_a_map_that_is_only_looked_at()
    {
        var reveals = 0;
        AGame.Service<IMapEventAggregator>().Register<RevealCellsInRadiusEvent>(_ => reveals++);
        var maker = new LevelMatchMaker(AGame.Service<AdaptiveDifficultyManager>().GetPreview(Assets.Load<WorldDefinition>("World01")!, 0));
        var stage = SceneManager.FindFirst<MapStage>(inactive: true)!;
        stage.Load(maker.CreateMatch(maker.MakeMap()!, "shown", null, []));
        // Without this check, a stage that loaded nothing would pass as well, since it reveals
        // nothing either.
        Assert.NotNull(stage.Map);
        stage.Clear();
        maker.Finish();
        Assert.Equal(0, reveals);
    }
}
