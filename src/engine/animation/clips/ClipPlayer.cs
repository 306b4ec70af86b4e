using System.Collections.Generic;

namespace Engine.Animation;

/// <summary>Plays single clips by name on its object.</summary>
public sealed class ClipPlayer : Component, IAnimated
{
    private readonly List<PlayingClip> _clips = [];
    private ClipBinding? _binding;
    private PlayingClip? _playing;

    /// <summary>What <see cref="Play"/> without a name plays.</summary>
    [Authored] public Clip? Current { get; set; }
    [Authored] public bool PlayAutomatically { get; set; } = true;
    /// <summary>Plays on while the game's time stands still or runs at another speed, as interfaces do.</summary>
    [Authored] public bool RealTime { get; set; }

    /// <summary>Begins somewhere in the clip, so that many of a kind do not move as one.</summary>
    [Authored] public bool Scattered { get; set; }

    public IEnumerable<PlayingClip> Clips => _clips;
    public PlayingClip? this[string name] => _clips.Find(c => c.Name == name);

    public bool IsPlaying() => _playing != null;
    public bool IsPlaying(string name) => _playing?.Name == name;

    /// <summary>A clip of the same name is replaced.</summary>
    public void Add(Clip clip, string name)
    {
        _clips.RemoveAll(c => c.Name == name);
        _clips.Add(new(clip, name));
    }

    /// <summary>Plays from the clip's own time on, which is 0 unless it was set; false if there is no such clip.</summary>
    public bool Play(string? name = null)
    {
        if (name == null && Current.Exists())
            name = Known(Current).Name;
        var clip = name == null ? null : this[name];
        if (clip == null)
            return false;
        if (_playing != clip)
            clip.Time = clip.Time;
        _playing = clip;
        return true;
    }

    /// <summary>Ends playing and puts the clip back to its beginning; the object stays as it is.</summary>
    public void Stop()
    {
        if (_playing != null)
            _playing.Time = 0;
        _playing = null;
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        AnimationModule.Current.Add(this);
        if (PlayAutomatically && Play() && Scattered)
            _playing!.NormalizedTime = System.Math.Abs(InstanceId) * 0.618034f % 1;
    }

    protected override void WhenDisabled()
    {
        AnimationModule.Current.Remove(this);
        _playing = null;
        base.WhenDisabled();
    }

    void IAnimated.Advance(float seconds)
    {
        if (_playing is not { } clip)
            return;
        _binding ??= new(SceneObject);
        var isAtEnd = clip.Advance(RealTime ? Clock.UnscaledDelta : seconds, _binding);
        if (isAtEnd && _playing == clip)
            Stop();
    }

    private PlayingClip Known(Clip clip)
    {
        if (_clips.Find(c => c.Clip == clip) is { } known)
            return known;
        Add(clip, clip.AssetName);
        return _clips[^1];
    }
}
