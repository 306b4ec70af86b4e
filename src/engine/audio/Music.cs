using System;
using System.Collections.Generic;
using System.Linq;
using Engine.Hosting;

namespace Engine.Audio;

/// <summary>Plays the tracks of a list one after the other, for ever. Another list is faded in while the old one fades.</summary>
internal sealed class Music
{
    private const float FadeSeconds = 1.5f;

    private readonly List<Track> _tracks = [];
    private List<Sound>? _list;
    private int _next;

    private sealed record Track(Sound Sound, List<Sound> List, int Voice, float Start)
    {
        public float Fade { get; set; }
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

    public void Update(ISoundBackend device, bool muteAll)
    {
        Track? current = null;
        for (var i = _tracks.Count - 1; i >= 0; i--)
        {
            var track = _tracks[i];
            var isCurrent = track.List == _list;
            if (isCurrent)
                current ??= track;
            track.Fade = Math.Clamp(track.Fade + (isCurrent ? 1 : -1) * Clock.UnscaledDelta / FadeSeconds, 0, 1);
            device.SetVolume(track.Voice, Mute || muteAll ? 0 : track.Fade);
            if ((isCurrent || track.Fade > 0) && Clock.UnscaledTime <= track.Start + track.Sound.Length)
                continue;
            device.Stop(track.Voice);
            _tracks.RemoveAt(i);
            Forget(track.Sound);
        }
        if (_list is { Count: > 0 } && (current == null || Clock.UnscaledTime >= current.Start + current.Sound.Span))
            StartNext(device, isFirst: current == null);
    }

    /// <summary>Music is long, and quickly rendered again: only what is heard and the next track stay.</summary>
    private void Forget(Sound sound)
    {
        if (!_tracks.Exists(track => track.Sound == sound) && _list?.ElementAtOrDefault(_next) != sound)
            sound.Forget();
    }

    /// <summary>The track after it is rendered while this one plays.</summary>
    private void StartNext(ISoundBackend device, bool isFirst)
    {
        var sound = _list![_next];
        if (sound.Samples is not { } samples)
            return;
        _tracks.Add(new(sound, _list, device.Play(samples, 0, 1), Clock.UnscaledTime) { Fade = isFirst ? 0 : 1 });
        _next = (_next + 1) % _list.Count;
        _list[_next].Render();
    }
}
