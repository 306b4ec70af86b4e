using System;
using System.IO;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Threading.Tasks;
using Engine.Hosting;
using Raylib_cs;
using Sound = Engine.Audio.Sound;

namespace Engine.Backend;

/// <summary>Plays through the sound device of the computer. It is opened beside the start of the game; without one all stays silent.</summary>
internal sealed class SoundDevice : ISoundBackend, IDisposable
{
    /// <summary>What the device's thread asks for samples; there is one device per process.</summary>
    private static Mixer? _sounding;

    private readonly Mixer _mixer = new();
    private readonly Task _opening;
    private AudioStream _stream;

    public SoundDevice() => _opening = Task.Run(Open);

    public bool IsMute { set => _mixer.IsMute = value; }

    public int Play(short[] samples, float volume, float pitch) => IsSilent ? 0 : _mixer.Play(samples, volume, pitch);
    public void Stop(int voice, float fadeSeconds) => _mixer.Stop(voice, fadeSeconds);
    public void SetVolume(int voice, float volume, float fadeSeconds) => _mixer.SetVolume(voice, volume, fadeSeconds);

    public void Dispose()
    {
        _opening.Wait();
        _sounding = null;
        if (!Raylib.IsAudioDeviceReady())
            return;
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
    }

    /// <summary>Nobody would ever take the samples from the mixer.</summary>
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
        _sounding = _mixer;
        _stream = Raylib.LoadAudioStream(Sound.Rate, 32, 1);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.PlayAudioStream(_stream);
    }

    /// <summary>Without card and sound server the system's library would fill the console with complaints.</summary>
    private static bool MayHaveOutput() => !OperatingSystem.IsLinux()
        || Directory.Exists("/dev/snd")
        || Environment.GetEnvironmentVariable("PULSE_SERVER") != null
        || Directory.Exists(Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/run", "pulse"));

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
