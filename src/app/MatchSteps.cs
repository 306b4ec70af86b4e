using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Numerics;
using Engine;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Ui;
using Map.World;
using Tavu.Core;
using Tavu.Currency;
using Tavu.TurnBasedGame.Flow;
using Tavu.TurnBasedGame.Map;
using Tavu.TurnBasedGame.Map.Controls;
using Tavu.TurnBasedGame.Units;

namespace Larkmere.App;

/// <summary>
/// Plays by lines of text, one step each, so that a match can be tried out and looked at without a hand at the mouse:
/// <c>tap 800 440</c> (from the upper left corner), <c>hold 800 440 1</c> (seconds), <c>click Next</c> (an object by its path),
/// <c>cell 12,7</c> (taps it), <c>under 800 440</c> (what would catch a tap there), <c>put UnitAxeman 12,7 2</c> (a unit of a player that can act at once), <c>find 1</c> (tells where that player's things are),
/// <c>see 2</c> (what that player sees; -1 for everything), <c>places</c> (where something can be discovered), <c>look 12,7 6</c> (at a cell, with half the height that is seen), <c>calls</c> (what the map costs to draw), <c>wait 2</c>, <c>until AfterLevel</c> (an object is there), <c>shot match.png</c>, <c>coins</c>, <c>learn</c> (all that is open), <c>grow 12,7 3</c> (people for a city), <c>wins 12,7</c> (enough of them for a unit to be promoted) and <c>victory</c> (the match is won). Each says when it is done, and how long it took.
/// </summary>
internal static class MatchSteps
{
    /// <summary>Seconds.</summary>
    private const float LongestMatch = 3600;

    public static void Play(SteppedHost host, TextReader lines)
    {
        while (lines.ReadLine() is { } line && line != "end")
        {
            var watch = Stopwatch.StartNew();
            try
            {
                Play(host, line.Split(' ', StringSplitOptions.RemoveEmptyEntries));
                Console.WriteLine($"done: {line} ({watch.ElapsedMilliseconds} ms)");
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
            case ["under", var x, var y]:
                var hits = new List<Graphic>();
                Pointers.HitAll(Point(x, y), hits);
                Console.WriteLine("under it: " + (hits.Count == 0 ? "the map" : string.Join(" < ", PathOf(hits[0].Transform))));
                break;
            case ["state"]:
                Console.WriteLine($"state: {SceneManager.FindFirst<AGameStateController>()!.GameState?.GetType().Name} {Camera.Main!.Transform.Position}");
                break;
            case ["hold", var x, var y, var seconds]:
                host.Drag(Point(x, y), Point(x, y), (int)(Number(seconds) * 60));
                break;
            case ["click", .. var path]:
                host.Click(string.Join(' ', path));
                break;
            case ["cell", var place]:
                var seen = Camera.Main!.WorldToScreen(Cell(place).Transform.Position);
                host.Tap(new Vector2(seen.X, seen.Y));
                break;
            case ["put", var kind, var place, var owner]:
                Put(kind, Cell(place), (int)Number(owner));
                break;
            case ["find", var owner]:
                foreach (var entity in SceneManager.FindFirst<GameWorld>()!.Players[(int)Number(owner)].OwnedEntities!.OfType<IMapEntity>())
                    Console.WriteLine($"{entity} at {(entity.ContainerLocation as ABaseCell)?.OffsetCoord}");
                break;
            case ["look", var place, var scale]:
                var camera = AGame.Service<CameraController>();
                camera.LookAtPosition = Cell(place).Transform.Position;
                camera.CameraScale = Number(scale);
                break;
            case ["see", var observer]:
                SceneManager.FindFirst<GameWorld>()!.SetObserver((int)Number(observer));
                break;
            case ["places"]:
                foreach (var cell in SceneManager.FindFirst<GameWorld>()!.Cells)
                    if (cell.GetMapEntityOnCell<IInteractableMO>() is { } found)
                        Console.WriteLine($"{(found.InteractableMOPreset as DataAsset)?.AssetName} at {cell.OffsetCoord}");
                break;
            case ["calls"]:
                var calls = host.DrawList(Camera.Main!);
                Console.WriteLine($"{calls.Count} draw calls: " + string.Join(", ", calls.GroupBy(call => call.Mesh.Name).OrderByDescending(group => group.Count()).Take(12).Select(group => $"{group.Key} {group.Count()}")));
                break;
            case ["wait", var seconds]:
                host.StepSeconds(Number(seconds));
                break;
            case ["until", .. var path]:
                if (!host.StepUntil(() => host.Find(string.Join(' ', path)) is { Active: true }, LongestMatch))
                    throw new InvalidOperationException("It did not come");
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
            case ["grow", var place, var people]:
                var city = Entity<BaseCity>(place);
                MapEvents.Raise(new AddPopulationToCityEvent(city, (int)Number(people), city, null));
                break;
            case ["wins", var place]:
                var winner = Entity<ABaseUnit>(place).BaseData;
                winner.KillCount = winner.KillCountToLevelUp;
                break;
            case ["victory"]:
                MapEvents.Raise(new ForceWinGameEvent(World.CurrentPlayer!.PlayerNumber));
                break;
            default:
                throw new ArgumentException($"There is no step '{words.FirstOrDefault()}'");
        }
    }

    private static IEnumerable<string> PathOf(Transform? place)
    {
        for (; place != null; place = place.Parent)
            yield return place.SceneObject.Name;
    }

    private static IGameWorldState World => AGame.Service<IGameWorldState>();

    private static void Put(string kind, ABaseCell cell, int player)
    {
        var world = SceneManager.FindFirst<GameWorld>()!;
        var preset = Assets.Load<BaseUnitPreset>(kind) ?? throw new ArgumentException($"There is no unit '{kind}'");
        var unit = world.CreateNewUnit(preset, cell, world.Players[player], Direction.S);
        unit.OnStartMyTurn(world);
        unit.OnStartTurn(world);
        (unit as IActorEntity)?.UpdateActionAvailable(world);
    }

    private static T Entity<T>(string place) where T : class, IMapEntity =>
        Cell(place).GetMapEntitiesOnCell<T>()?.FirstOrDefault() ?? throw new ArgumentException($"Nothing like that is at {place}");

    private static ABaseCell Cell(string place)
    {
        var at = place.Split(',');
        return SceneManager.FindFirst<GameWorld>()!.Cells.First(cell => cell.OffsetCoord.x == (int)Number(at[0]) && cell.OffsetCoord.y == (int)Number(at[1]));
    }

    private static Vector2 Point(string x, string y) => new(Number(x), Engine.Device.ScreenHeight - Number(y));
    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
