using System;
using System.Globalization;
using System.IO;
using System.Linq;
using Engine;
using Engine.Hosting;
using Engine.Ui;
using Levels;
using Map.World;
using Tavu.Consent;
using Tavu.Core;
using Tavu.Debugging.Cheats;
using Tavu.TurnBasedGame.AI;
using Tavu.TurnBasedGame.Flow;
using Tavu.TurnBasedGame.Map;
using Tavu.TurnBasedGame.Map.Controls;
using Tavu.View;
using Tavu.View.Screen;
using Tutorials;
using UI.LevelUI;
using UI.Menu;

namespace Larkmere.App;

/// <summary>
/// For developers: <c>match</c> opens a match on a new map, with saves of its own. Any of these may follow: <c>seed=5 size=30x20
/// observer=2</c> (-1 sees everything), <c>scale=14</c> (half the height that is seen), <c>at=12,7</c> (a cell), <c>brains</c> (who plays for whom, and after
/// <c>autoplay</c> a switch that lets a rival's brain play the player's turns), <c>freeze</c> (Escape stops the time, and lets it go on), and
/// <c>picture=match.png seconds=3</c>, which saves what is seen after that time and ends. All this begins when the player can move,
/// with <c>opening</c> when the screen opens. With <c>autoplay</c> a computer can play for the player. <c>window=1280x720 language=German</c> set the stage; with <c>steps</c> the match is
/// played by lines of the standard input, as <see cref="MatchSteps"/> tells. With <c>isles</c> they begin on the first screen, where
/// the levels before <c>won=4</c> are won, with <c>first</c> in the first match of a new player, and with <c>saves=FOLDER</c> as a player
/// whose saves are copied from there.
/// <c>replay FILE</c> opens the match of a bug report instead, and steps through what was done in its turn; with <c>alone</c> it does so by itself.
/// </summary>
internal static class MatchView
{
    private const int HumanNumber = 1;

    /// <param name="report">The file of a bug report whose match is opened.</param>
    public static int Open(string content, string[] wishes, string? report = null)
    {
        var data = Directory.CreateTempSubdirectory().FullName;
        if (Find(wishes, "saves") is { } saves)
            CopyFolder(saves, data);
        var window = (Find(wishes, "window") ?? "1600x900").Split('x');
        int result;
        using (var host = new WindowHost(new HostSettings("Start", [content], data, (int)Number(window[0]), (int)Number(window[1]))))
            result = Open(host, wishes, report);
        Directory.Delete(data, true);
        return result;
    }

    private static int Open(WindowHost host, string[] wishes, string? report)
    {
        // Before the loader asks new players for their consent, and sends them into their first match.
        Await(host, () => AGame.HasInstance);
        var isFirst = wishes.Contains("first");
        SaveData.PlayerProfileData.InitialLevelTutorialFinished = !isFirst;
        ConsentManager.PPToSConsentReceived = ConsentManager.PersonalizedAdsConsentDisplayed = true;
        if (Find(wishes, "language") is { } language)
            Localization.Language = Localization.Languages.First(name => name.StartsWith(language, StringComparison.Ordinal));
        if (Find(wishes, "won") is { } won)
        {
            Await(host, () => AGame.HasInstance && AGame.IsServiceRegistered<WorldManager>());
            AGame.Service<WorldManager>().CurrentWorld.WorldData.LevelsCompleted = (int)Number(won);
        }
        Await(host, () => isFirst ? SceneManager.FindFirst<HexInitialTutMatchController>() != null : VevIvaz.ScreenManager?.ActiveSceneController is PlayViewController isles
            && (isles.HasFocus || VevIvaz.WindowManager.OpenedWindows.Count > 0));
        if (isFirst || wishes.Contains("isles"))
        {
            MatchSteps.Play(host, Console.In);
            return 0;
        }
        if (report == null)
        {
            MakeMatch(host, wishes);
        }
        else if (!TryOpenReport(report))
        {
            Console.Error.WriteLine($"'{report}' holds no match that this version of the game can open.");
            // That is the report's mistake, and has been told.
            host.Expect("");
            return 1;
        }
        Await(host, () => VevIvaz.ScreenManager.ActiveSceneController is LevelScreenController { HasFocus: true });
        if (!wishes.Contains("opening"))
        {
            Await(host, () => SceneManager.FindFirst<AGameStateController>()?.GameState is WaitingForInputState);
            Look(wishes);
            if (wishes.Contains("alone"))
                PlayRecordedTurn(host);
        }
        if (wishes.Contains("steps"))
        {
            MatchSteps.Play(host, Console.In);
        }
        else if (Find(wishes, "picture") is { } picture)
        {
            host.StepSeconds(Number(Find(wishes, "seconds") ?? "3"));
            host.SavePicture(picture);
        }
        else
        {
            host.LetGoOfMouse();
            host.Run();
        }
        return 0;
    }

