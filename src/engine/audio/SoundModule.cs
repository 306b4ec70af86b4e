/*
 * Keeps the list of sounds being played and brings the audio device in line with it at the end of
 * a frame. Play only picks a variation and adds a PlayResult to the list; Run then updates the
 * music, after it the sounds, and last drops what is over. Without a device Play starts no
 * rendering, but results still run out by the clock. A SoundSystem must hand itself in through
 * Start before its groups and play lists can be found.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using Engine.Hosting;

namespace Engine.Audio;

/// <summary>Knows what sounds at this moment and keeps the device in step with it.</summary>
internal sealed class SoundModule : Module<SoundModule>
{
    /// <summary>The bus of all groups that name no other.</summary>
    public const string UsualBus = "Effects";
    private const int MostRemembered = 1000;

    private readonly List<SoundBus> _buses = [new(UsualBus)];
    private readonly List<PlayResult> _playing = [];
    private readonly List<PlayResult> _played = [];
    private ISoundBackend? _device;
    private SoundSystem? _system;

    public event Action<SceneObject>? Starting;

    public IReadOnlyList<SoundBus> Buses => _buses;
    public bool MuteAll { get; set; }
    public Music Music { get; } = new();
    public Random Random { get; private set; } = new(1);

    /// <summary>The latest sounds that were asked for, for tests.</summary>
    public IReadOnlyList<PlayResult> Played => _played;

    public override void Begin(Host host)
    {
        _device = host.SoundBackend;
        Random = new(host.Settings.Seed);
        AssetsModule.Current.AddSource(new SoundLibrary(host.Settings.ContentFolders));
    }

    public override void Run(Stage stage)
    {
        if (stage != Stage.EndOfFrame)
            return;
        if (_device != null)
        {
            _device.IsMute = PauseModule.Current.IsAway && !GameProgram.RunInBackground;
            Music.Update(_device, MuteAll, _playing.Exists(static s => s.HushesMusic));
            // The loudest first: where the same is asked for several times at one moment, only one begins.
            _playing.Sort(static (a, b) => b.Volume.CompareTo(a.Volume));
            foreach (var sound in _playing)
                sound.Update(_device);
        }
        // Must follow the updates: a sound that has ended or was stopped needs one more Update,
        // which stops its voice on the device. Dropped earlier, it could ring on.
        _playing.RemoveAll(static s => !s.IsPlaying);
    }

    public void Start(SoundSystem system)
    {
        _system = system;
        Guard.Raise(Starting, system.SceneObject);
        if (_device != null)
            PrepareShortSounds(system);
    }

    /// <summary>What answers a touch must not come late, not even the first time.</summary>
    private static void PrepareShortSounds(SoundSystem system)
    {
        const float longest = 1.5f;
        // ToList walks the scene here, on the calling thread; the worker then touches only the
        // sounds themselves.
        var sounds = system.Transform.Children.SelectMany(static group => group.SceneObject.Get<SoundGroup>()?.Variations ?? [])
            .Select(static v => v.Sound).OfType<Sound>().Distinct().ToList();
        Task.Run(() => sounds.ForEach(static sound =>
        {
            // Length may first have to build the renderer from the recipe, which takes a while, so
            // it is asked for inside the task. A sound of 1.5 seconds or more is not rendered
            // ahead.
            if (sound.Length < longest)
                sound.Render();
        }));
    }

    public SoundGroup? FindGroup(string name) => _system.Exists() ? _system.Transform.FindChild(name)?.Get<SoundGroup>() : null;

    /// <summary>Made when the first group names it.</summary>
    public SoundBus FindBus(string name)
    {
        var bus = _buses.Find(b => b.Name == name);
        if (bus == null)
            _buses.Add(bus = new(name));
        return bus;
    }

    public PlayResult? Play(string group, string? variation, float volume, float pitch, float delay, Vector3? position = null)
    {
        var found = FindGroup(group);
        var taken = found?.Take(variation);
        // With no variation named, Take has already moved the group's order on, even if the entry
        // turns out to have no sound.
        if (taken?.Sound == null)
        {
            Warn(found == null ? $"There is no sound group \"{group}\"." : $"The sound group \"{group}\" has no sound {variation}.");
            return null;
        }
        // Begun now so that the samples can be ready when the delay ends; PlayResult leaves out a
        // sound whose samples come too late.
        if (_device != null)
            taken.Sound.Render();
        var result = new PlayResult(found!, taken, volume, pitch, delay) { Position = position };
        _playing.Add(result);
        if (_played.Count == MostRemembered)
            _played.RemoveAt(0);
        _played.Add(result);
        return result;
    }

    public void PlayList(string name)
    {
        if (_system.OrNull()?.FindList(name) is { } list)
            Music.Play(name, list);
        else
            Warn($"There is no play list \"{name}\".");
    }

    public bool IsPlaying(Sound sound) => Music.IsPlaying(sound) || _playing.Exists(p => p.Sound == sound);

    private void Warn(string message) => EngineLog.Write(LogKind.Warning, message, _system, stack: false);
}
