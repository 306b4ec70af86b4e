using System.IO;
using Tavu.Consent;
using Xunit;

namespace Larkmere.Tests.Levels;

/// <summary>Base of tests that need the worlds and all services of the game, and a player who has agreed to them.</summary>
public abstract class LevelFixture : GameFixture
{
    protected LevelFixture() => LoadServices();

    /// <summary>When the game is started, in local time; none for now.</summary>
    protected virtual DateTime? StartTime => null;

    protected static WorldManager Worlds => AGame.Service<WorldManager>();
    protected static LevelManager Levels => AGame.Service<LevelManager>();

    protected static WorldDefinition World(string id) => Assets.Load<WorldDefinition>(id)!;
    /// <typeparam name="T">The controller of a window.</typeparam>
    protected static bool IsOpen<T>() => VevIvaz.WindowManager.OpenedWindows.Exists(window => window.WindowController is T);
    protected static int Owned(string currency) => AGame.Service<ICurrencyManager>().GetCurrencyPocket<int>(Assets.Load<CurrencyDefinitionInt>(currency)!)!.Value;

    /// <summary>Ends the game as a player would and starts it again with the same files.</summary>
    protected new void Restart()
    {
        base.Restart();
        LoadServices();
    }

    /// <summary>The files as they are in this moment, by their names.</summary>
    protected Dictionary<string, byte[]> ReadFiles() => AllFiles.ToDictionary(file => Path.GetRelativePath(DataFolder, file), File.ReadAllBytes);

    /// <summary>Plays on until then. Gives every state that the files were in meanwhile.</summary>
    protected List<Dictionary<string, byte[]>> WatchFiles(Func<bool> isOver)
    {
        List<Dictionary<string, byte[]>> states = [ReadFiles()];
        for (var steps = 0; !isOver(); steps++)
        {
            Assert.InRange(steps, 0, 10_000);
            Host.Step();
            var files = ReadFiles();
            if (files.Count != states[^1].Count || files.Any(file => !file.Value.AsSpan().SequenceEqual(states[^1].GetValueOrDefault(file.Key))))
                states.Add(files);
        }
        return states;
    }

    /// <summary>Starts the game again after it was killed in the moment of these files.</summary>
    protected void RestartFrom(Dictionary<string, byte[]> files)
    {
        base.Restart();
        foreach (var file in AllFiles)
            File.Delete(file);
        foreach (var (name, bytes) in files)
            File.WriteAllBytes(Path.Combine(DataFolder, name), bytes);
        LoadServices();
    }

    private string[] AllFiles => Directory.GetFiles(DataFolder, "*", SearchOption.AllDirectories);

    private void LoadServices()
    {
        if (StartTime is { } time)
            Host.SetNow(time, TimeZoneInfo.Utc);
        ConsentManager.PPToSConsentReceived = ConsentManager.PersonalizedAdsConsentDisplayed = true;
        SceneManager.Load("Services");
        Host.Step(3);
    }
}
