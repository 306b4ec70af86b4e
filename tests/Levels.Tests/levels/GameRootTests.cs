/*
 * Checks how VevIvaz follows the registered services: Map shows those of a match while they are
 * registered, and ToScreenPosition returns its input unchanged when no translator is there.
 */
using Tavu.Utils.Pools;
using Xunit;

namespace Larkmere.Tests.Levels;

/// <summary>The services that the root of the game keeps at hand.</summary>
public class GameRootTests : GameFixture
{
    [Fact]
    public void What_a_match_brings_along_goes_with_it()
    {
        var (events, pools, menuPools) = (new MapEventAggregator(), new SceneObjectPools(), new SceneObjectPools());
        // These pools stay registered to the end, yet must not show up in Map, neither beside
        // those of the match nor after them.
        AGame.RegisterService(menuPools);
        AGame.RegisterService<IMapEventAggregator>(events);
        AGame.RegisterService(pools);
        Assert.Equal(new MapServices(events, null, null, pools, null), VevIvaz.Map);
        AGame.UnregisterService(pools);
        AGame.UnregisterService<IMapEventAggregator>(events);
        Assert.Equal(default, VevIvaz.Map);
    }

    [Fact]
    public void Without_a_map_places_are_not_translated()
    {
        Host.Expect("[VevIvaz] in ToScreenPosition(): Translator is missing");
        Assert.Equal(new(1, 2, 3), VevIvaz.ToScreenPosition(new(1, 2, 3)));
    }
}
