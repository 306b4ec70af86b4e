/*
 * Builds a map for mere viewing on the MapStage while a match is running and checks that the match
 * is not disturbed and that the view gives nothing away. Show makes the map, lets the test change
 * it and loads it; Seen then collects what stands on its cells.
 */
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.MatchUi;

public class MapStageInMatchTests : OwnMatchFixture
{
    /// <summary>
    /// The search includes inactive objects, because the stage may be switched off until a map is
    /// loaded.
    /// </summary>
    private static MapStage Stage => SceneManager.FindFirst<MapStage>(inactive: true)!;

    [Fact]
    public void A_match_hears_nothing_of_a_map_that_is_only_looked_at()
    {
        var reveals = 0;
        AGame.Service<IMapEventAggregator>().Register<RevealCellsInRadiusEvent>(_ => reveals++);
        Show(_ => { });
        // A city has to be on the map, or the silence of the match would prove nothing.
        Assert.Contains(Seen(), thing => thing is BaseCity);
        Stage.Clear();
        Assert.Equal(0, reveals);
    }

    [Fact]
    public void An_isle_whose_land_alone_is_shown_has_woods_and_nothing_that_scouts_should_find()
    {
        Show(map => map.LeaveOnlyLand());
        Assert.Equal([typeof(Forest)], Seen().Select(thing => thing.GetType()).Distinct());
        Stage.Clear();
    }

    private void Show(Action<MapGenerationResult> change)
    {
        var maker = new LevelMatchMaker(AGame.Service<AdaptiveDifficultyManager>().GetPreview(Assets.Load<WorldDefinition>("World01")!, 0));
        var map = maker.MakeMap()!;
        change(map);
        // Load works in pieces, so the host takes a step after each one until the enumerator ends.
        // The map may be read only after that.
        for (var steps = Stage.Load(maker.CreateMatch(map, "shown", null, [])); steps.MoveNext();)
            Host.Step();
        maker.Finish();
    }

    private List<IMapEntity> Seen()
    {
        List<IMapEntity> things = [];
        foreach (var cell in Stage.Map!.Cells)
            cell.ForEachMapEntity<IMapEntity>(things.Add);
        return things;
    }
}
