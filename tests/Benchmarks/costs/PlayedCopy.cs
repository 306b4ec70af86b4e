using System.IO;
using Engine.Hosting;
using Tavu.Consent;
using Tavu.View.Screen;

namespace Larkmere.Benchmarks;

/// <summary>The game in a window, with a copy of a player's saves. Frames are drawn only where that is said.</summary>
internal sealed class PlayedCopy : IDisposable
{
    private const string Isles = "PlayView";

    private readonly string _folder = Directory.CreateTempSubdirectory("larkmere-copy-").FullName;

    /// <summary>Stands at the isles when it is made.</summary>
    public PlayedCopy(string saves)
    {
        StandardPaths.CopySaves(saves, _folder);
        Host = new WindowHost(new HostSettings("Start", [Path.Combine(AppContext.BaseDirectory, "content")], _folder));
        ConsentManager.PPToSConsentReceived = ConsentManager.PersonalizedAdsConsentDisplayed = true;
        Host.Step();
        Await(() => AGame.TryGetService(out ScreenManager? screens) && screens is { ActiveScreen: not null, NextScreenName: null });
        Rest();
    }

    public WindowHost Host { get; }

    private static ScreenManager Screens => AGame.Service<ScreenManager>();

    /// <summary>On a map of the player's own making, the largest there is.</summary>
    public void OpenLargestMatch(bool withAutoplay = false)
    {
        Go("CustomMap");
        foreach (var side in new[] { "Width", "Height" })
        {
            Host.Click(side + "/Number");
            Host.Type("40");
            Host.Press(Key.Enter);
        }
        Host.Click(withAutoplay ? "NewAIGame" : "NewGame");
        AwaitTurn();
    }

    /// <summary>The next level, as most matches are.</summary>
    public void OpenLevel()
    {
        Host.Click("Canvas/Chapters/Row/Moving/Start/Play");
        AwaitTurn();
    }

    /// <summary>With a victory, back to the isles.</summary>
    public void LeaveMatch()
    {
        MapEvents.Raise(new ForceWinGameEvent(1));
        Await(() => SceneManager.FindFirst<AGameStateController>() == null && Screens.NextScreenName == null);
        Rest();
        Go(Isles);
    }

    public void Dispose()
    {
        Host.Dispose();
        Directory.Delete(_folder, true);
    }

    private void AwaitTurn() => Await(() => SceneManager.FindFirst<AGameStateController>() is { GameState: WaitingForInputState });

    private void Go(string screen)
    {
        if (Screens.CurrentScreenID != screen)
            Screens.ChangeScreen(screen);
        Await(() => Screens is { NextScreenName: null } && Screens.CurrentScreenID == screen);
        Rest();
    }

    /// <summary>What opens by itself is closed.</summary>
    private void Rest()
    {
        for (var i = 0; i < 20; i++)
        {
            Host.Step(10);
            AGame.Service<WindowManager>().CloseAllWindowsImmediately();
        }
    }

    private void Await(Func<bool> test)
    {
        if (Host.StepUntil(test, 60))
            return;
        Host.SavePicture("stuck.png");
        throw new InvalidOperationException("It did not come. What the player sees lies in stuck.png");
    }
}
