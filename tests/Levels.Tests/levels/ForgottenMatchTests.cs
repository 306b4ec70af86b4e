/*
 * Looks for memory leaks: a short match is played and won, only weak references to its parts are
 * kept, and after a forced garbage collection none of them may be alive. A failure lists the type
 * names of the parts that are still held.
 */
using System.Runtime.CompilerServices;
using Xunit;

namespace Larkmere.Tests.Levels;

/// <summary>Whoever plays all evening needs no more memory than at the start.</summary>
public class ForgottenMatchTests : PlayedLevelFixture
{
    [Fact]
    public void Nothing_of_a_match_is_kept_after_its_end()
    {
        var parts = PlayAndLeave();
        // What is drawn and told for a last time is over, too.
        Host.StepSeconds(5);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        // Objects with a finalizer outlive the first collection, so a second one is needed after
        // the finalizers have run.
        GC.Collect();
        Assert.Empty(parts.Where(part => part.Thing.IsAlive).Select(part => part.Name));
    }

    /// <summary>
    /// Must not be inlined, or its locals could stay on the caller's stack and keep the match alive
    /// during the collection.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private List<(string Name, WeakReference Thing)> PlayAndLeave()
    {
        StartLevel("World01", 2);
        EndTurn();
        var world = Match.GameWorld;
        List<object?> things = [Match, world, world.MapData, world.MapEventAggregator, world.WorldGraphics, world.Cells[0], world.Players[1], world.Players[1].BaseData, world.Players[2].BaseData, world.Units[0], world.Units[0].BaseData, world.Cities[0]];
        Match.MapEventAggregator!.Trigger(new ForceWinGameEvent(1));
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager is { CurrentScreenID: "PlayView", NextScreenName: null }, 60));
        VevIvaz.WindowManager.CloseAllWindowsImmediately();
        return things.ConvertAll(thing => (thing!.GetType().Name, new WeakReference(thing)));
    }
}
