using System.Collections.Generic;
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Threading;
using System.Threading.Tasks;
using Engine.Backend;
using Engine.Ui;

namespace Engine.Hosting;

/// <summary>Runs the game in a window of the desktop.</summary>
public sealed class WindowHost : SteppedHost
{
    private readonly Window _window;
    private readonly WindowDevices _devices;
    private readonly WindowDrawing _drawing;
    private readonly SoundDevice _sound = new();
    private readonly Stopwatch _sinceFrame = Stopwatch.StartNew();
    /// <summary>The desktop ends programs by signals when the user logs out; the game then leaves as by its close button.</summary>
    private readonly PosixSignalRegistration[] _signals;
    private bool _isClosed;

    public WindowHost(HostSettings settings) : base(settings)
    {
        PrepareContent(settings.ContentFolders);
        _window = new Window(GameProgram.Product, settings.Width, settings.Height, settings.SmoothEdges);
        DrawBackend = _drawing = new WindowDrawing(_window);
        SoundBackend = _sound;
        DeviceBackend = _devices = new WindowDevices(_window);
        _signals = [PosixSignalRegistration.Create(PosixSignal.SIGTERM, Leave), PosixSignalRegistration.Create(PosixSignal.SIGINT, Leave)];
        Start();
    }

    /// <summary>Also draws the frames of <see cref="SteppedHost.Step"/>, which else are drawn when their picture is asked for.</summary>
    public bool DrawsEachStep { get; set; }

    internal override bool IsWatched => IsLive || DrawsEachStep;

    protected override void Dispose(bool disposing)
    {
        if (_isClosed)
            return;
        _isClosed = true;
        try
        {
            base.Dispose(disposing);
        }
        finally
        {
            foreach (var signal in _signals)
                signal.Dispose();
            _sound.Dispose();
            _drawing.Dispose();
            _window.Dispose();
        }
    }

    /// <summary>Waits for the next frame's turn and, while the window is hidden away, for the player's return.</summary>
    private protected override double NextFrameSeconds()
    {
        IsLive = true;
        while (Input.IsMinimised && Window.IsMinimised && !GameProgram.RunInBackground && !IsQuitAsked && !_devices.IsCloseAsked)
            Rest(50);
        while (_sinceFrame.Elapsed.TotalSeconds < ShortestFrame())
            Rest(1);
        var seconds = _sinceFrame.Elapsed.TotalSeconds;
        _sinceFrame.Restart();
        return seconds;
    }

    private protected override void ShowPicture()
    {
        _devices.Poll();
        if (IsWatched)
            _window.Show();
    }

    /// <summary>
    /// While the window opens, other threads get ready what the first pictures need: fonts, the names, members and hooks of all
    /// classes that content files name, and the files.
    /// </summary>
    private static void PrepareContent(IReadOnlyList<string> folders)
    {
        Task.Run(() => ContentFiles.ReadAhead(folders));
        Task.Run(() => Font.Of(weight: 0));
        Task.Run(PreferencesModule.Practise);
        Task.Run(() => ProgramSource.Read(default));
        Task.Run(() =>
        {
            ContentTypes.ListNames();
            foreach (var type in ProgramTypes.All)
            {
                if (type.IsAssignableTo(typeof(EngineObject)))
                    AuthoredType.Of(type);
                if (type.IsAssignableTo(typeof(Component)))
                    HookTable.Of(type);
            }
        });
    }

    /// <summary>The monitor sets the pace where it can; a driver that does not wait for it is held near to it.</summary>
    private static double ShortestFrame() => Clock.TargetFrameRate > 0 ? 1.0 / Clock.TargetFrameRate : 0.9 / Window.MonitorRate;

    /// <summary>Who steps through the game from outside may wait for something else: then nobody would leave, and the signal ends the program.</summary>
    private void Leave(PosixSignalContext signal)
    {
        signal.Cancel = IsLive;
        AskToQuit();
    }

    private void Rest(int milliseconds)
    {
        Thread.Sleep(milliseconds);
        _devices.Poll();
    }
}
