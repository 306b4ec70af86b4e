using System;

namespace Engine;

/// <summary>The game's time. The wall clock may be read on any thread, the rest only on the main one.</summary>
public static class Clock
{
    /// <summary>Scaled seconds of this frame.</summary>
    public static float Delta => ClockModule.Current.Delta;
    /// <summary>Scaled seconds since the start.</summary>
    public static float Time => (float)ClockModule.Current.Time;
    public static float UnscaledDelta => ClockModule.Current.UnscaledDelta;
    /// <summary>Real seconds since the start, in a window up to this moment.</summary>
    public static float RealTime => (float)ClockModule.Current.RealTime;
    /// <summary>Real seconds from the start up to the beginning of this frame.</summary>
    public static float UnscaledTime => (float)ClockModule.Current.UnscaledTime;
    public static float SinceSceneLoad => (float)ClockModule.Current.SinceSceneLoad;
    public static float FixedDelta => 0.02f;
    public static float TimeScale { get => ClockModule.Current.TimeScale; set => ClockModule.Current.TimeScale = value; }
    public static int Frame => ClockModule.Current.Frame;
    /// <summary>Frames per second that a window aims for; 0 or less leaves it to the screen.</summary>
    public static int TargetFrameRate { get => ClockModule.Current.TargetFrameRate; set => ClockModule.Current.TargetFrameRate = value; }
    public static DateTime Now => ClockModule.Now;
    public static DateTime UtcNow => ClockModule.UtcNow;

    /// <summary>Raised once per frame, after all frame hooks.</summary>
    public static event Action? Ticked { add => ClockModule.Current.Ticked += value; remove => ClockModule.Current.Ticked -= value; }
}
