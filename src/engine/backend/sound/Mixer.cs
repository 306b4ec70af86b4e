using System;
using System.Threading;
using Engine.Audio;

namespace Engine.Backend;

/// <summary>Adds up all voices that sound. The game sets them, the thread of the sound device takes the sum; neither waits long.</summary>
internal sealed class Mixer
{
    private const int MostVoices = 48;
    /// <summary>From silence to full volume in five thousandths of a second: no change clicks.</summary>
    private const float GainStep = 1 / (0.005f * Sound.Rate);
    /// <summary>Of 16 bits, whose loudest sample is 1.</summary>
    private const float Unit = 1f / short.MaxValue;

    private readonly Lock _lock = new();
    private readonly Voice[] _voices = new Voice[MostVoices];
    private int _lastId;

    private struct Voice
    {
        public int Id;
        public short[]? Samples;
        public double At;
        public double Step;
        public float Gain;
        public float Target;
        public bool Ends;
    }

    public int Play(short[] samples, float volume, float pitch)
    {
        lock (_lock)
        {
            _lastId++;
            _voices[FindFree()] = new() { Id = _lastId, Samples = samples, Step = pitch, Gain = volume, Target = volume };
            return _lastId;
        }
    }

    public void Stop(int id)
    {
        lock (_lock)
            if (IndexOf(id) is >= 0 and var i)
                (_voices[i].Target, _voices[i].Ends) = (0, true);
    }

    public void SetVolume(int id, float volume)
    {
        lock (_lock)
            if (IndexOf(id) is >= 0 and var i && !_voices[i].Ends)
                _voices[i].Target = volume;
    }

    /// <summary>The next samples of everything together.</summary>
    public void Mix(Span<float> into)
    {
        into.Clear();
        lock (_lock)
            foreach (ref var voice in _voices.AsSpan())
                if (voice.Samples != null)
                    Add(ref voice, into);
        foreach (ref var sample in into)
            sample = Soften(sample);
    }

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
            voice.Gain += Math.Clamp(voice.Target - voice.Gain, -GainStep, GainStep);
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
