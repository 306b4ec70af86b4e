/*
 * Opens a match for a developer, then hands it to text steps, a picture or the player. The public
 * Open makes a temporary folder for the saves and a window; the private one drives the game past
 * its start, into a new or a reported match, and on to the moment when the player can move. Much
 * of this goes through the game's own screens, so Await steps the host until the next state is
 * reached, and throws if it does not come. The wishes are read along the way, and the result
 * becomes the exit code of the program.
 */
using System;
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
using Tavu.Saving;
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
/// For developers: opens a match on a new map, with saves of its own, or the match of a bug report. <see cref="MatchWishes"/> lists
/// what can be asked for.
/// </summary>
internal static class MatchView
{
    /// <summary>
    /// The brain that is stopped, the recorded actions that are chosen and the replay that is
    /// played must all mean the same player, so they share this number.
    /// </summary>
    private const int HumanNumber = 1;
    /// <summary>Seconds in which a recorded turn has been shown.</summary>
    private const float LongestTurn = 120;

    /// <param name="report">The file of a bug report whose match is opened.</param>
    public static int Open(string content, MatchWishes wishes, string? report = null)
    {
        var data = Directory.CreateTempSubdirectory().FullName;
        // The copy is made before the host exists, so that the game finds these saves when it
        // starts.
        if (wishes.Find("saves") is { } saves)
            StandardPaths.CopySaves(saves, data);
        var (width, height) = wishes.FindPair("window") ?? (1600, 900);
        int result;
        using (var host = new WindowHost(new HostSettings("Start", [content], data, width, height)))
            result = Open(host, wishes, report);
        // Only after the block above has closed the host, which uses this folder as its data
        // folder.
        Directory.Delete(data, true);
        return result;
    }

    private static int Open(WindowHost host, MatchWishes wishes, string? report)
    {
        StartGame(host, wishes);
        // Both wishes stop before a match is made, so a report, "picture" and the wishes for the
        // camera have no effect with them.
        if (wishes.Has("first") || wishes.Has("isles"))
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
        // Making or opening a match only sets the change of screen going; the level is there when
        // its screen has the focus.
        Await(host, () => VevIvaz.ScreenManager.ActiveSceneController is LevelScreenController { HasFocus: true });
        // With "opening" this whole block is passed over, so "at", "scale", "observer", "brains",
        // "freeze" and "alone" do nothing then.
        if (!wishes.Has("opening"))
        {
            Await(host, () => SceneManager.FindFirst<AGameStateController>()?.GameState is WaitingForInputState);
            Look(wishes);
            if (wishes.Has("alone"))
                PlayRecordedTurn(host);
        }
        Show(host, wishes);
        return 0;
    }

    /// <summary>Up to the isles, or to the first match.</summary>
    private static void StartGame(SteppedHost host, MatchWishes wishes)
    {
        // Before the loader asks new players for their consent, and sends them into their first match.
        Await(host, () => AGame.HasInstance);
        var isFirst = wishes.Has("first");
        SaveData.PlayerProfileData.InitialLevelTutorialFinished = !isFirst;
        ConsentManager.PPToSConsentReceived = ConsentManager.PersonalizedAdsConsentDisplayed = true;
        // The start of a name is enough, with its case: "Ger" finds "German". First throws if no
        // language begins so.
        if (wishes.Find("language") is { } language)
            Localization.Language = Localization.Languages.First(name => name.StartsWith(language, StringComparison.Ordinal));
        if (wishes.FindNumber("won") is { } won)
        {
            // The count of won levels belongs to a service that may be registered later than the
            // game itself, so it is waited for separately.
            Await(host, () => AGame.HasInstance && AGame.IsServiceRegistered<WorldManager>());
            AGame.Service<WorldManager>().CurrentWorld.WorldData.LevelsCompleted = (int)won;
        }
        // A window that opens over the isles can keep the focus from them, so an open window
        // counts as arrival too. Without that the wait would run out.
        Await(host, () => isFirst
            ? SceneManager.FindFirst<HexInitialTutMatchController>() != null
            : VevIvaz.ScreenManager?.ActiveSceneController is PlayViewController isles && (isles.HasFocus || VevIvaz.WindowManager.OpenedWindows.Count > 0));
    }

    private static void Show(WindowHost host, MatchWishes wishes)
    {
        // "steps" goes before "picture" if both are given, and "seconds" counts only with a
        // picture. With neither, the window runs for the player.
        if (wishes.Has("steps"))
        {
            MatchSteps.Play(host, Console.In);
        }
        else if (wishes.Find("picture") is { } picture)
        {
            host.StepSeconds(wishes.FindNumber("seconds") ?? 3);
            host.SavePicture(picture);
        }
        else
        {
            host.LetGoOfMouse();
            host.Run();
        }
    }

    /// <summary>
    /// Fills in the screen for custom maps as a player would. Fields for which there is no wish are
    /// not touched, and the seed is passed on as text.
    /// </summary>
    private static void MakeMatch(SteppedHost host, MatchWishes wishes)
    {
        VevIvaz.ScreenManager.ChangeScreen(ScreenIDs.CUSTOM_MAP_SCREEN);
        Await(host, () => VevIvaz.ScreenManager.ActiveSceneController is CustomMapMenuScreenController { HasFocus: true });
        if (wishes.FindPair("size") is { } size)
        {
            Write(host, "Width", $"{size.X}");
            Write(host, "Height", $"{size.Y}");
        }
        if (wishes.Find("seed") is { } seed)
            Write(host, "Seed", seed);
        host.Click(wishes.Has("autoplay") ? "NewAIGame" : "NewGame");
    }

