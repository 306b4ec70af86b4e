/*
 * Checks the log console, the ring buffer and the previews of a log entry. The console test fills
 * the log to its limit of 1000 and watches which entry gives way, and the ring is compared with an
 * ordinary list that follows the same rules.
 */
using System.Threading.Tasks;
using Tavu.BugReport;
using Xunit;

namespace Larkmere.Tests.Reports;

public sealed class LogCaptureTests : GameFixture
{
    [Fact]
    public void The_newest_thousand_messages_are_kept_and_counted_whichever_thread_wrote_them()
    {
        using var console = new TavuConsoleService();
        EngineLog.Write(LogKind.Warning, "early");
        Parallel.For(0, 900, i => EngineLog.Write(LogKind.Log, "many", stack: false));
        Host.Expect("late");
        // All three kinds count as errors: 3 times 33 makes 99, and with the warning and the 900
        // messages the log is exactly full.
        foreach (var kind in new[] { LogKind.Error, LogKind.Assert, LogKind.Exception })
            for (var i = 0; i < 33; i++)
                EngineLog.Write(kind, "late");
        Assert.Equal((99, 1, 900), (console.ErrorCount, console.WarningCount, console.InfoCount));
        EngineLog.Write(LogKind.Log, "last");
        // The oldest entry, the only warning, makes room for the new one, and its count goes down
        // with it.
        Assert.Equal((99, 0, 901), (console.ErrorCount, console.WarningCount, console.InfoCount));
        Assert.Equal((1000, "many", "last"), (console.AllEntries.Count, console.GetSnapshot()[0].Message, console.GetSnapshot()[^1].Message));

        console.Clear();
        EngineLog.Write(LogKind.Warning, "new");
        Assert.Equal((0, 1, 0), (console.ErrorCount, console.WarningCount, console.InfoCount));
        // Clear starts the counts afresh, but AllEntries still holds 1000 entries with the new one
        // at the end.
        Assert.Equal((1000, "new"), (console.AllEntries.Count, console.AllEntries[999].Message));
    }

    [Fact]
    public void A_ring_holds_what_a_list_of_limited_length_would()
    {
        var ring = new CircularBuffer<int>(4, [7, 8]);
        List<int> list = [7, 8];
        // The fixed seed repeats the same steps on each run, so a failure can be traced.
        var random = new Random(3);
        for (var i = 0; i < 2000; i++)
        {
            var isAtBack = random.Next(2) == 0;
            // Two draws in five remove an item, the rest add one, so the ring is often full. An
            // empty ring is spared, since removing from it throws.
            if (random.Next(5) < 2 && list.Count > 0)
            {
                (isAtBack ? (Action)ring.PopBack : ring.PopFront)();
                list.RemoveAt(isAtBack ? list.Count - 1 : 0);
            }
            else
            {
                // A full ring drops the item at the opposite end from the one being added, and the
                // list has to do the same by hand.
                if (list.Count == 4)
                    list.RemoveAt(isAtBack ? 0 : 3);
                (isAtBack ? (Action<int>)ring.PushBack : ring.PushFront)(i);
                list.Insert(isAtBack ? list.Count : 0, i);
            }
            Assert.Equal(list, ring);
            if (list.Count > 0)
                Assert.Equal((list[0], list[^1]), (ring.Front, ring.Back));
        }
    }

    [Fact]
    public void A_ring_refuses_what_makes_no_sense()
    {
        Assert.Throws<ArgumentException>(() => new CircularBuffer<int>(0));
        Assert.Throws<ArgumentException>(() => new CircularBuffer<int>(2, [1, 2, 3]));
        var ring = new CircularBuffer<int>(2);
        Assert.Throws<InvalidOperationException>(ring.PopFront);
        Assert.Throws<InvalidOperationException>(() => ring.Back);
        ring.PushBack(1);
        // The index is checked against the number of items, not the capacity: one item in a ring
        // of two leaves index 1 invalid.
        Assert.Throws<IndexOutOfRangeException>(() => ring[1]);
        Assert.Throws<IndexOutOfRangeException>(() => ring[-1]);
    }

    [Fact]
    public void A_preview_is_the_beginning_of_the_first_line()
    {
        var entry = new TavuConsoleEntry { Message = new string('a', 300) + "\nb", StackTrace = "at home\nat work" };
        Assert.Equal((180, "at home"), (entry.MessagePreview.Length, entry.StackTracePreview));
        Assert.True(entry.Matches(new TavuConsoleEntry(entry)));
    }
}
