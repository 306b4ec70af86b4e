using System.Diagnostics;
using System.IO;
using Engine.Hosting;
using Larkmere.Tests.AI;
using Larkmere.Tests.Rules;
using Map.Rules;
using Tavu.Core.Versions;
using Tavu.TurnBasedGame.AI;

namespace Larkmere.Benchmarks;

/// <summary>
/// Lets computer players play the levels of all worlds against each other and prints how it went:
/// `dotnet run -c Release --project tests/Benchmarks -- matches 20 [BrainKeen BrainGentle ...]`. Without names, rivals have the brains
/// of their level and the human's place is taken by his steward; otherwise the brains are dealt out in turn, and change their seats in every match.
/// A match that hangs or logs an error makes the series fail. `-- story World05 3` tells a single match in words.
/// </summary>
internal static class MatchSeries
{
    private const int Worlds = 12;
    private const int LevelsOfWorld = 10;
    private const int Duels = 4;
    private const int LongestMatch = 60_000;

    private static readonly string Head = $"{"map",-12}{"seed",12}  {"brains",-34}{"winner",-18}{"turns",5}{"cities",12}{"units",14}{"score",24}{"seconds",9}  faults";

    public static bool Play(int count, string[] brains)
    {
        var output = Silence();
        output.WriteLine(Head);
        var (isSound, wins) = (true, new Dictionary<string, int>());
        for (var i = 0; i < count; i++)
        {
            // Two brains fight duels, which the first levels of each world are. Each is played from both seats.
            var (world, level) = (i % Worlds, (i * 3 + i / Worlds) % (brains.Length == 2 ? Duels : LevelsOfWorld));
            using var match = new SeriesMatch($"World{world + 1:00}", level, brains, seat: i + i / Worlds + i / (Worlds * Duels));
            match.Play(LongestMatch);
            output.WriteLine(match.Row);
            foreach (var fault in match.Faults.Take(3))
                output.WriteLine($"    {fault}");
            isSound &= match.Faults.Count == 0;
            wins[match.Winner] = wins.GetValueOrDefault(match.Winner) + 1;
        }
        output.WriteLine(string.Join(", ", wins.OrderByDescending(win => win.Value).Select(win => $"{win.Key}: {win.Value}")));
        return isSound;
    }

    /// <param name="level">From 1 on.</param>
    public static void Tell(string world, int level, string[] brains)
    {
        var output = Silence();
        using var match = new SeriesMatch(world, level - 1, brains, seat: 0);
        _ = new MatchStory(match.World, output.WriteLine);
        match.Play(LongestMatch);
        output.WriteLine(Head);
        output.WriteLine(match.Row);
        match.Faults.ForEach(output.WriteLine);
    }

    /// <summary>All that computer players think goes to the console as well.</summary>
    private static TextWriter Silence()
    {
        var output = Console.Out;
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
        return output;
    }
}

