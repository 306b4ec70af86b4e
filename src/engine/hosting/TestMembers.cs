/*
 * Fixes the signatures through which tests and scripts address a host: stepping frames, sending
 * input, setting the clock, looking up scene objects and reading back logs, sounds and drawings.
 * The bodies in SteppedHost throw NotImplementedException, and so do the getters of Log and
 * PlayedSounds, so callers compile against these types but get that exception from any of these
 * calls. HeadlessHost and WindowHost inherit those bodies unchanged and add only the settings they
 * were made with.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Audio;
using Engine.Rendering;

namespace Engine.Hosting;

/// <summary>
/// As a record struct it compares by value: two entries are equal when kind, message, stack and
/// context all are.
/// </summary>
public readonly record struct LogEntry(LogKind Kind, string Message, string Stack, object? Context);

/// <summary>A host that tests and scripts drive by hand: frames, time and input.</summary>
public abstract class SteppedHost : Host
{
    public IReadOnlyList<LogEntry> Log => throw new System.NotImplementedException();
    public IReadOnlyList<PlayResult> PlayedSounds => throw new System.NotImplementedException();
    public void Step(int frames = 1) => throw new System.NotImplementedException();
    public void StepSeconds(float seconds) => throw new System.NotImplementedException();
    /// <summary>
    /// The compiler writes a default such as 10 into the calling code, so a changed default reaches
    /// callers only when they are compiled again.
    /// </summary>
    public bool StepUntil(Func<bool> test, float maxSeconds = 10) => throw new System.NotImplementedException();
    public void Click(string path) => throw new System.NotImplementedException();
    public void Tap(Vector2 point) => throw new System.NotImplementedException();
    public void Drag(Vector2 from, Vector2 to, int frames = 10) => throw new System.NotImplementedException();
    public void Touch(int id, TouchPhase phase, Vector2 point) => throw new System.NotImplementedException();
    public void Wheel(float steps, Vector2 point) => throw new System.NotImplementedException();
    public void Press(Key key) => throw new System.NotImplementedException();
    public void Type(string text) => throw new System.NotImplementedException();
    public void SetNow(DateTime time, TimeZoneInfo? zone = null) => throw new System.NotImplementedException();
    public void Pause() => throw new System.NotImplementedException();
    public void Resume() => throw new System.NotImplementedException();
    public void Quit() => throw new System.NotImplementedException();
    public SceneObject? Find(string path) => throw new System.NotImplementedException();
    public IReadOnlyList<DrawItem> DrawList(Camera camera) => throw new System.NotImplementedException();
    public void SavePicture(string file) => throw new System.NotImplementedException();
    /// <summary>An error or exception whose message holds the text is no failure of the test.</summary>
    public void Expect(string text) => throw new System.NotImplementedException();
}

public sealed class HeadlessHost(HostSettings settings) : SteppedHost
{
    /// <summary>
    /// The base constructor takes no settings, so each sealed host keeps them in a field of its
    /// own.
    /// </summary>
    private readonly HostSettings _settings = settings;
}

public sealed class WindowHost(HostSettings settings) : SteppedHost
{
    private readonly HostSettings _settings = settings;
}