    private static bool TryOpenReport(string report)
    {
        if (!BugReportUtils.ImportCustomMap(report))
            return false;
        // The import must come first, since the map is then looked up by the report's file name:
        // "old/crash.txt" is sought as "crash" in the folder of custom maps.
        var match = new SinglePlayerMapData($"{BugReportUtils.CustomMapsFolder}/{Path.GetFileNameWithoutExtension(report)}");
        if (match.MapDS == null)
            return false;
        CustomMapMenuScreenController.StartClassicGame(match);
        return true;
    }

    private static void Look(MatchWishes wishes)
    {
        var world = SceneManager.FindFirst<GameWorld>()!;
        // Before the camera is placed, because the city it turns to depends on the observer.
        if (wishes.FindNumber("observer") is { } observer)
            world.SetObserver((int)observer);
        var camera = AGame.Service<CameraController>();
        if (wishes.FindPair("at") is { } place)
            camera.LookAtPosition = world.Cells.First(cell => (cell.OffsetCoord.x, cell.OffsetCoord.y) == place).Transform.Position;
        else if (world.TryGetAnyPlayerCity(Math.Max(1, world.Observer), out HexCity? city))
            camera.LookAtPosition = city.BaseCell!.Transform.Position;
        if (wishes.FindNumber("scale") is { } scale)
            camera.CameraScale = scale;
        if (wishes.Has("brains"))
            ShowBrains(world);
        if (wishes.Has("freeze"))
            EngineObject.Copy(Assets.Load<PauseManager>("match/Frozen")!, SceneManager.FindFirst<LevelUIController>()!.Transform);
    }

    private static void ShowBrains(GameWorld world)
    {
        var display = SceneManager.FindFirst<CheatBrainsIdsDisplay>()!;
        display.SetEntries([.. world.Players.Select(player => $"{player.PlayerNumber}  {player.BaseData.Brain?.AssetName}")]);
        display.ToggleActivity();
        var helper = SceneManager.FindFirst<ToggleObserverButton>()!;
        // Null unless this player's brain is the kind with autoplay; the button for the switch is
        // then hidden and the rest left out.
        var human = GetBrain(HumanNumber) as HumanWithAutoplayBrain;
        helper.SceneObject.SetActive(human != null);
        if (human == null)
            return;
        // The last brain that is not a local player becomes the one that can play for the human.
        human.SlavePlayerBrain = world.Players.Select(player => player.BaseData.Brain).LastOrDefault(brain => brain is { IsLocalPlayer: false });
        helper.Observe(human.OAutoplay);
    }

    /// <summary>What the player did until he wrote the report. Then the turn is the tester's.</summary>
    private static void PlayRecordedTurn(SteppedHost host)
    {
        var match = SceneManager.FindFirst<AGameStateController>()!;
        var data = (SinglePlayerMapData)match.World.MapData;
        // Without recorded actions nothing has been changed yet, and the turn stays with the
        // player.
        if (!BugReportUtils.TryLoadEventsForMap($"{data.MapDS!.SaveID}.{MatchStores.MapExtension}", out var actions, data.DataAssetDictionary) || actions == null)
            return;
        EngineObject.Destroy(SceneManager.FindFirst<ReplayUIController>()?.SceneObject);
        var human = GetBrain(HumanNumber);
        // The human brain stops before the replay begins, so that two brains do not play for one
        // player.
        human.Stop();
        var replay = DataAsset.Make<ActionReplayBrain>("Replay");
        // Actions of other players are dropped; the replay brain plays for this one only.
        replay.ActionContainer = new RecordedActions(actions.Where(action => action is ISerializedPlayerEvent { SourcePlayerNumber: HumanNumber }));
        replay.Play(match, HumanNumber, null);
        Await(host, () => replay.WaitingForAction || !replay.IsPlaying, LongestTurn);
        // The wait ends in two ways. If the replay is no longer playing, there is no turn to hand
        // back here. If it waits for an action, its record is used up, and it is stopped before
        // the human takes over.
        if (!replay.IsPlaying)
            return;
        replay.Stop();
        human.Play(match, HumanNumber, null);
    }

    private static PlayerBrain GetBrain(int playerNumber) =>
        AGame.Service<AGameController>().IntelligenceController is AIntelligenceController brains && brains.TryGetBrainForPlayer(playerNumber, out var brain)
            ? brain : throw new InvalidOperationException($"Player {playerNumber} has no brain");

    /// <summary>
    /// The input is the name of the object around the field: "Width" clicks "Width/Number". Enter
    /// closes the entry before the next field is clicked.
    /// </summary>
    private static void Write(SteppedHost host, string input, string text)
    {
        host.Click(input + "/Number");
        host.Type(text);
        host.Press(Key.Enter);
    }

    /// <summary>
    /// The limit of 10 seconds suits changes of screen; a recorded turn passes a longer one.
    /// </summary>
    private static void Await(SteppedHost host, Func<bool> test, float maxSeconds = 10)
    {
        if (!host.StepUntil(test, maxSeconds))
            throw new InvalidOperationException("The match does not go on");
    }
}
