using System;

namespace Engine;

/// <summary>
/// The time for what moves on the screen. After a single long frame, in which something was loaded, it goes on from where it was
/// seen last instead of jumping; where all frames are long, they count in full.
/// </summary>
internal sealed class SteadyTime
{
    private const double ShortestHalt = 1 / 30d, LongestFrame = 0.25;
    /// <summary>In frames.</summary>
    private const int Memory = 16;

    private double _usual = ShortestHalt / 2;

    /// <summary>The seconds that a frame counts for which took so long.</summary>
    public double Pass(double seconds)
    {
        seconds = Math.Min(seconds, LongestFrame);
        var steady = Math.Min(seconds, Math.Max(ShortestHalt, 2 * _usual));
        _usual += (seconds - _usual) / Memory;
        return steady;
    }
}
