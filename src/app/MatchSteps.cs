using System;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Numerics;
using Engine.Hosting;
using Tavu.Core;
using Tavu.Currency;
using Tavu.TurnBasedGame.Flow;
using Tavu.TurnBasedGame.Map;

namespace Larkmere.App;

/// <summary>
/// Plays by lines of text, one step each, so that a match can be tried out and looked at without a hand at the mouse:
/// <c>tap 800 440</c> (from the upper left corner), <c>hold 800 440 1</c> (seconds), <c>click Next</c> (an object by its path),
/// <c>wait 2</c>, <c>shot match.png</c>, <c>coins</c> and <c>learn</c> (all that is open). Each says when it is done.
/// </summary>
internal static class MatchSteps
{
    public static void Play(SteppedHost host, TextReader lines)
    {
        while (lines.ReadLine() is { } line && line != "end")
        {
            try
            {
                Play(host, line.Split(' ', StringSplitOptions.RemoveEmptyEntries));
                Console.WriteLine($"done: {line}");
            }
            catch (Exception error) when (error is InvalidOperationException or FormatException or ArgumentException)
            {
                Console.WriteLine($"failed: {line}: {error.Message}");
            }
        }
    }

    private static void Play(SteppedHost host, string[] words)
    {
        switch (words)
        {
            case ["tap", var x, var y]:
                host.Tap(Point(x, y));
                break;
            case ["hold", var x, var y, var seconds]:
                host.Drag(Point(x, y), Point(x, y), (int)(Number(seconds) * 60));
                break;
            case ["click", .. var path]:
                host.Click(string.Join(' ', path));
                break;
            case ["wait", var seconds]:
                host.StepSeconds(Number(seconds));
                break;
            case ["shot", var file]:
                host.SavePicture(file);
                break;
            case ["coins"]:
                MapEvents.Raise(new AddCurrencyToPlayerEvent(new CurrencyAmountInt(World.MapData.MainCurrency, 500), World.CurrentPlayer!.PlayerNumber, null, null));
                break;
            case ["learn"]:
                var player = (ATechPlayer)World.CurrentPlayer!;
                foreach (var research in player.ResearchTree.GetUnlockableResearch())
                    MapEvents.Raise(new UnlockFreeResearchPAEvent(player, research.Preset!));
                break;
            default:
                throw new ArgumentException($"There is no step '{words.FirstOrDefault()}'");
        }
    }

    private static IGameWorldState World => AGame.Service<IGameWorldState>();
    private static Vector2 Point(string x, string y) => new(Number(x), Engine.Device.ScreenHeight - Number(y));
    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
