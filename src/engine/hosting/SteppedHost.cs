using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Threading;
using Engine.Audio;
using Engine.Rendering;
using Engine.Ui;

namespace Engine.Hosting;

public readonly record struct LogEntry(LogKind Kind, string Message, string Stack, object? Context);

/// <summary>A host that tests and scripts drive by hand: frames, time and input.</summary>
public abstract class SteppedHost : Host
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

    internal ScriptedInput Script { get; } = new();

    /// <summary>Clicks the middle of an object; fails when there is none or another element covers it.</summary>
    public void Click(string path)
    {
        var target = Find(path) ?? throw new InvalidOperationException($"There is no object \"{path}\" to click on.");
        var point = MiddleOf(target);
        var hits = new List<Graphic>();
        Pointers.HitAll(point, hits);
        var isInterface = target.Transform is RectTransform;
        if (isInterface && hits.Count == 0)
            throw new InvalidOperationException($"Nothing catches a click on \"{path}\" at {point}.");
        if (hits.Count > 0 && !(isInterface && hits[0].Transform.IsBelow(target.Transform)))
            throw new InvalidOperationException($"\"{hits[0].SceneObject.Name}\" covers \"{path}\" at {point}.");
        Tap(point);
    }

    public void Tap(Vector2 point) => Drag(point, point, 0);

    public void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        Script.Mouse = from;
        Script.LeftDown = true;
        Step();
        for (var i = 1; i <= frames; i++)
        {
            Script.Mouse = Vector2.Lerp(from, to, (float)i / frames);
            Step();
        }
        Script.LeftDown = false;
        Step();
    }

    /// <summary>Sets a finger for the next frames, in which it stays until it is told to end; several can move at once.</summary>
    public void Touch(int id, TouchPhase phase, Vector2 point) => Script.SetTouch(id, phase, point);

    public void Wheel(float steps, Vector2 point)
    {
        Script.Mouse = point;
        Script.Wheel = steps;
        Step();
    }

    public void Press(Key key)
    {
        Script.Keys.Add(key);
        Step();
        Script.Keys.Remove(key);
        Step();
    }

    public void Type(string text)
    {
        Script.Typed = text;
        Step();
    }

    private static Vector2 MiddleOf(SceneObject target)
    {
        var rect = target.Transform as RectTransform;
        var camera = rect == null ? Camera.Main : target.GetAbove<Canvas>()?.RootCanvas.Camera;
        if (camera == null)
            throw new InvalidOperationException($"No camera shows \"{target.Name}\".");
        var screen = camera.WorldToScreen(rect?.ToWorld(new(rect.Rect.Center, 0)) ?? target.Transform.Position);
        return new(screen.X, screen.Y);
    }

    /// <summary>The player is away, whatever the window says.</summary>
    internal bool IsAway { get; private set; }

    /// <summary>The player leaves the game for another program; runs the frame in which it hears of it.</summary>
    public void Pause() => SetAway(true);

    /// <summary>The player comes back.</summary>
    public void Resume() => SetAway(false);

    /// <summary>Runs the last frame and ends the game as a player would.</summary>
    public void Quit()
    {
        AskToQuit();
        while (!HasQuit)
            Step();
    }

    /// <summary>An object by its path from a root, or from anywhere below one; active ones first.</summary>
    public SceneObject? Find(string path)
    {
        var end = path[(path.LastIndexOf('/') + 1)..];
        SceneObject? inactive = null;
        foreach (var scene in SceneModule.Current.Inhabited)
            foreach (var root in scene.Roots)
                if (Find(root, path, end, ref inactive) is { } found)
                    return found;
        return inactive;
    }

    private static SceneObject? Find(Transform place, string path, string end, ref SceneObject? inactive)
    {
        if (place.SceneObject.Name == end && PathOf(place) is var full && (full == path || full.EndsWith("/" + path, StringComparison.Ordinal)))
        {
            if (place.SceneObject.Active)
                return place.SceneObject;
            inactive ??= place.SceneObject;
        }
        foreach (var child in place.Children)
            if (Find(child, path, end, ref inactive) is { } found)
                return found;
        return null;
    }

    private static string PathOf(Transform place) =>
        place.Parent == null ? place.SceneObject.Name : $"{PathOf(place.Parent)}/{place.SceneObject.Name}";

    private void SetAway(bool isAway)
    {
        IsAway = isAway;
        Step();
    }

    public IReadOnlyList<PlayResult> PlayedSounds => SoundModule.Current.Played;
    /// <summary>What the camera would draw now, in drawing order; equal things share one item.</summary>
    public IReadOnlyList<DrawItem> DrawList(Camera camera) => RenderingModule.Current.DrawList(camera);

    /// <summary>Writes the last frame's picture as a PNG file; only a host with a window has one.</summary>
    public void SavePicture(string file)
    {
        var screen = DrawBackend ?? throw new InvalidOperationException("A host without a window draws no pictures.");
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        File.WriteAllBytes(file, Png.Write(screen.Read(null), Input.Width, Input.Height, transparent: false));
    }
}