    private static void MakeMatch(SteppedHost host, string[] wishes)
    {
        VevIvaz.ScreenManager.ChangeScreen(ScreenIDs.CUSTOM_MAP_SCREEN);
        Await(host, () => VevIvaz.ScreenManager.ActiveSceneController is CustomMapMenuScreenController { HasFocus: true });
        if (Find(wishes, "size") is { } size)
        {
            Write(host, "Width", size.Split('x')[0]);
            Write(host, "Height", size.Split('x')[1]);
        }
        if (Find(wishes, "seed") is { } seed)
            Write(host, "Seed", seed);
        host.Click(wishes.Contains("autoplay") ? "NewAIGame" : "NewGame");
    }

    private static bool TryOpenReport(string report)
    {
        if (!BugReportUtils.ImportCustomMap(report))
            return false;
        var match = new SinglePlayerMapData($"{BugReportUtils.CustomMapsFolder}/{Path.GetFileNameWithoutExtension(report)}");
        if (match.MapDS == null)
            return false;
        CustomMapMenuScreenController.StartClassicGame(match);
        return true;
    }

    private static void Look(string[] wishes)
    {
        var world = SceneManager.FindFirst<GameWorld>()!;
        if (Find(wishes, "observer") is { } observer)
            world.SetObserver((int)Number(observer));
        var camera = AGame.Service<CameraController>();
        if (Find(wishes, "at")?.Split(',') is [var x, var y])
            camera.LookAtPosition = world.Cells.First(cell => cell.OffsetCoord.x == (int)Number(x) && cell.OffsetCoord.y == (int)Number(y)).Transform.Position;
        else if (world.TryGetAnyPlayerCity(Math.Max(1, world.Observer), out HexCity? city))
            camera.LookAtPosition = city.BaseCell!.Transform.Position;
        if (Find(wishes, "scale") is { } scale)
            camera.CameraScale = Number(scale);
        if (wishes.Contains("brains"))
            ShowBrains(world);
        if (wishes.Contains("freeze"))
            EngineObject.Copy(Assets.Load<PauseManager>("match/Frozen")!, SceneManager.FindFirst<LevelUIController>()!.Transform);
    }

    private static void ShowBrains(GameWorld world)
    {
        var display = SceneManager.FindFirst<CheatBrainsIdsDisplay>()!;
        display.SetEntries([.. world.Players.Select(player => $"{player.PlayerNumber}  {player.BaseData.Brain?.AssetName}")]);
        display.ToggleActivity();
        var helper = SceneManager.FindFirst<ToggleObserverButton>()!;
        var human = GetBrain(HumanNumber) as HumanWithAutoplayBrain;
        helper.SceneObject.SetActive(human != null);
        if (human == null)
            return;
        human.SlavePlayerBrain = world.Players.Select(player => player.BaseData.Brain).LastOrDefault(brain => brain is { IsLocalPlayer: false });
        helper.Observe(human.OAutoplay);
    }

    /// <summary>What the player did until he wrote the report. Then the turn is the tester's.</summary>
    private static void PlayRecordedTurn(SteppedHost host)
    {
        var match = SceneManager.FindFirst<AGameStateController>()!;
        var data = (SinglePlayerMapData)match.World.MapData;
        if (!BugReportUtils.TryLoadEventsForMap($"{data.MapDS!.SaveID}.{MatchStores.MapExtension}", out var actions, data.DataAssetDictionary) || actions == null)
            return;
        EngineObject.Destroy(SceneManager.FindFirst<ReplayUIController>()?.SceneObject);
        var human = GetBrain(HumanNumber);
        human.Stop();
        var replay = DataAsset.Make<ActionReplayBrain>("Replay");
        replay.ActionContainer = new RecordedActions(actions.Where(action => action is ISerializedPlayerEvent { SourcePlayerNumber: HumanNumber }));
        replay.Play(match, HumanNumber, null);
        Await(host, () => replay.WaitingForAction || !replay.IsPlaying);
        if (!replay.IsPlaying)
            return;
        replay.Stop();
        human.Play(match, HumanNumber, null);
    }

    private static PlayerBrain GetBrain(int playerNumber) =>
        AGame.Service<AGameController>().IntelligenceController is AIntelligenceController brains && brains.TryGetBrainForPlayer(playerNumber, out var brain)
            ? brain : throw new InvalidOperationException($"Player {playerNumber} has no brain");

    private static void Write(SteppedHost host, string input, string text)
    {
        host.Click(input + "/Number");
        host.Type(text);
        host.Press(Key.Enter);
    }

    private static void Await(SteppedHost host, Func<bool> test)
    {
        if (!host.StepUntil(test))
            throw new InvalidOperationException("The match has not begun");
    }

    private static void CopyFolder(string from, string to)
    {
        foreach (var file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.WriteAllBytes(copy, File.ReadAllBytes(file));
        }
    }

    private static string? Find(string[] wishes, string name) => wishes.FirstOrDefault(wish => wish.StartsWith(name + "=", StringComparison.Ordinal))?[(name.Length + 1)..];
    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
