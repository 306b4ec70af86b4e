using System;
using System.Collections.Generic;
using System.Linq;

namespace Engine.Audio;

/// <summary>Makes the samples of a recipe. It runs on worker threads and gives the same samples at every run.</summary>
internal sealed class SoundRenderer
{
    private const double MostBeats = 4000;

    private readonly List<Voice> _voices = [];
    private readonly SoundRecipe _recipe;
    private Noise _chance = new(7);

    /// <summary>A note of a part that has a wave of its own. The length says nothing where it rings out.</summary>
    private readonly record struct Tone(SoundPart Part, float Pitch, float Seconds)
    {
        public Envelope Envelope => new(Part, Seconds);
        /// <summary>In samples.</summary>
        public int Length => (int)(Envelope.Length * Sound.Rate);
    }

    private readonly record struct Voice(Tone Tone, float Start, float Loudness);

    public SoundRenderer(SoundRecipe recipe, Func<string, SoundRecipe?> find)
    {
        _recipe = recipe;
        var beats = 0.0;
        foreach (var part in recipe.Parts)
            beats = Math.Max(beats, part.At + Plan(part, find));
        Span = (float)(Math.Min(beats, MostBeats) * 60 / recipe.Tempo);
        foreach (var voice in _voices)
            Length = Math.Max(Length, voice.Start + voice.Tone.Envelope.Length);
        Length += Room.SecondsOf(recipe.Room);
    }

    /// <summary>Seconds until all has died away.</summary>
    public float Length { get; }

    /// <summary>Seconds of the written beats: the next piece begins then, while the last notes still ring.</summary>
    public float Span { get; }

    public float[] Render()
    {
        var samples = new float[(int)(Length * Sound.Rate) + 1];
        // One after the other: a song has hundreds, which together are larger than the rest of the game.
        var place = new float[_voices.Select(static v => v.Tone.Length).DefaultIfEmpty().Max()];
        var seed = 0u;
        foreach (var same in _voices.ToLookup(static v => v.Tone))
        {
            var tone = place.AsSpan(0, same.Key.Length);
            Play(same.Key, seed++, tone);
            foreach (var voice in same)
                Add(tone, voice, samples);
        }
        if (_recipe.Room > 0)
            new Room(_recipe.Room).Run(samples);
        Level(samples);
        return samples;
    }

    private double Plan(SoundPart part, Func<string, SoundRecipe?> find)
    {
        var melody = Melody.Parse(part.Notes, _recipe.Bar, _recipe.Tempo);
        var secondsPerBeat = 60 / _recipe.Tempo;
        foreach (var note in melody.Notes)
        {
            var start = (float)(part.At + note.Beat) * secondsPerBeat + part.Looseness * (_chance.Next() + 1) / 2;
            var seconds = (float)note.Beats * secondsPerBeat * part.Hold;
            var loudness = note.Loudness * part.Volume * (1 + 4 * part.Looseness * _chance.Next());
            if (part.Play == "")
                _voices.Add(new(ToneOf(part, note.Pitch + part.Transpose, seconds), start, loudness));
            else
                foreach (var layer in find(part.Play)?.Parts ?? [])
                    _voices.Add(new(ToneOf(layer, note.Pitch + part.Transpose + layer.Transpose, seconds), start, loudness * layer.Volume));
        }
        return melody.Beats;
    }

    private static Tone ToneOf(SoundPart part, float pitch, float seconds) => new(part, pitch, part.Sustain > 0 ? seconds : 0);

    private static void Play(in Tone tone, uint seed, Span<float> samples)
    {
        NoteSource.Fill(tone.Part, 440 * Math.Pow(2, (tone.Pitch - 69) / 12), seed, samples);
        foreach (var filter in tone.Part.Filters)
            new Biquad(filter).Run(samples);
        tone.Envelope.Shape(samples);
    }

    private static void Add(ReadOnlySpan<float> tone, in Voice voice, float[] into)
    {
        var start = (int)(voice.Start * Sound.Rate);
        var length = Math.Min(tone.Length, into.Length - start);
        for (var i = 0; i < length; i++)
            into[start + i] += tone[i] * voice.Loudness;
    }

    private void Level(float[] samples)
    {
        var peak = 0f;
        foreach (var sample in samples)
            peak = Math.Max(peak, Math.Abs(sample));
        if (peak == 0)
            return;
        var gain = Math.Clamp(_recipe.Volume, 0, 1) / peak;
        foreach (ref var sample in samples.AsSpan())
            sample *= gain;
    }
}
