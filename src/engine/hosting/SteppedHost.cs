using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using System.Net.Http;
using System.Threading;

namespace Engine.Hosting;

public readonly record struct LogEntry(LogKind Kind, string Message, string Stack, object? Context);

/// <summary>A host that tests and scripts drive by hand: frames, time and input.</summary>
public abstract partial class SteppedHost : Host
{
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(5);

    private readonly List<string> _expected = [];

    private protected SteppedHost(HostSettings settings) : base(settings) { }

    /// <summary>All that was logged since the start, in a game that is played only until its first frame.</summary>
    public IReadOnlyList<LogEntry> Log => LogModule.Current.Entries;

    /// <summary>Runs frames of <see cref="HostSettings.FrameSeconds"/>, as fast as the processor allows.</summary>
    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames && !HasQuit; i++)
            RunFrame(Settings.FrameSeconds);
    }

    public void StepSeconds(float seconds) => Step((int)Math.Ceiling(seconds / Settings.FrameSeconds - 0.001));

    /// <summary>
    /// Runs frames until the test holds, and says whether it did. The limit counts the game's seconds, but work
    /// on other threads always gets 5 real seconds.
    /// </summary>
    public bool StepUntil(Func<bool> test, float maxSeconds = 10)
    {
        var started = Stopwatch.StartNew();
        for (var seconds = 0f; !test(); seconds += Settings.FrameSeconds)
        {
            var late = seconds >= maxSeconds;
            if (HasQuit || late && started.Elapsed > _patience)
                return false;
            if (late)
                Thread.Sleep(1);
            Step();
        }
        return true;
    }

    /// <summary>Sets the wall clock, which then advances with the frames. The zone stays as it was without one.</summary>
    public void SetNow(DateTime time, TimeZoneInfo? zone = null) => ClockModule.Current.SetNow(time, zone);

    /// <summary>Has web requests go through this, as to a server of the test; before the first one.</summary>
    public void CarryWebRequests(HttpMessageHandler carrier) => WebModule.Current.Carrier = carrier;

    /// <summary>The machine has lost its way to the network.</summary>
    public bool IsOffline { get; set; }

    /// <summary>An error or exception whose message holds the text is no failure of the test.</summary>
    public void Expect(string text) => _expected.Add(text);

    protected override void Dispose(bool disposing)
    {
        if (LogModule.IsRunning)
        {
            var log = LogModule.Current;
            base.Dispose(disposing);
            if (!IsLive)
                FailOnErrors(log.Entries);
        }
    }

    private void FailOnErrors(IReadOnlyList<LogEntry> log)
    {
        var errors = log.Where(e => e.Kind is LogKind.Error or LogKind.Assert or LogKind.Exception)
            .Where(e => !_expected.Any(e.Message.Contains))
            .Select(e => $"{e.Kind}: {e.Message}\n{e.Stack}")
            .ToList();
        if (errors.Count > 0)
            throw new InvalidOperationException($"{errors.Count} unexpected errors were logged:\n{string.Join("\n", errors.Take(5))}");
    }
}
