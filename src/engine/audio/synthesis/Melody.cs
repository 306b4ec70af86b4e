using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Engine.Audio;

/// <summary>A note to be played: when and how long in beats, how high in semitones with A4 at 69, how loud.</summary>
internal readonly record struct Note(double Beat, double Beats, float Pitch, float Loudness);

/// <summary>
/// Reads notes: "D4:1 F#4 A4:0.5 -:1 | (D3+A3 D5?)x4". A letter with its octave, then the length in beats, which holds
/// until another is named, as does the octave. "-" is a rest, "+" joins a chord, "~" one that is rolled upwards, "!" is
/// louder and "?" softer, "|" a bar line, "( )x4" a repetition.
/// </summary>
internal sealed partial class Melody
{
    private const float Roll = 0.035f;

    private readonly List<Note> _notes = [];
    private readonly float _bar;
    private readonly float _beatsPerSecond;
    private double _beat;
    private double _length = 1;
    private int _octave = 4;

    private Melody(float bar, float tempo) => (_bar, _beatsPerSecond) = (bar, tempo / 60);

    public IReadOnlyList<Note> Notes => _notes;
    public double Beats => _beat;

    public static Melody Parse(string text, float bar, float tempo)
    {
        var melody = new Melody(bar, tempo);
        melody.Read(text);
        return melody;
    }

    /// <summary>What is wrong with the text, if anything is.</summary>
    public static string? FindMistake(string text)
    {
        try
        {
            Parse(text, 0, 60);
            return null;
        }
        catch (FormatException mistake)
        {
            return mistake.Message;
        }
    }

    private void Read(string text)
    {
        var end = 0;
        for (var next = Word().Match(text); next.Success; next = Word().Match(text, end))
        {
            if (text[end..next.Index].Trim() != "")
                break;
            end = next.Index + next.Length;
            if (next.Groups["again"].Success)
                for (var i = int.Parse(next.Groups["times"].Value, CultureInfo.InvariantCulture); i > 0; i--)
                    Read(next.Groups["again"].Value);
            else if (next.ValueSpan.SequenceEqual("|"))
                CheckBar(text[..end]);
            else
                Add(next);
        }
        if (text[end..].Trim() is { Length: > 0 } rest)
            throw new FormatException($"expected notes like \"D4:1 F#4 A4:0.5\", found \"{rest.Split(' ')[0]}\"");
    }

    private void CheckBar(string soFar)
    {
        if (_bar > 0 && Math.Abs(_beat / _bar - Math.Round(_beat / _bar)) > 0.001)
            throw new FormatException($"the bar before \"|\" has {_beat % _bar:0.###} beats instead of {_bar}: {soFar[Math.Max(0, soFar.Length - 40)..]}");
    }

    private void Add(Match word)
    {
        if (word.Groups["length"].Success)
            _length = double.Parse(word.Groups["length"].Value, CultureInfo.InvariantCulture);
        var loudness = word.Groups["accent"].Value switch { "!" => 1.35f, "?" => 0.6f, _ => 1 };
        var delay = 0.0;
        foreach (Capture key in word.Groups["key"].Captures)
        {
            _notes.Add(new(_beat + delay, _length - delay, PitchOf(key.ValueSpan), loudness));
            if (word.ValueSpan.Contains('~'))
                delay += Roll * _beatsPerSecond;
        }
        _beat += _length;
    }

    private float PitchOf(ReadOnlySpan<char> key)
    {
        if (char.IsDigit(key[^1]))
            _octave = key[^1] - '0';
        var semitone = key[0] switch { 'C' => 0, 'D' => 2, 'E' => 4, 'F' => 5, 'G' => 7, 'A' => 9, _ => 11 };
        var sharp = key.Contains('#') ? 1 : key.Contains('b') ? -1 : 0;
        return 12 * (_octave + 1) + semitone + sharp;
    }

    [GeneratedRegex(@"\((?<again>[^()]*(\([^()]*\)x\d+[^()]*)*)\)x(?<times>\d+)|\||(-|(?<key>[A-G][#b]?\d?)([+~](?<key>[A-G][#b]?\d?))*)(?<accent>[!?])?(:(?<length>\d+(\.\d+)?))?(?=\s|$|\)|\|)", RegexOptions.ExplicitCapture)]
    private static partial Regex Word();
}
