/*
 * Reads lines, runs each as one step on a stepped host, and prints whether it was done or failed.
 * The public Play loops over the lines; the private one looks up the first word in the table of
 * steps and calls that entry's delegate with the words behind it. Some steps work the window
 * through the host, as a player would; others reach into the running match through its world,
 * services or events. No state is kept here between lines, so a step looks up the match when it
 * needs it. A step fails by throwing, which the loop turns into a line of output.
 */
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
using Levels;
using Map.World;
using Tavu.BugReport;
using Tavu.Core;
using Tavu.Currency;
using Tavu.TurnBasedGame.Flow;
using Tavu.TurnBasedGame.Map;
using Tavu.TurnBasedGame.Map.Controls;
using Tavu.TurnBasedGame.Units;

namespace Larkmere.App;

/// <summary>
/// Plays by lines of text, one step each, so that a match can be tried out and looked at without a hand at the mouse. Each step says
/// when it is done, and how long it took; "help" prints them all.
/// </summary>
internal static class MatchSteps
{
    /// <summary>Seconds.</summary>
    private const float LongestMatch = 3600;

    /// <summary>
    /// The usage text does three jobs: its first word is the name that is typed, its number of
    /// words is the least that a line must have, and the help prints it. So "hold X Y SECONDS" asks
    /// for four words, and another placeholder here raises that number. The delegate gets the words
    /// without the name, hence words[0] is X. Further words are ignored, except by "click" and
    /// "until", which join them into one path.
    /// </summary>
    private static readonly Step[] Steps =
    [
        new("tap X Y", "at a place of the window, from its upper left corner", (host, words) => host.Tap(Point(words[0], words[1]))),
        new("hold X Y SECONDS", "the same, for longer", (host, words) => host.Drag(Point(words[0], words[1]), Point(words[0], words[1]), (int)(Number(words[2]) * 60))),
        new("click PATH", "an object, such as \"click MainUI/Next\"", (host, words) => host.Click(string.Join(' ', words))),
        new("back", "the back key, Escape", (host, _) => host.Press(Key.Back)),
        new("key NAME SECONDS", "holds it down, such as \"key Left 1\"", (host, words) => host.Hold(Enum.Parse<Key>(words[0]), Number(words[1]))),
        new("cell X,Y", "taps a cell", (host, words) => TapCell(host, words[0])),
        new("under X Y", "what would catch a tap there, and the classes that stand on it and above", (_, words) => TellWhatIsUnder(Point(words[0], words[1]))),
        new("state", "of the match, and where the camera is", (_, _) => TellState()),
        new("wait SECONDS", "", (host, words) => host.StepSeconds(Number(words[0]))),
        new("until PATH", "until an object can be seen, such as \"until AfterLevel\"", (host, words) => Await(host, string.Join(' ', words))),
        new("shot FILE", "a picture of the window", (host, words) => host.SavePicture(words[0])),
        new("look X,Y HEIGHT", "at a cell, with half the height that is seen", (_, words) => LookAt(words[0], Number(words[1]))),
        new("see PLAYER", "what that player sees; -1 for everything", (_, words) => World.SetObserver((int)Number(words[0]))),
        new("find PLAYER", "where that player's things are", (_, words) => TellThings((int)Number(words[0]))),
        new("places", "where something can be discovered", (_, _) => TellPlaces()),
        new("calls", "what the map costs to draw", (host, _) => TellDrawCalls(host)),
        new("put UNIT X,Y PLAYER", "a unit that can act at once, such as UnitAxeman", (_, words) => Put(words[0], Cell(words[1]), (int)Number(words[2]))),
        new("give X,Y ABILITY", "to a unit, such as AbilityShove", (_, words) => Give(Entity<BaseHexUnit>(words[0]), words[1])),
        new("units", "all soldiers and animals, with their numbers and the effects that lie on them", (_, _) => TellUnits()),
        new("coins", "500 of them", (_, _) => GiveCoins(500)),
        new("learn", "all that is open", (_, _) => Learn((ATechPlayer)World.CurrentPlayer!)),
        new("grow X,Y PEOPLE", "for a city", (_, words) => Grow(Entity<BaseCity>(words[0]), (int)Number(words[1]))),
        new("wins X,Y", "enough of them for a unit to be promoted", (_, words) => GiveWins(Entity<ABaseUnit>(words[0]).BaseData)),
        new("experience POINTS", "for the player", (_, words) => AGame.Service<PlayerManager>().TestAddXP((int)Number(words[0]))),
        new("report FILE", "the match and what was done in this turn, for \"replay FILE\"", (_, words) => WriteReport(words[0])),
        new("victory", "the match is won", (_, _) => MapEvents.Raise(new ForceWinGameEvent(World.CurrentPlayerNumber))),
        new("defeat", "it is lost", (_, _) => MapEvents.Raise(new ForceWinGameEvent(World.CurrentPlayerNumber + 1))),
        new("help", "", (_, _) => Console.WriteLine(Help)),
        new("end", "the program", (_, _) => { }),
    ];

