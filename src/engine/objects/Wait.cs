using System;

namespace Engine;

/// <summary>What a routine may yield to continue later.</summary>
public abstract class WaitCondition
{
    public abstract bool KeepWaiting { get; }
}

public static class Wait
{
    public static object Seconds(float seconds) => throw new System.NotImplementedException();
    public static object RealSeconds(float seconds) => throw new System.NotImplementedException();
    public static object EndOfFrame => throw new System.NotImplementedException();
    public static WaitCondition Until(Func<bool> test) => throw new System.NotImplementedException();
}
