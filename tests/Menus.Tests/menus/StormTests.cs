using Engine.Rendering;
using Xunit;

namespace Larkmere.Tests.Menus;

public class StormTests : StartedGameFixture
{
    /// <summary>From one flash to the next no more than 32 seconds pass.</summary>
    private const float LongEnough = 35;

    [Fact]
    public void Lightning_is_seen_over_the_isles_of_winter_only()
    {
        AwaitMenu();
        var storm = Assets.Load<Material>("MaterialStorm")!;
        var calm = storm.GetColor("_Sky");
        Assert.False(Flashes());
        AGame.Service<WorldManager>().SwitchMode();
        Assert.True(Flashes());
        // The player may leave in the middle of a flash.
        AGame.Service<WorldManager>().SwitchMode();
        Host.StepSeconds(1);
        AGame.Service<WorldManager>().SwitchMode();
        Host.Step(2);
        Assert.Equal(calm, storm.GetColor("_Sky"));

        bool Flashes() => Host.StepUntil(() => storm.GetColor("_Sky") != calm, LongEnough);
    }
}