    private static string Help => string.Join('\n', Steps.Select(step => $"  {step.Usage,-22}{step.Explanation}"));

    /// <summary>
    /// Searches anew at each use, so a step meets the match that is open now. Without one it throws
    /// a kind of exception that the loop catches, and only that step fails.
    /// </summary>
    private static GameWorld World => SceneManager.FindFirst<GameWorld>() ?? throw new InvalidOperationException("There is no match");

    /// <summary>
    /// Ends with the input or at the line "end", which the loop itself looks for; the entry in the
    /// table does nothing and is there for the help. An empty line is not skipped: it finds no step
    /// and is told as failed.
    /// </summary>
    public static void Play(SteppedHost host, TextReader lines)
    {
        while (lines.ReadLine() is { } line && line != "end")
        {
            var watch = Stopwatch.StartNew();
            try
            {
                // Several spaces count as one, also inside a path: "click A   B" looks for "A B".
                Play(host, line.Split(' ', StringSplitOptions.RemoveEmptyEntries));
                Console.WriteLine($"done: {line} ({watch.ElapsedMilliseconds} ms)");
            }
            catch (Exception error) when (error is InvalidOperationException or FormatException or ArgumentException)
            {
                // A wrong name, number or place costs one line, and the next is read. Exceptions
                // of other kinds leave the loop and reach the caller.
                Console.WriteLine($"failed: {line}: {error.Message}");
            }
        }
    }

    private static void WriteReport(string file)
    {
        // Throws before the file is opened, so one that exists stays as it was when there is
        // nothing to read.
        var match = MapBugReportButton.ReadMatch() ?? throw new InvalidOperationException("The match cannot be read");
        // "replay" is meant to read this file again, so the heading, the " - " between key and
        // value and the empty last line are a format to keep, not decoration.
        File.WriteAllLines(file, ["AdditionalData", .. match.Select(part => $"{part.Key} - {part.Value}"), ""]);
    }

    private static void Play(SteppedHost host, string[] words)
    {
        if (Array.Find(Steps, step => step.Name == words.FirstOrDefault()) is not { } found)
            throw new ArgumentException($"There is no such step. There are:\n{Help}");
        // Both counts include the name: "look 5,5" has two words and its usage three, so it is
        // refused here, before the delegate reaches for words[1].
        if (words.Length < found.Usage.Split(' ').Length)
            throw new ArgumentException($"It needs more: {found.Usage}");
        found.Play(host, words[1..]);
    }

    private static void TapCell(SteppedHost host, string place)
    {
        // The point goes to the host as it is. Point would turn its height upside down, since that
        // is for places counted from the upper edge.
        var seen = Camera.Main!.WorldToScreen(Cell(place).Transform.Position);
        host.Tap(new Vector2(seen.X, seen.Y));
    }

    /// <summary>
    /// Only the first hit is told, followed by its parents up to the root. With no hit there is no
    /// graphic at that point, and the map is named instead.
    /// </summary>
    private static void TellWhatIsUnder(Vector2 point)
    {
        var hits = new List<Graphic>();
        Pointers.HitAll(point, hits);
        Console.WriteLine("under it: " + (hits.Count == 0 ? "the map" : string.Join(" < ", PathOf(hits[0].Transform))));
    }

    /// <summary>
    /// Starts with the place itself. Classes from the engine's own assembly are left out, so an
    /// object that has no others shows its bare name.
    /// </summary>
    private static IEnumerable<string> PathOf(Transform? place)
    {
        for (; place != null; place = place.Parent)
        {
            var components = new List<Component>();
            place.GetAll(components);
            var classes = components.Select(component => component.GetType()).Where(type => type.Assembly != typeof(Component).Assembly).Select(type => type.Name).ToList();
            yield return classes.Count == 0 ? place.SceneObject.Name : $"{place.SceneObject.Name} ({string.Join(", ", classes)})";
        }
    }

    private static void TellState()
    {
        var match = SceneManager.FindFirst<AGameStateController>() ?? throw new InvalidOperationException("There is no match");
        Console.WriteLine($"state: {match.GameState?.GetType().Name} {Camera.Main!.Transform.Position}");
    }

    private static void Await(SteppedHost host, string path)
    {
        // The object must be found and also be active; one that exists but is switched off keeps
        // the step waiting.
        if (!host.StepUntil(() => host.Find(path) is { Active: true }, LongestMatch))
            throw new InvalidOperationException("It did not come");
    }

    private static void LookAt(string place, float halfHeight)
    {
        var camera = AGame.Service<CameraController>();
        // An unknown cell throws here, before either value is set, and the view stays as it was.
        camera.LookAtPosition = Cell(place).Transform.Position;
        camera.CameraScale = halfHeight;
    }

    private static void TellThings(int player)
    {
        // A null list counts as empty. Land is left out, and a thing that is not directly on a
        // cell has nothing behind "at".
        foreach (var entity in (World.Players[player].GetOwnedEntitiesOfType<IMapEntity>() ?? []).Where(entity => entity is not OwnedLand))
            Console.WriteLine($"{entity} at {(entity.ContainerLocation as ABaseCell)?.OffsetCoord}");
    }

