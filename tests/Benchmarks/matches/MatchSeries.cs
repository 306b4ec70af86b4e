using System.Diagnostics;
using System.IO;
using Engine.Hosting;
using Larkmere.Tests.AI;
using Larkmere.Tests.Rules;
using Map.AI;
using Map.Rules;
using Tavu.Core.Versions;
using Tavu.TurnBasedGame.AI;

namespace Larkmere.Benchmarks;

/// <summary>
/// Lets computer players play the levels of all worlds against each other and prints how it went:
/// `dotnet run -c Release --project tests/Benchmarks -- matches 20 [BrainKeen BrainGentle ...]`. Without names, rivals have the brains
/// of their level and the human's place is taken by his steward, or by the one that is named alone; otherwise the brains are dealt out in turn, and
/// change their seats in every match.
/// After every level of the summer come those of the winter, then both again with other maps. A world as the first name (`World01`)
/// keeps the series there. At the end stands how each kind fared.
/// A match that hangs or logs an error makes the series fail. `-- story World05 3` tells a single match in words,
/// `-- thoughts World05 3` also why everybody does what he does.
/// </summary>
internal static class MatchSeries
{
    private const int Worlds = 12;
    private const int LevelsOfWorld = 10;
    private const int Duels = 4;
    private const int LongestMatch = 60_000;

    private static readonly string Head = $"{"map",-12}{"seed",12}  {"brains",-34}{"winner",-18}{"turns",5}{"cities",12}{"units",14}{"score",24}{"seconds",9}  faults";

    public static bool Play(int count, string[] names)
    {
        var output = Silence();
        output.WriteLine(Head);
        var (isSound, report) = (true, new SeriesReport());
        var brains = names.Where(name => !name.StartsWith("World", StringComparison.Ordinal)).ToArray();
        var worlds = brains.Length < names.Length ? [names[0]] : Enumerable.Range(1, 2 * Worlds).Select(i => i > Worlds ? $"WorldH{i - Worlds:00}" : $"World{i:00}").ToArray();
        // Two brains fight duels, which the first levels of each world are. Each is played from both seats.
        var (levels, seats) = brains.Length == 2 ? (Duels, 2) : (LevelsOfWorld, 1);
        var ofSeason = Math.Min(worlds.Length, Worlds);
        for (var i = 0; i < count; i++)
        {
            var (round, match) = (i / (ofSeason * levels * seats), i / ofSeason);
            var world = worlds[(i % ofSeason + round * ofSeason) % worlds.Length];
            using var played = new SeriesMatch(world, (i % ofSeason * 3 + match) % levels, brains, seat: i + match + match / levels, otherMap: round * ofSeason / worlds.Length);
            played.Play(LongestMatch);
            output.WriteLine(played.Row);
            foreach (var fault in played.Faults.Take(3))
                output.WriteLine($"    {fault}");
            isSound &= played.Faults.Count == 0;
            report.Add(played);
        }
        report.Write(output);
        return isSound;
    }

