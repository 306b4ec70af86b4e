using System.IO;
using System.Runtime.CompilerServices;
using Engine.Hosting;

namespace Larkmere.Tests.Pictures;

/// <summary>
/// Base of scenes that are judged by eye: they run in a window, with the game's content and the scenes of
/// `Pictures.Tests`, and save what they show under artifacts/pictures.
/// </summary>
public abstract class PictureFixture
{
    private static readonly string Here = Folder();

    /// <summary>Plays a scene in a window of a given size.</summary>
    protected static void Play(string scene, int width, int height, Action<WindowHost> play)
    {
        var data = Directory.CreateTempSubdirectory("pictures-").FullName;
        try
        {
            using var host = new WindowHost(new HostSettings(scene, [GameContent.Folder, Path.Combine(Here, "../../Pictures.Tests/content")], data, width, height, SmoothEdges: true));
            host.Step(2);
            if (scene == "Start")
                StartedGameFixture.SkipFirstMatch(host);
            play(host);
        }
        finally
        {
            Directory.Delete(data, true);
        }
    }

    /// <summary>Saves the picture of the last frame.</summary>
    protected static void Save(WindowHost host, string name) => host.SavePicture(Path.Combine(Here, "../../../artifacts/pictures", name + ".png"));

    private static string Folder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