    private static void TellPlaces()
    {
        foreach (var cell in World.Cells)
            if (cell.GetMapEntityOnCell<IInteractableMO>() is { } found)
                Console.WriteLine($"{(found.InteractableMOPreset as DataAsset)?.AssetName} at {cell.OffsetCoord}");
    }

    private static void TellDrawCalls(SteppedHost host)
    {
        var calls = host.DrawList(Camera.Main!);
        // Only the twelve meshes drawn most often are named, so their numbers can add up to less
        // than the total in front.
        var mostDrawn = calls.CountBy(call => call.Mesh.Name).OrderByDescending(mesh => mesh.Value).Take(12);
        Console.WriteLine($"{calls.Count} draw calls: " + string.Join(", ", mostDrawn.Select(mesh => $"{mesh.Key} {mesh.Value}")));
    }

    private static void Put(string kind, ABaseCell cell, int player)
    {
        var preset = Assets.Load<BaseUnitPreset>(kind) ?? throw new ArgumentException($"There is no unit '{kind}'");
        var unit = World.CreateNewUnit(preset, cell, World.Players[player], Direction.S);
        // The unit appears in the middle of a turn, so the calls that begin one are made by hand
        // to let it act at once. Its available actions are updated last, after both have run.
        unit.OnStartMyTurn(World);
        unit.OnStartTurn(World);
        (unit as IActorEntity)?.UpdateActionAvailable(World);
    }

    private static void Give(BaseHexUnit unit, string ability)
    {
        // One message covers three cases: no such asset, an ability of another kind, and one
        // without an effect.
        if (Assets.Load<ABaseHexUnitAbilityPreset>(ability) is not EffectHexUnitAbilityPreset { Effect: { } effect })
            throw new ArgumentException($"There is no ability '{ability}' with an effect");
        // The unit gets a copy, so that it does not share the effect object of the loaded preset.
        unit.ApplyStatusEffect(effect.GetCopy());
    }

    private static void TellUnits()
    {
        foreach (var unit in World.Units.OfType<BaseHexUnit>())
        {
            var data = unit.HexData;
            var effects = data.HexUnitPersistentData.GetEffectContainer.GetEffects().Select(effect => effect.GetType().Name);
            Console.WriteLine($"{data.Preset!.AssetName} of {unit.GetOwnerPlayer()?.PlayerNumber} at {(unit.ContainerLocation as ABaseCell)?.OffsetCoord} "
                + $"looks {data.HexUnitPersistentData.Direction}: health {data.HitPoints}/{data.MaxHitPoints}, attack {data.AttackFactor}, "
                + $"defence {data.DefenceFactor}, moves {data.MovementPoints}, actions {data.ActionPoints} {string.Join(' ', effects)}");
        }
    }

    private static void GiveCoins(int amount) =>
        MapEvents.Raise(new AddCurrencyToPlayerEvent(new CurrencyAmountInt(World.MapData.MainCurrency, amount), World.CurrentPlayerNumber, null, null));

    private static void Learn(ATechPlayer player)
    {
        foreach (var research in player.ResearchTree.GetUnlockableResearch())
            MapEvents.Raise(new UnlockFreeResearchPAEvent(player, research.Preset!));
    }

    private static void Grow(BaseCity city, int people) => MapEvents.Raise(new AddPopulationToCityEvent(city, people, city, null));
    /// <summary>
    /// Sets the count to what the next level needs, whatever it was before; nothing is added to it.
    /// </summary>
    private static void GiveWins(IBaseUnitData unit) => unit.KillCount = unit.KillCountToLevelUp;

    /// <summary>
    /// Gives the first T that the cell lists. An empty or null list throws, so callers need no test
    /// for null.
    /// </summary>
    private static T Entity<T>(string place) where T : class, IMapEntity =>
        Cell(place).GetMapEntitiesOnCell<T>()?.FirstOrDefault() ?? throw new ArgumentException($"Nothing like that is at {place}");

    /// <summary>
    /// "12,7" is the cell with x 12 and y 7; the casts cut off fractions. First throws if the map
    /// has no such cell, which makes the step fail.
    /// </summary>
    private static ABaseCell Cell(string place)
    {
        var at = place.Split(',');
        return World.Cells.First(cell => cell.OffsetCoord.x == (int)Number(at[0]) && cell.OffsetCoord.y == (int)Number(at[1]));
    }

    /// <summary>
    /// Lines count y from the upper edge, the host from the lower: in a window 900 high, 100
    /// becomes 800.
    /// </summary>
    private static Vector2 Point(string x, string y) => new(Number(x), Engine.Device.ScreenHeight - Number(y));
    /// <summary>
    /// The invariant culture keeps "0.5" a half on every system. A comma is taken as a mark between
    /// thousands, so "1,5" is read as 15.
    /// </summary>
    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <param name="Usage">The name of the step, and what follows it.</param>
    private sealed record Step(string Usage, string Explanation, Action<SteppedHost, string[]> Play)
    {
        public string Name { get; } = Usage.Split(' ')[0];
    }
}
