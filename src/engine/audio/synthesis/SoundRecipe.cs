using System.Collections.Generic;
using System.Numerics;
using Engine.Animation;

namespace Engine.Audio;

/// <summary>
/// How a sound is made, from an effect to a piece of music. Recipes stand in content/sounds/*.json by name:
/// <code>
/// "Harp": { "Parts": [{ "Wave": "Pluck", "Decay": 2 }] },
/// "Rise": { "Volume": 0.4, "Tempo": 120, "Room": 0.3, "Parts": [{ "Play": "Harp", "Notes": "C5:0.25 E5 G5 C6:2" }] }
/// </code>
/// See <see cref="Melody"/> for how notes are written.
/// </summary>
internal sealed class SoundRecipe
{
    /// <summary>The loudest point of the finished sound, from 0 to 1.</summary>
    [Authored] public float Volume { get; private set; } = 0.5f;
    /// <summary>Beats a minute; at 60, as in most effects, a beat is a second.</summary>
    [Authored] public float Tempo { get; private set; } = 60;
    /// <summary>Beats between two bar lines, which are checked if this is set.</summary>
    [Authored] public float Bar { get; private set; }
    /// <summary>How much of a small wooden room is heard, from 0 to 1.</summary>
    [Authored] public float Room { get; private set; }
    [Authored] public List<SoundPart> Parts { get; private set; } = [];
}

internal enum Wave { Sine, Triangle, Square, Saw, Noise, Pluck }

/// <summary>One instrument with its notes, or one layer of an effect.</summary>
internal sealed class SoundPart : IReadsContent
{
    [Authored] public string Notes { get; private set; } = "A4:1";
    /// <summary>Another recipe whose parts sound at each note, instead of a wave of its own.</summary>
    [Authored] public string Play { get; private set; } = "";
    [Authored] public float Volume { get; private set; } = 1;
    /// <summary>Beats before the first note.</summary>
    [Authored] public float At { get; private set; }
    /// <summary>How much of its length a note is held: less than 1 leaves a gap before the next.</summary>
    [Authored] public float Hold { get; private set; } = 1;
    /// <summary>Semitones.</summary>
    [Authored] public float Transpose { get; private set; }
    /// <summary>Seconds by which players miss the beat, some notes more, some less.</summary>
    [Authored] public float Looseness { get; private set; }

    [Authored] public Wave Wave { get; private set; }
    /// <summary>For bells, wood and metal: several sines, each with its ratio to the note, volume and share of the decay.</summary>
    [Authored] public List<Vector3> Partials { get; private set; } = [];
    /// <summary>More than one voice of the wave, spread over so many hundredths of a semitone.</summary>
    [Authored] public int Voices { get; private set; } = 1;
    [Authored] public float Spread { get; private set; } = 10;
    /// <summary>Semitones above the note over seconds.</summary>
    [Authored] public Curve Bend { get; private set; } = new();
    /// <summary>Turns a second, semitones, and seconds until it is full.</summary>
    [Authored] public Vector3 Vibrato { get; private set; }
    /// <summary>Turns a second, and how deep the volume falls, from 0 to 1.</summary>
    [Authored] public Vector2 Tremolo { get; private set; }

    /// <summary>Seconds until the note is full, until it has sunk to the sustain, and until it is gone after its end.</summary>
    [Authored] public float Attack { get; private set; } = 0.003f;
    [Authored] public float Decay { get; private set; } = 0.3f;
    [Authored] public float Release { get; private set; } = 0.05f;
    /// <summary>How loud the note is held; at 0 it rings out, whatever its length.</summary>
    [Authored] public float Sustain { get; private set; }

    [Authored] public List<SoundFilter> Filters { get; private set; } = [];

    void IReadsContent.WhenRead(ContentValue written, ContentScope scope)
    {
        if (written.Find(nameof(Notes)) is not { } notes || Melody.FindMistake(notes.Text) is not { } mistake)
            return;
        scope.Report(new ContentProblem(notes.Place, mistake));
        Notes = "";
    }
}

internal enum FilterKind { LowPass, HighPass, BandPass, Peak }

/// <summary>Takes from a sound what lies above, below or around a frequency, or lifts what lies there.</summary>
internal sealed class SoundFilter
{
    [Authored] public FilterKind Kind { get; private set; }
    /// <summary>Hertz over the seconds of a note.</summary>
    [Authored] public Curve Frequency { get; private set; } = new();
    /// <summary>How narrow it is.</summary>
    [Authored] public float Sharpness { get; private set; } = 0.7f;
    /// <summary>Decibels, for a peak.</summary>
    [Authored] public float Gain { get; private set; }
}
