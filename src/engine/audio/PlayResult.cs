using System.Numerics;

namespace Engine.Audio;

/// <summary>A sound that was played. Time alone tells when it is over, so that it is the same without a device.</summary>
public sealed class PlayResult
{
    private readonly float _volume;
    private int _voice = NotBegun;
    private bool _isStopped;

    private const int NotBegun = -1;
    private const int LeftOut = 0;
    /// <summary>A chord that is cut off at once sounds like a mistake.</summary>
    private const float StopSeconds = 0.1f;

    internal PlayResult(SoundGroup group, SoundVariation variation, float volume, float pitch, float delay)
    {
        (Group, Variation, Sound, Pitch) = (group, variation.Name, variation.Sound!, pitch * variation.Pitch);
        _volume = volume * variation.Volume;
        Start = Clock.UnscaledTime + delay;
    }

    public SoundGroup Group { get; }
    public string Variation { get; }
    public Sound Sound { get; }
    public float Pitch { get; }

    /// <summary>Where in the world it was played, if anywhere.</summary>
    public Vector3? Position { get; internal init; }

    /// <summary>Also true while it waits for its delay.</summary>
    public bool IsPlaying => !_isStopped && Clock.UnscaledTime < Start + Sound.Length / Pitch;

    /// <summary>With all that the group, its bus and the settings say at this moment.</summary>
    public float Volume => SoundModule.Current.MuteAll ? 0 : _volume * Group.CurrentVolume;

    public void Stop() => _isStopped = true;

    /// <summary>It is heard, and music would spoil it: until its last beat, while the last notes may still ring.</summary>
    internal bool HushesMusic => Group.HushesMusic && IsPlaying && Volume > 0 && Clock.UnscaledTime < Start + Sound.Span / Pitch;

    private float Start { get; }

    /// <summary>Keeps the device in step. A click that could not be rendered in time is left out rather than late; a jingle may take a while.</summary>
    internal void Update(Hosting.ISoundBackend device)
    {
        var latest = 0.1f + Sound.Length / 4;
        var late = Clock.UnscaledTime - Start;
        if (_voice != NotBegun)
        {
            if (IsPlaying)
                device.SetVolume(_voice, Volume, 0);
            else
                device.Stop(_voice, StopSeconds);
        }
        else if (late >= 0 && late < latest && Sound.Samples is { } samples)
            _voice = Sound.TryBegin() ? device.Play(samples, Volume, Pitch) : LeftOut;
    }
}
