using System;
using System.Collections.Generic;
using System.Linq;
using Engine.Hosting;

namespace Engine.Audio;

/// <summary>
/// Plays the tracks of a list one after the other, for ever. Another list is faded in while the old one fades. A jingle
/// hushes it: two pieces at once are noise.
/// </summary>
internal sealed class Music
{
    private const float FadeSeconds = 1.5f;
    private const float HushSeconds = 0.4f;

    private readonly List<Track> _tracks = [];
    private List<Sound>? _list;
    private int _next;

    /// <summary>It leaves room for the next after its last beat, while its last notes still ring, or after a rest.</summary>
    private sealed record Track(Sound Sound, List<Sound> List, int Voice, float Start)
    {
        public bool IsOver => Clock.UnscaledTime > Start + Math.Max(Sound.Length, Sound.Span);
        public bool HasMadeRoom => Clock.UnscaledTime >= Start + Sound.Span;
    }

    public bool Mute { get; set; }

    public string Name { get; private set; } = "";

    public void Play(string name, List<Sound> list)
    {
        if (name == Name)
            return;
        (Name, _list, _next) = (name, list, 0);
    }

    public void Stop() => (Name, _list) = ("", null);

    public bool IsPlaying(Sound sound) => _list?.Contains(sound) == true || _tracks.Exists(t => t.Sound == sound);

    public void Update(ISoundBackend device, bool muteAll, bool isHushed)
    {
        var isHeard = !(Mute || muteAll || isHushed);
        for (var i = _tracks.Count - 1; i >= 0; i--)
        {
            var track = _tracks[i];
            if (track.List == _list && !track.IsOver)
            {
                device.SetVolume(track.Voice, isHeard ? 1 : 0, isHeard ? FadeSeconds : HushSeconds);
                continue;
            }
            device.Stop(track.Voice, isHushed ? HushSeconds : FadeSeconds);
            _tracks.RemoveAt(i);
            Forget(track.Sound);
        }
        if (!isHushed && _list is { Count: > 0 } && _tracks.TrueForAll(static track => track.HasMadeRoom))
            StartNext(device, isHeard);
    }

    /// <summary>Music is long, and quickly rendered again: only what is heard and the next track stay.</summary>
    private void Forget(Sound sound)
    {
        if (!_tracks.Exists(track => track.Sound == sound) && _list?.ElementAtOrDefault(_next) != sound)
            sound.Forget();
    }

    /// <summary>Only the first track of a list fades in. The one after it is rendered while this one plays.</summary>
    private void StartNext(ISoundBackend device, bool isHeard)
    {
        var sound = _list![_next];
        if (sound.Samples is not { } samples)
            return;
        _tracks.Add(new(sound, _list, device.PlayMusic(samples, isHeard && _next > 0 ? 1 : 0), Clock.UnscaledTime));
        _next = (_next + 1) % _list.Count;
        _list[_next].Render();
    }
}