    /// <param name="level">From 1 on.</param>
    /// <param name="withThoughts">Also why the brains do what they do.</param>
    public static void Tell(string world, int level, string[] brains, bool withThoughts)
    {
        var output = Silence();
        using var match = new SeriesMatch(world, level - 1, brains, seat: 0, otherMap: 0);
        _ = new MatchStory(match.World, output.WriteLine);
        if (withThoughts)
            EngineLog.Received += (message, _, _, _) => output.WriteLine($"        {message}");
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
    private const int NearCity = 3;

    private readonly string _folder = Directory.CreateTempSubdirectory("larkmere-matches-").FullName;
    private readonly HeadlessHost _host;
    private readonly ClassicGameStateController _controller;
    private readonly string _map;
    private readonly int _seed;
    private readonly List<string> _brains = [];

    /// <param name="otherMap">0 is the map of the level, any other number one like it.</param>
    public SeriesMatch(string worldId, int level, string[] brains, int seat, int otherMap)
    {
        _host = new HeadlessHost(new HostSettings("", [Path.Combine(AppContext.BaseDirectory, "content")], _folder, FrameSeconds: 1));
        new SceneObject("Root").Add<VevIvaz>().GameVersion = Assets.Load<GameVersion>("Version")!;
        SceneManager.Load("Services");
        _host.Step(3);

        var world = Assets.Load<WorldDefinition>(worldId)!;
        PlayersArmy.Equip(world);
        var difficulty = AGame.Service<AdaptiveDifficultyManager>();
        SaveData.WorldData.AdaptiveDifficultyStats.RegisterModeDiffAsInitialized(world.WorldModeDiff);
        difficulty.TryToRecalculateOnWorldLevelOpening(worldId, world.WorldModeDiff);
        difficulty.TryToGetAdaptiveDifficultyWorldLevelSettings(worldId, level, world.GetLevelDefinition(level), out var definition, false);
        definition.Seed += otherMap;
        (_map, _seed) = ($"{worldId[5..]}-{level + 1}", definition.Seed);
        var human = DealBrains(definition, brains, seat);
        var maker = new LevelMatchMaker(definition);
        var match = maker.CreateMatch(maker.MakeMap()!, "series", null, []);
        maker.Finish();

        _controller = new ComputerMatch(_host, match, human).Rules;
    }

    public GameWorld World => _controller.GameWorld;
    public List<string> Faults { get; } = [];

    /// <summary>Orders that the rules have refused: brains are to ask before.</summary>
    public List<string> Refusals { get; } = [];
    public int Winner { get; private set; }

    /// <summary>One for each player, from the human's place on.</summary>
    public IReadOnlyList<string> Brains => _brains;

    /// <summary>How the players stood when a turn began.</summary>
    public List<Standing> Standings { get; } = [];

    /// <summary>The cities that had an enemy near at the end of their owner's turn.</summary>
    public List<Danger> Dangers { get; } = [];

    /// <summary>The turns in which the player in the human's place first saw somebody or a city of each rival.</summary>
    public Dictionary<HexPlayer, int> Meetings { get; } = [];
    public string Row { get; private set; } = "";

    public void Play(int mostFrames)
    {
        var time = Stopwatch.StartNew();
        var player = World.CurrentPlayerNumber;
        World.MapEventAggregator.Register<TurnNumberChangeEvent>(turn => Standings.AddRange(Rivals.Select(rival => LookAt(rival, turn.TurnNumber))));
        for (var frame = 0; !_controller.GameEnded && frame < mostFrames; frame++)
        {
            _host.Step();
            if (player == World.CurrentPlayerNumber)
                continue;
            Dangers.AddRange(FindDangers(World.Players[player]));
            foreach (var met in World.Cells.Where(cell => cell.IsRevealedForPlayer(1)).SelectMany(OwnersAt))
                Meetings.TryAdd(met, World.TurnNumber);
            player = World.CurrentPlayerNumber;
            FindImpossibleThings();
        }
        time.Stop();
        if (!_controller.GameEnded)
            Faults.Add($"Hangs in turn {_controller.World.TurnNumber} of player {_controller.World.CurrentPlayerNumber}, {_controller.GameState}");
        Faults.AddRange(_host.Log.Where(entry => entry.Kind is not (LogKind.Log or LogKind.Warning)).Select(entry => entry.Message + "\n" + entry.Stack));
        _host.Expect(""); // They are told in the table.
        Refusals.AddRange(_host.Log.Where(entry => entry.Message.EndsWith("- no action", StringComparison.Ordinal)).Select(entry => entry.Message));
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
        for (var i = 0; i < definition.AIPlayers.Count && brains.Length > 1; i++)
        {
            var rival = definition.AIPlayers[i];
            rival.mapGenPlayer.Brain = Load(brains[(seat + i + 1) % brains.Length]);
            definition.AIPlayers[i] = rival;
        }
        var human = Load(brains.Length > 0 ? brains[seat % brains.Length] : "BrainSteward");
        _brains.AddRange([.. definition.AIPlayers.Select(player => player.mapGenPlayer.Brain!).Prepend(human).Select(brain => brain.AssetName["Brain".Length..])]);
        return human;

        static PlayerBrain Load(string name) => Assets.Load<PlayerBrain>(name)!;
    }

    /// <summary>Everybody but nature.</summary>
    private IEnumerable<HexPlayer> Rivals => World.Players.Skip(1);

    private Standing LookAt(HexPlayer player, int turn) => new(player.PlayerNumber, turn, player.GetCountOfOwnedEntitiesOfType<BaseCity>(recursive: true),
        World.GetUnits(player.PlayerNumber, null).Count, player.ResearchTree.ResearchItems.Count(research => research.IsUnlocked));

    private IEnumerable<HexPlayer> OwnersAt(HexCell cell) => (cell.Units ?? []).Select(unit => unit.GetOwnerPlayer()).Append(cell.GetMapEntityOnCell<BaseCity>()?.GetOwnerPlayer())
        .OfType<HexPlayer>().Where(player => player.PlayerNumber > 1);

    private IEnumerable<Danger> FindDangers(HexPlayer player) => player.PlayerNumber == 0 ? [] :
        from city in World.Cities
        where city.GetOwnerPlayer() == player && UnitAISharedMethods.CheckIfCityIsInDanger(_controller, city, NearCity, null)
        let guard = city.BaseCell.GetMapEntityOnCell<ABaseUnit>()
        select new Danger(player.PlayerNumber, city.IsCapital, IsOpen: guard == null, IsTaken: guard?.GetRelationTo(city) == EntityRelation.Enemy);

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
        var players = Rivals.ToList();
        var best = players.MaxBy(player => (!player.BaseData.IsDefeated, LookAt(player, 0).Cities, Score(player)))!;
        var isConquest = players.All(player => player == best || player.BaseData.IsDefeated);
        Winner = best.PlayerNumber;
        Row = $"{_map,-12}{_seed,12}  {string.Join(" ", _brains),-34}{$"{Winner} {_brains[Winner - 1]}{(isConquest ? "" : " (points)")}",-18}{World.TurnNumber,5}"
            + $"{string.Join("/", players.Select(player => LookAt(player, 0).Cities)),12}{string.Join("/", players.Select(player => LookAt(player, 0).Units)),14}"
            + $"{string.Join("/", players.Select(Score)),24}{time.TotalSeconds,9:0.0}  {Faults.Count}";

        static int Score(HexPlayer player) => player.Wallet.GetCurrencyPocket<int>(Assets.Load<Tavu.Currency.CurrencyDefinitionInt>("CurrencyScore"))?.Value ?? 0;
    }
}
