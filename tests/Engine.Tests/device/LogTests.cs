/*
 * Follows messages from EngineLog.Write and EngineLog.Exception to the places they reach: the
 * listeners, the log file and the list the host keeps. HostFixture supplies a running host; one
 * test ends it and makes its own, to see what Dispose throws.
 */
using System;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using Engine.Hosting;
using Xunit;

namespace Engine.Tests.Devices;

public sealed class LogTests : HostFixture
{
    [Fact]
    public void AnyThreadWritesToListenersAndFile()
    {
        var heard = 0;
        EngineLog.Received += (message, _, _, _) =>
        {
            // Listeners run at the same time on the writing threads, so a plain increment could
            // lose counts.
            if (message.StartsWith("line"))
                System.Threading.Interlocked.Increment(ref heard);
        };
        Parallel.For(0, 200, i => EngineLog.Write(LogKind.Log, $"line {i}", stack: false));
        Assert.Equal(200, heard);
        Assert.Equal(200, ReadFile().Split('\n').Count(l => l.Contains("Log: line")));
    }

    [Fact]
    public void AnEndlessLogDoesNotFillTheDisk()
    {
        var console = Console.Out;
        // Keeps 80 million characters off the console; the real writers are put back before the
        // last checks.
        Console.SetOut(TextWriter.Null);
        var line = new string('x', 1_000_000);
        for (var i = 0; i < 40; i++)
            EngineLog.Write(LogKind.Log, line, stack: false);
        EngineLog.Write(LogKind.Warning, "still heard", stack: false);
        // 40 million characters were logged but only some 16 million reached the file, while the
        // warning after them still did.
        Assert.InRange(ReadFile().Length, 15_000_000, 18_000_000);
        Assert.Contains("still heard", ReadFile());
        var errors = Console.Error;
        Console.SetError(TextWriter.Null);
        for (var i = 0; i < 40; i++)
            EngineLog.Write(LogKind.Warning, line, stack: false);
        Console.SetOut(console);
        Console.SetError(errors);
        // Warnings have room of their own: 40 million more characters add about 16 million.
        Assert.InRange(ReadFile().Length, 31_000_000, 34_000_000);
        // The limit holds for the file alone; the host's list has all 80.
        Assert.Equal(80, Host.Log.Count(e => e.Message == line));
    }

    [Fact]
    public void AFailingListenerStopsNeitherTheLogNorTheOthers()
    {
        Host.Expect("on purpose");
        var heard = "";
        EngineLog.Received += (_, _, _, _) => throw new InvalidOperationException("on purpose");
        EngineLog.Received += (message, _, kind, _) =>
        {
            heard += $"{kind} {message};";
            // Writing from within a listener does not call the listeners again, or this would
            // never end.
            EngineLog.Write(LogKind.Warning, "logged while listening");
        };
        EngineLog.Write(LogKind.Warning, "first");
        EngineLog.Write(LogKind.Log, "second");
        Assert.Equal("Warning first;Log second;", heard);
        // One for each of the two outer messages.
        Assert.Equal(2, Host.Log.Count(e => e.Kind == LogKind.Exception));
    }

    [Fact]
    public void ExceptionsTellWhereTheyComeFrom()
    {
        Host.Expect("outer");
        try
        {
            Fail();
        }
        catch (InvalidOperationException error)
        {
            EngineLog.Exception(error, this);
        }
        var entry = Assert.Single(Host.Log);
        Assert.Equal("InvalidOperationException: outer", entry.Message);
        // The inner exception is told in the stack, not in the message.
        Assert.Contains("inner", entry.Stack);
        Assert.Contains(nameof(Fail), entry.Stack);
        Assert.Contains(nameof(Fail), ReadFile());
        Assert.Same(this, entry.Context);

        static void Fail() => throw new InvalidOperationException("outer", new ArgumentException("inner"));
    }

    [Fact]
    public void AnUnexpectedErrorFailsTheTest()
    {
        var settings = Host.Settings;
        Host.Dispose();
        var host = new HeadlessHost(settings);
        host.Expect("known");
        // Contains the expected text, so Dispose leaves it out of its complaint.
        EngineLog.Write(LogKind.Error, "known trouble");
        EngineLog.Write(LogKind.Error, "new trouble");
        var failure = Assert.Throws<InvalidOperationException>(host.Dispose);
        Assert.Contains("new trouble", failure.Message);
        Assert.DoesNotContain("known trouble", failure.Message);
    }

    [Fact]
    public void WorkOnOtherThreadsGetsRealTimeToEnd()
    {
        // This takes 300 real milliseconds, longer than the 0.1 seconds allowed in StepUntil,
        // which must therefore wait for it.
        var work = Task.Delay(300);
        Assert.True(Host.StepUntil(() => work.IsCompleted, maxSeconds: 0.1f));
    }

    private string ReadFile()
    {
        // The host still has the file open for writing, so the reader must allow that.
        using var reader = new StreamReader(new FileStream(Path.Combine(DataFolder, "log.txt"), FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return reader.ReadToEnd();
    }
}
