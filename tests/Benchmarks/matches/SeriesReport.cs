/*
 * Gathers the results of a series of matches and prints them as plain text tables. Add copies what
 * a match has recorded into flat lists, whose entries mostly carry the brain they belong to
 * instead of a player number; Write then groups these lists into wins with growth, endangered
 * cities, first meetings and refused orders. Nothing is summed before Write runs, so it covers
 * just the matches added until then.
 */
using System.IO;
using System.Text.RegularExpressions;

namespace Larkmere.Benchmarks;

/// <summary>What a player had when a turn began.</summary>
internal readonly record struct Standing(int Player, int Turn, int Cities, int Units, int Researches);

/// <summary>A city with an enemy near.</summary>
/// <param name="IsOpen">Nobody stands in it.</param>
/// <param name="IsTaken">An enemy does.</param>
internal readonly record struct Danger(int Player, bool IsCapital, bool IsOpen, bool IsTaken);

/// <summary>Sums a series of matches up: what each kind of computer player won from each seat, and how it had grown on the way.</summary>
internal sealed class SeriesReport
{
    /// <summary>
    /// The turns whose standings are shown; heading and columns both come from this list, so they
    /// stay in step.
    /// </summary>
    private static readonly int[] Looked = [5, 10, 15, 20];

    private readonly List<(string Brain, int Seat, bool HasWon)> _ends = [];
    private readonly List<(string Brain, Standing Standing)> _standings = [];
    private readonly List<(string Brain, Danger Danger)> _dangers = [];
    /// <summary>
    /// Turns is sorted and has no entry for a rival that was not met, so it can be shorter than
    /// Rivals.
    /// </summary>
    private readonly List<(int Rivals, int[] Turns)> _meetings = [];
    private readonly List<string> _refusals = [];

    public void Add(SeriesMatch match)
    {
        // Players count from 1 but Brains from 0, hence the shifts by one here and below.
        _ends.AddRange(match.Brains.Select((brain, seat) => (brain, seat + 1, match.Winner == seat + 1)));
        _standings.AddRange(match.Standings.Select(standing => (match.Brains[standing.Player - 1], standing)));
        _dangers.AddRange(match.Dangers.Select(danger => (match.Brains[danger.Player - 1], danger)));
        _meetings.Add((match.Brains.Count - 1, [.. match.Meetings.Values.Order()]));
        // Cuts the player number and all from the first bracket to the last, so that refusals
        // differing only in these fall into one group in Write.
        _refusals.AddRange(match.Refusals.Select(refusal => Regex.Replace(refusal, @" of player \d+|\(.*\)", "")));
    }

    public void Write(TextWriter output)
    {
        output.WriteLine($"\n{"brain",-12}{"won, by seat",-44}cities, units, researches in turn {string.Join(", ", Looked)}");
        // The average of ones and zeros is the share of matches won, so the strongest brain comes
        // first.
        foreach (var brain in _ends.GroupBy(end => end.Brain).OrderByDescending(ends => ends.Average(end => end.HasWon ? 1 : 0)))
        {
            var seats = brain.GroupBy(end => end.Seat).OrderBy(seat => seat.Key).Select(seat => $"{seat.Key}: {seat.Count(end => end.HasWon)} of {seat.Count()}");
            output.WriteLine($"{brain.Key,-12}{string.Join(", ", seats),-44}{string.Join("   ", Looked.Select(turn => Describe(brain.Key, turn)))}");
        }
        output.WriteLine($"\n{"brain",-12}cities with an enemy within three steps when its turn ended, of these open, of these with the enemy in them; capitals among them");
        foreach (var brain in _dangers.GroupBy(entry => entry.Brain, entry => entry.Danger))
            output.WriteLine($"{brain.Key,-12}{Describe([.. brain]),-30}{Describe([.. brain.Where(danger => danger.IsCapital)])}");
        output.WriteLine("\nrivals      seen by the first player in turn (never)");
        foreach (var matches in _meetings.GroupBy(match => match.Rivals, match => match.Turns).OrderBy(matches => matches.Key))
            output.WriteLine($"{matches.Key,-12}{string.Join(", ", Enumerable.Range(0, matches.Key).Select(rival => Describe([.. matches], rival)))}");
        if (_refusals.Count > 0)
            output.WriteLine("\norders that the rules have refused");
        foreach (var refusal in _refusals.GroupBy(refusal => refusal).OrderByDescending(refusals => refusals.Count()))
            output.WriteLine($"{refusal.Count(),6}  {refusal.Key}");
    }

    private static string Describe(IReadOnlyCollection<Danger> dangers) =>
        $"{dangers.Count} {dangers.Count(danger => danger.IsOpen)} {dangers.Count(danger => danger.IsTaken)}";

    /// <summary>
    /// For two rivals and the matches [3, 8] and [5], rival 0 gives "4.0 (0)" and rival 1 "8.0
    /// (1)". If no match has such a rival, DefaultIfEmpty supplies a 0, as Average throws on an
    /// empty sequence.
    /// </summary>
    private static string Describe(IReadOnlyCollection<int[]> meetings, int rival) =>
        $"{meetings.Where(turns => turns.Length > rival).Select(turns => turns[rival]).DefaultIfEmpty().Average():0.0} ({meetings.Count(turns => turns.Length <= rival)})";

    /// <summary>
    /// Averages over the standings of this brain in that turn, from whatever seat; a dash stands
    /// where there are none, since Average would throw.
    /// </summary>
    private string Describe(string brain, int turn)
    {
        var standings = _standings.Where(entry => entry.Brain == brain && entry.Standing.Turn == turn).Select(entry => entry.Standing).ToList();
        return standings.Count == 0 ? "-" : $"{standings.Average(standing => standing.Cities):0.0} {standings.Average(standing => standing.Units):0.0} {standings.Average(standing => standing.Researches):0.0}";
    }
}
