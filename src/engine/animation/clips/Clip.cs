using System;
using System.Collections.Generic;

namespace Engine.Animation;

/// <summary>What happens at the end of a clip: it stops, begins anew, turns round, or holds its last picture.</summary>
public enum WrapMode { Once, Loop, PingPong, Hold }

/// <summary>A call of a method on the components of the animated object; a constant is handed over if the method takes one.</summary>
public readonly record struct ClipEvent(float Time, string Method, object? Constant = null);

/// <summary>
/// A movement of an object and those below it, written as
/// <code>
/// "ClipWave": { "$type": "Clip", "Wrap": "Loop",
///   "Tracks": { "Body": { "Shift.Y": [[0, 0], [0.3, 0.1], [0.6, 0]] }, "ArmLeft": { "Turn.Z": [[0, 0], [0.3, 120], [0.6, 0]] } },
///   "Colors": { "": { "Color": [[0, "#FFFFFF"], [0.6, "#FFC93C"]] } },
///   "Events": [[0.3, "PlayStepSound"], [0.6, "Show", 3]] }
/// </code>
/// A path names children from the animated object on ("" is itself); its first name may lie at any depth, so that
/// one clip moves all models with such a joint. Members, each also for one axis like "Scale.X":
/// "Position, Rotation, Scale" set the placement; "Shift, Turn, Grow" add to where the object rests;
/// "Anchored, Size, Pivot, AnchorMin, AnchorMax, OffsetMin, OffsetMax" are those of a rectangle; "Active", "Alpha", "Color";
/// "Component.Member" is any authored number, vector, colour or yes or no of a component.
/// </summary>
public sealed class Clip : DataAsset
{
    /// <summary>Seconds; without it as long as the longest curve.</summary>
    [Authored] public float Length { get; set; }
    [Authored] public WrapMode Wrap { get; set; }
    /// <summary>Path, then member, then curve over seconds.</summary>
    [Authored] public Dictionary<string, Dictionary<string, Curve>> Tracks { get; } = [];
    [Authored] public Dictionary<string, Dictionary<string, Gradient>> Colors { get; } = [];
    [Authored] public List<ClipEvent> Events { get; } = [];

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (Length > 0)
            return;
        foreach (var members in Tracks.Values)
            foreach (var curve in members.Values)
                Length = Math.Max(Length, curve.Length);
    }

    /// <summary>The time in the clip after so many seconds of playing.</summary>
    internal float Wrapped(float seconds, WrapMode wrap)
    {
        if (Length <= 0)
            return 0;
        var way = seconds % (2 * Length);
        return wrap switch
        {
            WrapMode.Loop => seconds % Length,
            WrapMode.PingPong => way > Length ? 2 * Length - way : way,
            _ => Math.Min(seconds, Length),
        };
    }
}
