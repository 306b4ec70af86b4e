using System;
using System.Threading;
using Engine.Audio;

namespace Engine.Backend;

/// <summary>Adds up all voices that sound. The game sets them, the thread of the sound device takes the sum; neither waits long.</summary>
internal sealed class Mixer
{
    private const int MostVoices = 48;
    /// <summary>Seconds from silence to full volume at which no change clicks.</summary>
    private const float ShortestFade = 0.005f;
    /// <summary>Seconds in which all falls silent or comes back.</summary>
    private const float MuteFade = 0.25f;
    /// <summary>Of 16 bits, whose loudest sample is 1.</summary>
    private const float Unit = 1f / short.MaxValue;

    private static int _lastId;

    private readonly Lock _lock = new();
    private readonly Voice[] _voices = new Voice[MostVoices];
    private float _gain = 1;

    private struct Voice
    {
        public int Id;
        public short[]? Samples;
        public double At;
        public double Step;
        public float Gain;
        public float Target;
        /// <summary>From one sample to the next.</summary>
        public float GainStep;
        public bool Ends;
    }

    public bool IsMute { private get; set; }

    /// <summary>Nothing sounds.</summary>
    public bool IsIdle
    {
        get
        {
            lock (_lock)
                return Array.TrueForAll(_voices, static voice => voice.Samples == null);
        }
    }

    /// <summary>The voice's number, which no other mixer gives to one of its own.</summary>
    public int Play(short[] samples, float volume, float pitch)
    {
        lock (_lock)
        {
            var id = Interlocked.Increment(ref _lastId);
            _voices[FindFree()] = new() { Id = id, Samples = samples, Step = pitch, Gain = volume, Target = volume, GainStep = StepOf(0) };
            return id;
        }
    }

    public void Stop(int id, float fadeSeconds) => Fade(id, 0, fadeSeconds, ends: true);
    public void SetVolume(int id, float volume, float fadeSeconds) => Fade(id, volume, fadeSeconds, ends: false);

    /// <summary>The next samples of everything together.</summary>
    public void Mix(Span<float> into)
    {
        into.Clear();
        lock (_lock)
            foreach (ref var voice in _voices.AsSpan())
                if (voice.Samples != null)
                    Add(ref voice, into);
        var (target, step) = (IsMute ? 0f : 1, StepOf(MuteFade));
        foreach (ref var sample in into)
        {
            _gain = Approach(_gain, target, step);
            sample = Soften(sample * _gain);
        }
    }

    private void Fade(int id, float volume, float seconds, bool ends)
    {
        lock (_lock)
            if (IndexOf(id) is >= 0 and var i && !_voices[i].Ends)
                (_voices[i].Target, _voices[i].GainStep, _voices[i].Ends) = (volume, StepOf(seconds), ends);
    }

    private static float StepOf(float fadeSeconds) => 1 / (Math.Max(fadeSeconds, ShortestFade) * Sound.Rate);
    private static float Approach(float gain, float target, float step) => gain + Math.Clamp(target - gain, -step, step);

    private static void Add(ref Voice voice, Span<float> into)
    {
        var samples = voice.Samples!;
        foreach (ref var sum in into)
        {
            if (voice.At >= samples.Length - 1)
            {
                voice.Samples = null;
                return;
            }
            var i = (int)voice.At;
            var share = (float)(voice.At - i);
            sum += (samples[i] + (samples[i + 1] - samples[i]) * share) * voice.Gain * Unit;
            voice.At += voice.Step;
            voice.Gain = Approach(voice.Gain, voice.Target, voice.GainStep);
        }
        if (voice.Ends && voice.Gain == 0)
            voice.Samples = null;
    }

    /// <summary>Many voices at once press against the ceiling instead of breaking at it.</summary>
    private static float Soften(float sample)
    {
        const float knee = 0.75f;
        var over = Math.Abs(sample) - knee;
        return over <= 0 ? sample : Math.Sign(sample) * (knee + (1 - knee) * MathF.Tanh(over / (1 - knee)));
    }

    /// <summary>If all are taken, the oldest has to go.</summary>
    private int FindFree()
    {
        var found = 0;
        for (var i = 0; i < _voices.Length; i++)
        {
            if (_voices[i].Samples == null)
                return i;
            if (_voices[i].Id < _voices[found].Id)
                found = i;
        }
        return found;
    }

    private int IndexOf(int id)
    {
        for (var i = 0; i < _voices.Length; i++)
            if (_voices[i].Id == id && _voices[i].Samples != null)
                return i;
        return -1;
    }
}
