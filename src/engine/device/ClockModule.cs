using System;
using System.Diagnostics;
using Engine.Hosting;

namespace Engine;

/// <summary>Counts frames and seconds, and keeps the wall clock.</summary>
internal sealed class ClockModule : Module<ClockModule>
{
    private readonly object _wallLock = new();
    private readonly Stopwatch _sinceFrame = Stopwatch.StartNew();
    private readonly SteadyTime _steady = new();
    private TimeZoneInfo _zone = TimeZoneInfo.Local;
    private DateTime _wallStart = DateTime.UtcNow;
    private bool _isWallSet;
    private Host? _host;
    private double _sceneLoadedAt;

    public static DateTime UtcNow => Running?.Wall().Utc ?? DateTime.UtcNow;

    public static DateTime Now
    {
        get
        {
            // Other threads may ask while the host ends.
            if (Running is not { } clock)
                return DateTime.Now;
            var (utc, zone) = clock.Wall();
            return TimeZoneInfo.ConvertTimeFromUtc(utc, zone);
        }
    }

    public event Action? Ticked;

    public int Frame { get; private set; }
    public float Delta { get; private set; }
    public float UnscaledDelta { get; private set; }
    public double Time { get; private set; }
    public double UnscaledTime { get; private set; }
    public double RealTime => IsLive ? UnscaledTime + _sinceFrame.Elapsed.TotalSeconds : UnscaledTime;
    public double SinceSceneLoad => Time - _sceneLoadedAt;
    public float TimeScale { get; set => field = Math.Max(0, value); } = 1;
    public int TargetFrameRate { get; set; }

    /// <summary>Set by the host before a frame: the real seconds since the one before.</summary>
    public double NextFrameSeconds { get; set; }

    /// <summary>Time runs by itself; otherwise it moves only with the frames.</summary>
    private bool IsLive => _host is { IsLive: true };

    public override void Begin(Host host) => _host = host;

    public override void Run(Stage stage)
    {
        if (stage == Stage.Begin)
            Advance();
    }

    public void RaiseTicked() => Guard.Raise(Ticked);

    public void MarkSceneLoaded() => _sceneLoadedAt = Time;

    public void SetNow(DateTime time, TimeZoneInfo? zone)
    {
        lock (_wallLock)
        {
            _isWallSet = true;
            _zone = zone ?? _zone;
            var utc = time.Kind == DateTimeKind.Utc
                ? time
                : TimeZoneInfo.ConvertTimeToUtc(DateTime.SpecifyKind(time, DateTimeKind.Unspecified), _zone);
            _wallStart = utc - TimeSpan.FromSeconds(RealTime);
        }
    }

    private void Advance()
    {
        Frame++;
        lock (_wallLock)
        {
            _sinceFrame.Restart();
            UnscaledTime += NextFrameSeconds;
        }
        UnscaledDelta = (float)(IsLive ? _steady.Pass(NextFrameSeconds) : NextFrameSeconds);
        Delta = UnscaledDelta * TimeScale;
        Time += Delta;
    }

    /// <summary>The system's clock for a player, whose machine may sleep meanwhile; otherwise it moves only with the frames.</summary>
    private (DateTime Utc, TimeZoneInfo Zone) Wall()
    {
        if (IsLive && !_isWallSet)
            return (DateTime.UtcNow, _zone);
        lock (_wallLock)
            return (_wallStart + TimeSpan.FromSeconds(RealTime), _zone);
    }
}
