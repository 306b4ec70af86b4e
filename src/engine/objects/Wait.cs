using System;
using System.Threading.Tasks;
using Engine.Hosting;

namespace Engine;

/// <summary>A condition that a routine may yield; it is asked once per frame, from the next on.</summary>
public abstract class WaitCondition
{
    public abstract bool KeepWaiting { get; }
}

/// <summary>What a routine may yield to continue later. The objects can be kept and yielded again.</summary>
public static class Wait
{
    public static object EndOfFrame { get; } = new FrameEnd();

    /// <summary>Scaled seconds.</summary>
    public static object Seconds(float seconds) => new Time(seconds, false);
    public static object RealSeconds(float seconds) => new Time(seconds, true);
    public static WaitCondition Until(Func<bool> test) => new Test(test);

    /// <summary>Until another thread has done its work, also when that failed. Frames that nobody watches stand still for it: in tests it always takes one frame.</summary>
    public static WaitCondition For(Task work) => new Test(() =>
    {
        if (!Host.Current.IsWatched)
            Task.WaitAny(work);
        return work.IsCompleted;
    });

    internal sealed record Time(float Seconds, bool IsReal);
    internal sealed class FrameEnd;

    private sealed class Test(Func<bool> test) : WaitCondition
    {
        public override bool KeepWaiting => !test();
    }
}
