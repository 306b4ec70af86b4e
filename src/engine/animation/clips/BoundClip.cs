using System;
using System.Collections.Generic;

namespace Engine.Animation;

/// <summary>A clip whose tracks know the members of one object tree.</summary>
internal sealed class BoundClip(Clip clip, ClipBinding binding)
{
    private readonly List<(AnimatedMember Member, Curve Curve)> _tracks = [];

    public Clip Clip => clip;

    public void Add(AnimatedMember? member, Curve curve)
    {
        if (member != null)
            _tracks.Add((member, curve));
    }

    /// <summary>Sets what the members should be at a time of the clip, without writing it.</summary>
    public void Aim(float time)
    {
        foreach (var (member, curve) in _tracks)
            member.Aim = curve.Evaluate(time);
    }

    public void Write(float time)
    {
        foreach (var (member, curve) in _tracks)
            member.Write(curve.Evaluate(time));
    }

    /// <summary>Sends the events that lie after one time and not after another, both in seconds played.</summary>
    /// <param name="includesFrom">The clip has only just been put to its time: an event right there counts too.</param>
    public void SendEvents(float from, float to, WrapMode wrap, bool includesFrom = false)
    {
        var length = clip.Length;
        var loops = wrap is WrapMode.Loop or WrapMode.PingPong && length > 0;
        // One loop early: an event at the very end of a loop may lie just after a time that already rounds into the next.
        for (var loop = loops ? Math.Max(0, (int)(from / length) - 1) : 0; loop == 0 || loops && loop * length <= to; loop++)
            for (var i = 0; i < clip.Events.Count; i++)
            {
                var place = clip.Events[i].Time;
                var time = loop * length + (wrap == WrapMode.PingPong && loop % 2 == 1 ? length - place : place);
                if ((from < time || includesFrom && from == time) && time <= to)
                    ClipEvents.Send(binding.Root, clip.Events[i]);
            }
    }
}
