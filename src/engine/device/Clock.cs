using System;

namespace Engine;

public static class Clock
{
    public static float Delta => throw new System.NotImplementedException();
    public static float Time => throw new System.NotImplementedException();
    public static float UnscaledDelta => throw new System.NotImplementedException();
    public static float RealTime => throw new System.NotImplementedException();
    public static float UnscaledTime => throw new System.NotImplementedException();
    public static float SinceSceneLoad => throw new System.NotImplementedException();
    public static float FixedDelta => 0.02f;
    public static float TimeScale { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public static int Frame => throw new System.NotImplementedException();
    public static int TargetFrameRate { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public static DateTime Now => throw new System.NotImplementedException();
    public static DateTime UtcNow => throw new System.NotImplementedException();

    /// <summary>Raised once per frame, after all frame hooks.</summary>
    public static event Action? Ticked { add => throw new System.NotImplementedException(); remove => throw new System.NotImplementedException(); }
}
