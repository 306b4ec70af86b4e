/*
 * Answers questions about the words of a command line: whether a plain word is there, and what
 * text, number or pair stands behind a name. The table of known wishes serves the help and the
 * search for an unknown word, which the program makes before it opens anything. A pair without
 * exactly two parts counts as absent, while text that is no number throws.
 */
using System;
using System.Globalization;
using System.Linq;

namespace Larkmere.App;

/// <summary>The words behind "match" and "replay" on the command line. Some have a value, as in "seed=5".</summary>
internal sealed class MatchWishes(string[] words)
{
    /// <summary>
    /// A "=" in the usage means that a value is required: "seed" alone and "steps=1" are both
    /// unknown. The values here are examples, neither defaults nor limits. A wish that other code
    /// asks for must be listed, or it is refused beforehand.
    /// </summary>
    private static readonly (string Usage, string Explanation)[] _known =
    [
        ("seed=5", "the map"),
        ("size=30x20", "of the map, in cells"),
        ("autoplay", "the match has a computer that can play for the player"),
        ("isles", "begins on the first screen, with steps"),
        ("won=4", "levels of the first isle are won"),
        ("first", "begins in the first match of a new player, with steps"),
        ("saves=FOLDER", "of a player: they are copied, and stay as they are"),
        ("window=1280x720", ""),
        ("language=German", ""),
        ("opening", "what follows begins when the screen opens, not when the player can move"),
        ("observer=2", "shows what that player sees; -1 for everything"),
        ("at=12,7", "the cell to look at"),
        ("scale=14", "half the height that is seen"),
        ("brains", "shows who plays for whom; after autoplay also a switch that lets a rival's brain play the player's turns"),
        ("freeze", "Escape stops the time, and lets it go on"),
        ("alone", "a replay goes on by itself"),
        ("steps", "plays by lines of the standard input; the line \"help\" tells what they may be"),
        ("picture=match.png", "saves what is seen, and ends"),
        ("seconds=3", "until that picture"),
    ];

    public static string Help => string.Join('\n', _known.Select(wish => $"  {wish.Usage,-18}{wish.Explanation}".TrimEnd()));

    /// <summary>A word that means nothing here.</summary>
    public string? Unknown =>
        Array.Find(words, word => !Array.Exists(_known, wish => NameOf(wish.Usage) == NameOf(word) && wish.Usage.Contains('=') == word.Contains('=')));

    /// <summary>
    /// For plain words only, compared whole: Has("seed") does not find "seed=5".
    /// </summary>
    public bool Has(string name) => words.Contains(name);
    /// <summary>
    /// Null if the name is absent; of duplicates the first counts. The cut skips the name and its
    /// "=", so "seed=5" is read from index 5 on.
    /// </summary>
    public string? Find(string name) => Array.Find(words, word => word.StartsWith(name + "=", StringComparison.Ordinal))?[(name.Length + 1)..];
    public float? FindNumber(string name) => Find(name) is { } value ? Number(value) : null;

    /// <summary>Two numbers, such as a size or a place.</summary>
    public (int X, int Y)? FindPair(string name) => Find(name)?.Split('x', ',') is [var x, var y] ? ((int)Number(x), (int)Number(y)) : null;

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    /// <summary>
    /// Gives a word without "=" back whole, so both kinds can be compared.
    /// </summary>
    private static string NameOf(string word) => word.Split('=')[0];
}
