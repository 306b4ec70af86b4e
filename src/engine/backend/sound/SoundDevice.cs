using System;
using System.IO;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Threading;
using System.Threading.Tasks;
using Engine.Hosting;
using Raylib_cs;
using Sound = Engine.Audio.Sound;

namespace Engine.Backend;

/// <summary>
/// Plays through the sound device of the computer. It is opened beside the start of the game; without one all stays silent.
/// Effects are mixed when the device asks for them, so that they answer at once. Music is mixed ahead: it would crackle
/// whenever the program stops for a moment, as it does while it tidies its memory.
/// </summary>
internal sealed class SoundDevice : ISoundBackend, IDisposable
{
    /// <summary>Samples of music that are mixed at once; two such blocks wait to be heard.</summary>
    private const int Block = 4096;

    /// <summary>The library plays a stream in the middle on both sides, each softer by so much.</summary>
    private const float MiddleVolume = 0.6875f;

    /// <summary>What the device's thread asks for samples; there is one device per process.</summary>
    private static Mixer? _sounding;

    private readonly Mixer _effects = new();
    private readonly Mixer _music = new();
    private readonly Task _opening;
    private AudioStream _effectsStream;
    private AudioStream _musicStream;
    private Thread? _server;
    private volatile bool _isClosing;

    public SoundDevice() => _opening = Task.Run(Open);

    public bool IsMute { set => _effects.IsMute = _music.IsMute = value; }

    public int Play(short[] samples, float volume, float pitch)
    {
        if (IsSilent)
            return 0;
        var voice = _effects.Play(samples, volume, pitch);
        if (_opening.IsCompleted)
            Raylib.ResumeAudioStream(_effectsStream);
        return voice;
    }

    public int PlayMusic(short[] samples, float volume) => IsSilent ? 0 : _music.Play(samples, volume, 1);

    public void Stop(int voice, float fadeSeconds)
    {
        _effects.Stop(voice, fadeSeconds);
        _music.Stop(voice, fadeSeconds);
    }

    public void SetVolume(int voice, float volume, float fadeSeconds)
    {
        _effects.SetVolume(voice, volume, fadeSeconds);
        _music.SetVolume(voice, volume, fadeSeconds);
    }

    public void Dispose()
    {
        _opening.Wait();
        if (_sounding != null)
            FadeOut();
        _isClosing = true;
        _server?.Join();
        _sounding = null;
        if (!Raylib.IsAudioDeviceReady())
            return;
        Raylib.UnloadAudioStream(_effectsStream);
        Raylib.UnloadAudioStream(_musicStream);
        Raylib.CloseAudioDevice();
    }

    /// <summary>Music that breaks off ends with a pop.</summary>
    private static void FadeOut()
    {
        const int steps = 15;
        for (var left = steps; left-- > 0; Thread.Sleep(8))
            Raylib.SetMasterVolume((float)left / steps);
    }

    /// <summary>Nobody would ever take the samples from the mixers.</summary>
    private bool IsSilent => _opening.IsCompleted && _sounding == null;

    private unsafe void Open()
    {
        if (MayHaveOutput())
            Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            EngineLog.Write(LogKind.Log, "No sound device was found: the game is silent.", stack: false);
            return;
        }
        _sounding = _effects;
        Raylib.SetAudioStreamBufferSizeDefault(Block);
        _effectsStream = LoadStream();
        _musicStream = LoadStream();
        Raylib.SetAudioStreamCallback(_effectsStream, &Fill);
        Raylib.PlayAudioStream(_effectsStream);
        Raylib.PlayAudioStream(_musicStream);
        _server = new Thread(Serve) { Name = "Music", IsBackground = true, Priority = ThreadPriority.AboveNormal };
        _server.Start();
    }

    private static AudioStream LoadStream()
    {
        var stream = Raylib.LoadAudioStream(Sound.Rate, 32, 1);
        Raylib.SetAudioStreamVolume(stream, 1 / MiddleVolume);
        return stream;
    }

    /// <summary>Without card and sound server the system's library would fill the console with complaints.</summary>
    private static bool MayHaveOutput() => !OperatingSystem.IsLinux()
        || Directory.Exists("/dev/snd")
        || Environment.GetEnvironmentVariable("PULSE_SERVER") != null
        || Directory.Exists(Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/run", "pulse"));

    private unsafe void Serve()
    {
        const int rest = 10;
        var block = new float[Block];
        for (; !_isClosing; Thread.Sleep(rest))
        {
            while (Raylib.IsAudioStreamProcessed(_musicStream))
            {
                _music.Mix(block);
                fixed (float* samples = block)
                    Raylib.UpdateAudioStream(_musicStream, samples, Block);
            }
            // While it asks us for effects, the device's thread has to wait whenever the program stops, and the music with it.
            if (_effects.IsIdle)
                Raylib.PauseAudioStream(_effectsStream);
            else
                Raylib.ResumeAudioStream(_effectsStream);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void Fill(void* samples, uint count)
    {
        var into = new Span<float>(samples, (int)count);
        if (_sounding is { } mixer)
            mixer.Mix(into);
        else
            into.Clear();
    }
}