/// <summary>One match without a window, a second a frame.</summary>
internal sealed class SeriesMatch : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("larkmere-matches-").FullName;
    private readonly HeadlessHost _host;
    private readonly ClassicGameStateController _controller;
    private readonly string _map;
    private readonly int _seed;
    private readonly List<string> _brains = [];

    public SeriesMatch(string worldId, int level, string[] brains, int seat)
    {
        _host = new HeadlessHost(new HostSettings("", [Path.Combine(AppContext.BaseDirectory, "content")], _folder, FrameSeconds: 1));
        new SceneObject("Root").Add<VevIvaz>().GameVersion = Assets.Load<GameVersion>("Version")!;
        SceneManager.Load("Services");
        _host.Step(3);

        var world = Assets.Load<WorldDefinition>(worldId)!;
        var difficulty = AGame.Service<AdaptiveDifficultyManager>();
        difficulty.TryToRecalculateOnWorldLevelOpening(worldId, world.WorldModeDiff);
        difficulty.TryToGetAdaptiveDifficultyWorldLevelSettings(worldId, level, world.GetLevelDefinition(level), out var definition, false);
        (_map, _seed) = ($"{worldId[5..]}-{level + 1}", definition.Seed);
        var human = DealBrains(definition, brains, seat);
        var maker = new LevelMatchMaker(definition);
        var match = maker.CreateMatch(maker.MakeMap()!, "series", null, []);
        maker.Finish();

        _controller = new ComputerMatch(_host, match, human).Rules;
    }

    public GameWorld World => _controller.GameWorld;
    public List<string> Faults { get; } = [];
    public string Winner { get; private set; } = "";
    public string Row { get; private set; } = "";

    public void Play(int mostFrames)
    {
        var time = Stopwatch.StartNew();
        var player = World.CurrentPlayerNumber;
        for (var frame = 0; !_controller.GameEnded && frame < mostFrames; frame++)
        {
            _host.Step();
            if (player == World.CurrentPlayerNumber)
                continue;
            player = World.CurrentPlayerNumber;
            FindImpossibleThings();
        }
        time.Stop();
        if (!_controller.GameEnded)
            Faults.Add($"Hangs in turn {_controller.World.TurnNumber} of player {_controller.World.CurrentPlayerNumber}, {_controller.GameState}");
        Faults.AddRange(_host.Log.Where(entry => entry.Kind is not (LogKind.Log or LogKind.Warning)).Select(entry => entry.Message + "\n" + entry.Stack));
        _host.Expect(""); // They are told in the table.
        Describe(time.Elapsed);
    }

    public void Dispose()
    {
        _host.Dispose();
        Directory.Delete(_folder, true);
    }

    /// <summary>Answers the one that plays for the human.</summary>
    private PlayerBrain DealBrains(LevelDefinition definition, string[] brains, int seat)
    {
        for (var i = 0; i < definition.AIPlayers.Count && brains.Length > 0; i++)
        {
            var rival = definition.AIPlayers[i];
            rival.mapGenPlayer.Brain = Load(brains[(seat + i + 1) % brains.Length]);
            definition.AIPlayers[i] = rival;
        }
        var human = Load(brains.Length > 0 ? brains[seat % brains.Length] : "BrainSteward");
        _brains.AddRange([human.AssetName, .. definition.AIPlayers.Select(player => player.mapGenPlayer.Brain!.AssetName)]);
        return human;

        static PlayerBrain Load(string name) => Assets.Load<PlayerBrain>(name)!;
    }

    private void FindImpossibleThings()
    {
        var turn = $"In turn {World.TurnNumber}, before player {World.CurrentPlayerNumber},";
        Faults.AddRange(World.Cells.Where(cell => cell.Units is { Count: > 1 }).Select(cell => $"{turn} {cell.Units!.Count} units stand at {cell.OffsetCoord}"));
        Faults.AddRange(World.Units.Where(unit => unit.BaseData.HitPoints < 1).Select(unit => $"{turn} the fallen {unit.PresetName} {unit.EntityID} is still there"));
        Faults.AddRange(World.Players.Where(player => Coins(player) < 0).Select(player => $"{turn} {player.PlayerName} has {Coins(player)} coins"));

        int Coins(HexPlayer player) => player.Wallet.GetCurrencyPocket<int>(World.MapData.MainCurrency)?.Value ?? 0;
    }

    /// <summary>The winner is who is left, or else who has the most cities, and of these the highest score.</summary>
    private void Describe(TimeSpan time)
    {
                var players = World.Players.Where(player => player.PlayerNumber > 0).ToList();
        var best = players.MaxBy(player => (!player.BaseData.IsDefeated, Cities(player), Score(player)))!;
        var isConquest = players.All(player => player == best || player.BaseData.IsDefeated);
        Winner = _brains[best.PlayerNumber - 1]["Brain".Length..];
        Row = $"{_map,-12}{_seed,12}  {string.Join(" ", _brains.Select(brain => brain["Brain".Length..])),-34}{$"{best.PlayerNumber} {Winner}{(isConquest ? "" : " (points)")}",-18}{World.TurnNumber,5}"
            + $"{string.Join("/", players.Select(Cities)),12}{string.Join("/", players.Select(player => World.GetUnits(player.PlayerNumber, null).Count)),14}"
            + $"{string.Join("/", players.Select(Score)),24}{time.TotalSeconds,9:0.0}  {Faults.Count}";

        static int Cities(HexPlayer player) => player.GetCountOfOwnedEntitiesOfType<BaseCity>(recursive: true);
        static int Score(HexPlayer player) => player.Wallet.GetCurrencyPocket<int>(Assets.Load<Tavu.Currency.CurrencyDefinitionInt>("CurrencyScore"))?.Value ?? 0;
    }
}
