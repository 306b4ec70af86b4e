using System;

namespace Engine.Animation;

/// <summary>A clip of a <see cref="ClipPlayer"/> and where it stands.</summary>
public sealed class PlayingClip
{
    private float _time;

    internal PlayingClip(Clip clip, string name) => (Clip, Name, Wrap) = (clip, name, clip.Wrap);

    public Clip Clip { get; }
    public string Name { get; }
    public float Speed { get; set; } = 1;
    public WrapMode Wrap { get; set; }

    /// <summary>Seconds; the picture at a time that was set is shown for one frame before the clip goes on.</summary>
    public float Time
    {
        get => _time;
        set => (_time, IsFresh) = (value, true);
    }

    public float NormalizedTime
    {
        get => Clip.Length > 0 ? _time / Clip.Length : 0;
        set => Time = value * Clip.Length;
    }

    /// <summary>Its time was set and not yet shown.</summary>
    internal bool IsFresh { get; private set; }

    /// <summary>Shows the next picture; true when the clip has ended, unless an event put it back.</summary>
    internal bool Advance(float seconds, ClipBinding binding)
    {
        var wasFresh = IsFresh;
        var from = _time;
        if (!wasFresh)
            _time = Math.Max(0, _time + seconds * Speed);
        IsFresh = false;

        var bound = binding.Bind(Clip);
        bound.Write(Clip.Wrapped(_time, Wrap));
        bound.SendEvents(from, _time, Wrap, wasFresh);
        return Wrap == WrapMode.Once && _time >= Clip.Length && !IsFresh;
    }
}
