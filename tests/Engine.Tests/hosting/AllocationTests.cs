/*
 * Runs fifty Busy components, which use the frame hooks and a routine together, and checks that a
 * hundred further frames allocate nothing.
 */
using System.Collections;
using Xunit;

namespace Engine.Tests.Hosting;

public sealed class AllocationTests : HostFixture
{
    private sealed class Busy : Component
    {
        public int Frames;

        protected override void WhenStarted() => StartRoutine(Blink());
        protected override void EachFixedStep() => Frames++;
        protected override void EachFrame() => Transform.LocalPosition += System.Numerics.Vector3.UnitX;
        protected override void EachLateFrame() => Frames += (int)Transform.Position.X;

        private IEnumerator Blink()
        {
            // Both waits are made once and reused, so that the loop creates none on its rounds.
            var pause = Wait.Seconds(0.05f);
            var test = Wait.Until(() => Frames > 0);
            while (true)
            {
                // The routine has to go on while its component is off, since only the step after
                // the yield switches it on again.
                IsEnabled = !IsEnabled;
                yield return null;
                IsEnabled = !IsEnabled;
                yield return pause;
                yield return test;
                yield return Wait.EndOfFrame;
            }
        }
    }

    [Fact]
    public void FramesAllocateNothingOnceTheyRun()
    {
        for (var i = 0; i < 50; i++)
            new SceneObject("Busy").Add<Busy>();
        // These frames let one-time allocations happen before the measurement starts.
        Host.Step(200);
        Assert.Equal(0, Allocations.Of(() => Host.Step(100)));
    }
}
