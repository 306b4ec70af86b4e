using System;
using System.Threading.Tasks;

namespace Engine.Audio;

/// <summary>Mono samples, 44,100 a second, rendered from a recipe when they are first needed. Kept as 16 bits, since music is long.</summary>
public sealed class Sound : EngineObject
{
    public const int Rate = 44100;

    /// <summary>Reading the notes takes a while, too: mostly the worker thread does it.</summary>
    private readonly Lazy<SoundRenderer> _renderer;
    private Task<short[]>? _rendering;
    private float _lastBegin = float.NegativeInfinity;

    internal Sound(string name, Func<SoundRenderer> renderer) => (Name, _renderer) = (name, new Lazy<SoundRenderer>(renderer));

    public string Name { get; }

    /// <summary>Seconds until the last sound has died away.</summary>
    public float Length => _renderer.Value.Length;

    /// <summary>Seconds after which the next piece of a play list may begin.</summary>
    internal float Span => _renderer.Value.Span;

    /// <summary>None while a worker thread still makes them.</summary>
    internal short[]? Samples => Render() is { IsCompletedSuccessfully: true } done ? done.Result : null;

    /// <summary>Whether it may begin now: the same several times at one moment would only be far too loud.</summary>
    internal bool TryBegin()
    {
        const float shortestPause = 0.05f;
        if (Clock.UnscaledTime < _lastBegin + shortestPause)
            return false;
        _lastBegin = Clock.UnscaledTime;
        return true;
    }

    internal Task<short[]> Render() =>
        _rendering ??= Task.Run(() => Array.ConvertAll(_renderer.Value.Render(), static sample => (short)MathF.Round(sample * short.MaxValue)));

    internal void Forget()
    {
        if (_rendering is { IsCompleted: true })
            _rendering = null;
    }
}
