using System.Collections.Generic;

namespace Engine.Animation;

public sealed class PlayingClip
{
    public Clip Clip { get; internal set; } = null!;
    public string Name { get; internal set; } = "";
    public float Time { get; set; }
    public float NormalizedTime { get; set; }
    public float Speed { get; set; } = 1;
    public WrapMode Wrap { get; set; }
}

/// <summary>Plays single clips by name.</summary>
public sealed class ClipPlayer : Component
{
    [Authored] public Clip? Current { get; set; }
    [Authored] public bool PlayAutomatically { get; set; } = true;
    public IEnumerable<PlayingClip> Clips => throw new System.NotImplementedException();
    public PlayingClip? this[string name] => throw new System.NotImplementedException();
    public bool IsPlaying() => throw new System.NotImplementedException();
    public bool IsPlaying(string name) => throw new System.NotImplementedException();
    public void Add(Clip clip, string name) => throw new System.NotImplementedException();
    public bool Play(string? name = null) => throw new System.NotImplementedException();
    public void Stop() => throw new System.NotImplementedException();
}
