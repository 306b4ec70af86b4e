using System;
using System.Collections.Generic;
using System.Diagnostics;

namespace Engine.Hosting;

/// <summary>
/// How a host starts: the scene it opens with (none when empty), where content and the player's files lie,
/// the size of the picture, the seed of shared random numbers and the length of a stepped frame. Edges are smoothed
/// where a graphics card is there to do it, unless said otherwise.
/// </summary>
public record HostSettings(string FirstScene, IReadOnlyList<string> ContentFolders, string DataFolder,
    int Width = 1600, int Height = 900, int Seed = 1, float FrameSeconds = 1 / 60f, bool? SmoothEdges = null);

/// <summary>Runs the frames of the game; one at a time per process.</summary>
public abstract class Host : IDisposable
{
    private static Host? _current;
    private static readonly Stage[] _stages = Enum.GetValues<Stage>();

    private readonly TimeSpan[] _costs = new TimeSpan[_stages.Length];
    /// <summary>Those that have begun.</summary>
    private readonly List<Module> _modules = [];
    private bool _inFrame;
    private volatile bool _quitAsked;

    private protected Host(HostSettings settings)
    {
        if (_current != null)
            throw new InvalidOperationException("Another host is still running: there is one at a time.");
        Settings = settings;
        _current = this;
        StaticHooks.FindEarly();
    }

    public static Host Current => _current ?? throw new InvalidOperationException("No host is running.");

    /// <summary>Raised at every start, so that generic classes can put their static fields back.</summary>
    public static event Action? Resetting;

    public HostSettings Settings { get; }

    /// <summary>The step of the frame under way; between two frames still the last.</summary>
    public Stage Stage { get; private set; } = Stage.Destroy;

    /// <summary>True in the last frame and after it.</summary>
    public bool IsQuitting { get; private set; }

    /// <summary>True once the last frame is over and all scenes are gone.</summary>
    public bool HasQuit { get; private set; }

    /// <summary>Somebody plays in real time, as in a window; otherwise tests or scripts step the frames.</summary>
    internal bool IsLive { get; private protected set; }

    /// <summary>Every frame must be drawn, since somebody sees or measures it.</summary>
    internal virtual bool IsWatched => true;

    /// <summary>What the devices say in this frame; read at the start of the input stage.</summary>
    internal InputState Input { get; } = new();

    /// <summary>Absent without a window. A host sets them before <see cref="Start"/>.</summary>
    internal IDrawBackend? DrawBackend { get; private protected set; }
    internal ISoundBackend? SoundBackend { get; private protected set; }
    internal IDeviceBackend? DeviceBackend { get; private protected set; }

    /// <summary>How long the stage took when it last ran.</summary>
    public TimeSpan CostOf(Stage stage) => _costs[(int)stage];

    /// <summary>Runs frames until the game quits.</summary>
    public void Run()
    {
        while (!HasQuit)
            RunFrame(NextFrameSeconds());
    }

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing)
    {
        if (_current != this)
            return;
        while (_modules.Count > 0 && !HasQuit)
        {
            AskToQuit();
            RunFrame(Settings.FrameSeconds);
        }
        EndModules();
    }

    /// <summary>Called by each host at the end of its constructor, when its backends stand.</summary>
    private protected void Start()
    {
        try
        {
            GlobalRandom.Seed = Settings.Seed;
            Input.Width = Settings.Width;
            Input.Height = Settings.Height;
            foreach (var module in ModuleList.Create())
            {
                module.Begin(this);
                _modules.Add(module);
            }
            Guard.Raise(Resetting);
            StaticHooks.RunResets();
            StaticHooks.RunStartUps();
            SceneModule.Current.LoadFirst();
        }
        catch
        {
            EndModules();
            throw;
        }
    }

    /// <summary>Some frame to come will be the last.</summary>
    private protected bool IsQuitAsked => _quitAsked;

    /// <summary>The game ends with one more whole frame.</summary>
    internal void AskToQuit() => _quitAsked = true;

    /// <summary>How much time the next frame of <see cref="Run"/> stands for, after waiting for its turn.</summary>
    private protected virtual double NextFrameSeconds() => Settings.FrameSeconds;

    /// <summary>Called after the last stage; a window shows its picture here.</summary>
    private protected virtual void ShowPicture() { }

    private protected void RunFrame(double seconds)
    {
        if (HasQuit)
            return;
        if (_inFrame)
            throw new InvalidOperationException("A frame cannot be stepped from inside another.");
        _inFrame = true;
        try
        {
            IsQuitting = _quitAsked;
            ClockModule.Current.NextFrameSeconds = seconds;
            foreach (var stage in _stages)
                RunStage(stage);
            ShowPicture();
            if (IsQuitting)
                Leave();
        }
        finally
        {
            _inFrame = false;
        }
    }

    private void RunStage(Stage stage)
    {
        var start = Stopwatch.GetTimestamp();
        Stage = stage;
        foreach (var module in _modules)
        {
            try
            {
                module.Run(stage);
            }
            catch (Exception error)
            {
                EngineLog.Exception(error, module);
            }
        }
        _costs[(int)stage] = Stopwatch.GetElapsedTime(start);
    }

    private void Leave()
    {
        ObjectsModule.Current.TellQuitting();
        SceneModule.Current.UnloadAll();
        HasQuit = true;
    }

    private void EndModules()
    {
        for (var i = _modules.Count - 1; i >= 0; i--)
            _modules[i].End();
        _modules.Clear();
        _current = null;
    }
}
