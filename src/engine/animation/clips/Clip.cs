using System.Collections.Generic;

namespace Engine.Animation;

public enum WrapMode { Once, Loop, PingPong, Hold }

/// <summary>Curves over members of an object and those below it, with events.</summary>
public sealed class Clip : DataAsset
{
    [Authored] public float Length { get; private set; }
    [Authored] public WrapMode Wrap { get; private set; }
    /// <summary>Path, then member, then curve.</summary>
    [Authored] public Dictionary<string, Dictionary<string, Curve>> Tracks { get; private set; } = [];
}
