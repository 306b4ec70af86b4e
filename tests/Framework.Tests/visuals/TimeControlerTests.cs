/*
 * Checks how a TimeControler turns passing time into a value. Some tests build a linear timing
 * with Linear, play it and drive it frame by frame through Run, then compare values, events and
 * completion. Others hand a fixed t to GetT or GetTByFunction, where no time passes and only the
 * mapping counts. Run never resets the timing, so its spans add up, also over several calls.
 */
using Wendamar.Framework.Animation.TimeControler;
using Xunit;
using Ease = Wendamar.Framework.Animation.TimeControler.TimeControler.EaseFunctions;

namespace Larkmere.Tests.Visuals;

public class TimeControlerTests : HostFixture
{
    /// <summary>
    /// HalfSin and Sin agree at 0.5, so only the row at 1, where Sin is back at 0, tells them
    /// apart. OutElastic ends at 0.99939, not exactly at 1.
    /// </summary>
    [Theory]
    [InlineData(Ease.Linear, 0.25f, 0.25f)]
    [InlineData(Ease.QuaterSin, 0.5f, 0.70711f)]
    [InlineData(Ease.HalfSin, 0.5f, 1)]
    [InlineData(Ease.Sin, 0.5f, 1)]
    [InlineData(Ease.Sin, 1, 0)]
    [InlineData(Ease.OutQuint, 0.5f, 0.96875f)]
    [InlineData(Ease.OutElastic, 1, 0.99939f)]
    [InlineData(Ease.InOutCubic, 0.5f, 0.5f)]
    [InlineData(Ease.InCubic, 0.5f, 0.125f)]
    [InlineData(Ease.Digital, 0.25f, 1)]
    [InlineData(Ease.Digital, 0.75f, 0)]
    public void Eases_bend_the_way(Ease ease, float t, float value) => Assert.Equal(value, TimeControler.GetTByFunction(t, ease), 4);

    [Fact]
    public void Loops_rest_between_each_other_and_the_last_one_stays()
    {
        var timing = Linear(loops: 2);
        timing.Delay = 0.5f;
        timing.FirstDelay = 0.25f;
        var ends = 0;
        timing.TIMING_COMPETED += () => ends++;
        timing.Play();

        // The spans add up to 0.2, 1, 1.4, 2, 3.2 and 4.2 seconds. The first loop runs from 0.25
        // to 1.25, the pause lasts until 1.75 and the second loop ends at 2.75; so 1.4 shows the
        // held 1, and 2 shows 0.25.
        Assert.Equal([0, 0.75f, 1, 0.25f, 1, 1], Run(timing, 0.2f, 0.8f, 0.4f, 0.6f, 1.2f, 1));
        Assert.Equal(1, ends);
        Assert.True(timing.IsCompleted());
    }

    [Fact]
    public void A_set_of_loops_is_repeated()
    {
        var timing = Linear(loops: 2);
        timing.SequenceLoops = 1;
        timing.SequenceLoopDelay = 0.5f;
        var steps = new List<BasicT.ActionTypes>();
        timing.Action += steps.Add;
        timing.Play();

        Run(timing, 10);

        // SequenceLoops counts the repeats after the first set: 2 loops in 1 + 1 sets make 4
        // starts, with one completion per set.
        Assert.Equal(4, steps.Count(step => step == BasicT.ActionTypes.ProgressStart));
        Assert.Equal(2, steps.Count(step => step == BasicT.ActionTypes.ProgressCompleted));
        Assert.True(timing.IsCompleted());
    }

    [Fact]
    public void Without_loops_it_is_over_after_one_frame()
    {
        var timing = Linear(loops: 0);
        timing.Play();
        // A tuple is evaluated from left to right, so Update has run before IsCompleted is read.
        Assert.Equal((0, true), (timing.Update(0.1f), timing.IsCompleted()));
        Assert.Equal(1, timing.Update(0.1f));
    }

    [Fact]
    public void A_listener_may_start_it_again_at_its_end()
    {
        var timing = Linear(loops: 1);
        // Play runs inside the end event, at one second. Completion must not overwrite that
        // restart, or the timing would count as completed at 1.5 seconds.
        timing.TIMING_COMPETED += timing.Play;
        timing.Play();
        Run(timing, 1.5f);
        Assert.False(timing.IsCompleted());
    }

    [Fact]
    public void What_starts_once_goes_on_when_it_is_enabled_again()
    {
        var timing = Linear(loops: 1);
        timing._PlayMode = TimeControler.PlayMode.FromBeginOnce;
        timing.Play();
        Run(timing, 0.5f);
        timing.Play();
        // The second Play must not rewind: 0.5 + 0.25 gives 0.75, a fresh start would give 0.25.
        Assert.Equal([0.75f], Run(timing, 0.25f));
    }

    /// <summary>
    /// With a pause of 0.2, each half of the way moves for 0.4 and rests for 0.1: t = 0.2 is half
    /// of the first move, 0.25, and t = 0.45 rests at 0.5.
    /// </summary>
    [Theory]
    [InlineData(0.25f, 0.25f)]
    [InlineData(0.5f, 0.5f)]
    [InlineData(0.75f, 0.75f)]
    [InlineData(0.2f, 0.25f, 0.2f)]
    [InlineData(0.45f, 0.5f, 0.2f)]
    public void The_way_is_divided_into_steps(float t, float value, float pause = 0)
    {
        var timing = Linear(1);
        timing.TDimension.TSplit = 2;
        timing.TDimension.TSplitPercentDelay = pause;
        Assert.Equal(value, timing.GetT(t), 4);
    }

    [Theory]
    [InlineData(0.25f, 0.5f)]
    [InlineData(0.75f, 0.5f)]
    [InlineData(1, 0)]
    public void It_goes_there_and_back(float t, float value)
    {
        var timing = Linear(1);
        timing.TDimension.YoyoEmulation = true;
        Assert.Equal(value, timing.GetT(t), 4);
    }

    [Fact]
    public void Ranges_shifts_and_end_values_change_what_comes_of_it()
    {
        var timing = Linear(1);
        timing.TDimension.TRange = new(2, -2);
        // 2 + 0.25 * (-2 - 2) = 1.
        Assert.Equal(1, timing.GetT(0.25f), 4);

        timing.TDimension.TRange = new(0, 4);
        timing.TDimension.TShift = 0.5f;
        // The shifted 1.25 wraps to 0.25, which the range 0 to 4 turns into 1.
        Assert.Equal(1, timing.GetT(0.75f), 4);

        timing.TDimension.TEndValue = TimeDimension.TimeEndValue.Custom;
        timing.TDimension.TEndValueCustom = 0.3f;
        // The custom end value comes out as it is, not stretched by the range that is still set.
        Assert.Equal(0.3f, timing.GetT(1));
    }

    private static TimeControler Linear(int loops) => new() { EaseFunction = Ease.Linear, Loops = loops };

    /// <summary>The values after some spans of time, in frames of a hundredth of a second, rounded to quarters.</summary>
    private static List<float> Run(TimeControler timing, params float[] spans)
    {
        var values = new List<float>();
        foreach (var span in spans)
        {
            for (var frame = 0; frame < MathF.Round(span * 100); frame++)
                timing.Update(0.01f);
            // Rounding hides the small error that adding hundredths leaves behind.
            values.Add(MathF.Round(timing.GetTFromFunction() * 4) / 4);
        }
        return values;
    }
}
