using System.Numerics;

namespace Engine.Audio;

/// <summary>A sound that was played. Time alone tells when it is over, so that it is the same without a device.</summary>
public sealed class PlayResult
{
    private readonly float _volume;
    private int _voice = NotBegun;
    private bool _isStopped;

    private const int NotBegun = -1;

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

    private float Start { get; }

    /// <summary>Keeps the device in step. A sound that could not be rendered in time is left out rather than late.</summary>
    internal void Update(Hosting.ISoundBackend device)
    {
        const float latest = 0.3f;
        var late = Clock.UnscaledTime - Start;
        if (_voice != NotBegun)
        {
            if (IsPlaying)
                device.SetVolume(_voice, Volume);
            else
                device.Stop(_voice);
        }
        else if (late >= 0 && late < latest && Sound.Samples is { } samples)
            _voice = device.Play(samples, Volume, Pitch);
    }
}
