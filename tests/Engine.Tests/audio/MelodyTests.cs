/*
 * Checks Melody.Parse, which turns a line of notes into beats, lengths, pitches and loudness, and
 * the messages for notes it rejects.
 */
using System;
using System.Linq;
using Engine.Audio;
using Xunit;

namespace Engine.Tests.Audio;

public class MelodyTests
{
    [Fact]
    public void Notes_are_read_with_their_place_length_height_and_loudness()
    {
        // Bb has neither octave nor length and takes both from C#5 before it, giving pitch 82 for
        // half a beat. The rest moves the group to 2.5, and its second round starts one beat later
        // at 3.5.
        var melody = Melody.Parse("A4:1 C#5!:0.5 Bb | - (D3+A3 G)x2", 2, 60);

        Assert.Equal(4.5, melody.Beats);
        Assert.Equal(
            [(0, 1, 69, 1), (1, 0.5, 73, 1.35f), (1.5, 0.5, 82, 1), (2.5, 0.5, 50, 1), (2.5, 0.5, 57, 1), (3, 0.5, 55, 1), (3.5, 0.5, 50, 1), (3.5, 0.5, 57, 1), (4, 0.5, 55, 1)],
            melody.Notes.Select(n => (n.Beat, n.Beats, n.Pitch, n.Loudness)));
    }

    [Fact]
    public void A_rolled_chord_takes_the_same_time_at_every_tempo()
    {
        var notes = Melody.Parse("D3~A3~D4:4", 0, 120).Notes;
        // At 120 beats a minute 0.14 beats are 0.07 seconds, or 0.035 from one note of the chord
        // to the next.
        Assert.Equal(0.14, notes[2].Beat, 1e-6);
        Assert.Equal(4, notes[2].Beat + notes[2].Beats, 1e-6);
    }

    [Theory]
    [InlineData("D4:1 H5 A4", "H5")]
    [InlineData("D4: A4", "D4:")]
    [InlineData("D4:1 E4 | F4 | G4", "1 beats instead of 2")]
    public void What_cannot_be_played_is_named(string notes, string message) =>
        Assert.Contains(message, Assert.Throws<FormatException>(() => Melody.Parse(notes, 2, 60)).Message);
}
