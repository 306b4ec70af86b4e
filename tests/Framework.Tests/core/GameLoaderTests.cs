/*
 * Runs GameLoader in a headless host on content that the tests write into a temporary folder. The
 * constructor writes the scenes; Load writes the list of scenes to load, then starts a host in the
 * scene Start and collects the progress it reports. It returns that progress together with the
 * names of the scenes left loaded. Dispose deletes the folder, after Load has already closed its
 * host.
 */
using System.IO;
using Xunit;

namespace Larkmere.Tests.Core;

/// <summary>Loads small scenes written for the test.</summary>
public class GameLoaderTests : IDisposable
{
    public sealed class SlowStart : Component, IHasLoadingCoroutine
    {
        private float _progress;

        public IEnumerator LoadingCoroutine()
        {
            // Rises in quarters and yields four times before it reaches 1, so the loading bar has
            // values in between to show.
            for (; _progress < 1; _progress += 0.25f)
                yield return null;
        }

        public float GetLoadingProgress() => _progress;
    }

    private readonly string _content = Directory.CreateTempSubdirectory("larkmere-content-").FullName;

    private sealed class Game(string content) : HostFixture("Start", content)
    {
        public Engine.Hosting.HeadlessHost Running => Host;
    }

    public GameLoaderTests()
    {
        Write("scenes/Start.xml", """<scene><object name="Loader"><GameLoader _SceneLoadListObject="List"/></object></scene>""");
        Write("scenes/Plain.xml", """<scene><object name="Plain"/></scene>""");
        Write("scenes/Slow.xml", """<scene><object name="One"><SlowStart/></object><object name="Two"/></scene>""");
    }

    [Fact]
    public void Scenes_load_in_order_and_share_the_bar_by_their_weights()
    {
        // The expected shares fit weights of 1, 2 and 1: Plain ends at 0.25, Slow at 0.75, and the
        // entry without a name fills the rest. The disabled entry takes no share and its missing
        // scene raises no error.
        var shown = Load("""
            { "_SceneName": "Plain" },
            { "_SceneName": "Slow", "_LoadPercentageWeight": 2, "_RunLoadingCoroutines": true },
            { "_SceneName": "Missing", "_Disabled": true },
            { "_SceneName": "" }
            """, out var scenes);

        Assert.Equal(["Plain", "Slow"], scenes);
        // Equal to its sorted self, so the bar never moves back.
        Assert.Equal(shown.Order(), shown);
        Assert.Contains(0.25f, shown);
        Assert.Contains(shown, share => share is > 0.5f and < 0.75f);
        Assert.Contains(0.75f, shown);
        Assert.Equal(1, shown[^1]);
    }

    [Fact]
    public void A_scene_may_leave_before_the_next_one_comes()
    {
        Load("""
            { "_SceneName": "Plain", "_UnloadAfterActivation": true, "_WaitForUnloadToComplete": true },
            { "_SceneName": "Slow" }
            """, out var scenes);

        Assert.Equal(["Slow"], scenes);
    }

    [Fact]
    public void A_scene_that_does_not_exist_ends_the_loading()
    {
        var shown = Load("""{ "_SceneName": "Missing" }, { "_SceneName": "Plain" }""", out var scenes, "Missing");

        // Start is still there because loading ended before it could be replaced, and Plain,
        // listed after the missing scene, was not loaded.
        Assert.Equal(["Start"], scenes);
        Assert.DoesNotContain(1, shown);
    }

    public void Dispose()
    {
        Directory.Delete(_content, true);
        GC.SuppressFinalize(this);
    }

    private List<float> Load(string setups, out List<string> scenes, string expectedError = "")
    {
        // The list has to be on disk before the host starts and the loader looks for it.
        Write("assets/list.json", $$"""{ "List": { "$type": "SceneLoadList", "_ScenesToLoad": [ {{setups}} ] } }""");
        using var game = new Game(_content);
        if (expectedError != "")
            game.Running.Expect(expectedError);
        var shown = new List<float>();
        game.Running.StepUntil(() => SceneManager.FindFirst<GameLoader>() != null);
        SceneManager.FindFirst<GameLoader>()!.SignalOnProgressChanged.AddListener(shown.Add);
        // Start leaves when loading succeeds. After an error it stays, so waiting for that would
        // not end, and a fixed 60 frames are run instead.
        if (expectedError == "")
            game.Running.StepUntil(() => SceneManager.Find("Start") == null);
        else
            game.Running.Step(60);
        scenes = [.. SceneManager.Loaded.Select(scene => scene.Name)];
        return shown;
    }

    private void Write(string path, string text)
    {
        var file = Path.Combine(_content, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}
