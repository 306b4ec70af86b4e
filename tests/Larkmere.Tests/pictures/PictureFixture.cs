using System.IO;
using System.Runtime.CompilerServices;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Tests;

namespace Larkmere.Tests.Pictures;

/// <summary>
/// Base of scenes that are judged by eye: they run in a window, with the game's content and the scenes beside this
/// file, and save what they show under artifacts/pictures.
/// </summary>
public abstract class PictureFixture
{
    private static readonly string Here = Folder();

    /// <summary>Plays a scene in a window of a given size. Only what is saved is drawn, unless the scene needs its earlier pictures.</summary>
    protected static void Play(string scene, int width, int height, Action<WindowHost> play, bool drawsAlways = false)
    {
        var data = Directory.CreateTempSubdirectory("pictures-").FullName;
        try
        {
            using var host = new WindowHost(new HostSettings(scene, [GameContent.Folder, Path.Combine(Here, "content")], data, width, height, SmoothEdges: true));
            host.Step(2);
            if (!drawsAlways) SetCameras(false);
            play(host);
        }
        finally
        {
            Directory.Delete(data, true);
        }
    }

    /// <summary>Plays one frame more and saves its picture. All others go undrawn, which saves most of the time.</summary>
    protected static void Save(WindowHost host, string name)
    {
        SetCameras(true);
        host.Step();
        Keep(host, name);
        SetCameras(false);
    }

    /// <summary>Saves the picture of the last frame.</summary>
    protected static void Keep(WindowHost host, string name) => host.SavePicture(Path.Combine(Here, "../../../artifacts/pictures", name + ".png"));

    private static void SetCameras(bool on)
    {
        var cameras = new List<Camera>();
        SceneManager.FindAll(cameras);
        foreach (var camera in cameras) camera.IsEnabled = on;
    }

    private static string Folder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
