/*
 * Assembles a small match from test data, world, turn controller and game controller, ready to be
 * started by a derived class. Events and Sequencer are read from the controller at each use, so
 * they are available only once it has created them.
 */
using Larkmere.Tests.Map;

namespace Larkmere.Tests.Flow;

/// <summary>Base of tests on a whole match: player 1 is the human before the screen, the others are played by brains that do nothing.</summary>
public abstract class MatchFixture : MapFixture
{
    protected MatchFixture()
    {
        Data = Match.Create("match", 6, 5, 3);
        Data.Map.GameMode = DataAsset.Make<GameMode>("ModeTest");
        foreach (var player in Data.Map.Players)
        {
            var brain = DataAsset.Make<TestBrain>("Brain" + player.PlayerNumber);
            brain.IsLocal = player.PlayerNumber == 1;
            player.Brain = brain;
        }
        World = new SceneObject("World").Add<TestWorld>();
        Controller = new SceneObject("Turns").Add<TestGameStateController>();
        // The controller needs its world before the game is initialised.
        Controller.TestWorld = World;
        Game = new SceneObject("Game").Add<TestGameController>();
    }

    protected TestMapData Data { get; }
    protected TestWorld World { get; }
    protected TestGameStateController Controller { get; }
    protected TestGameController Game { get; }
    protected new IMapEventAggregator Events => Controller.MapEventAggregator!;
    protected new IMapSequencer Sequencer => Controller.MapSequencer!;

    /// <summary>
    /// The current player must be set before initialisation reads the data, and one frame passes
    /// before the game starts. Tests needing extra setup in between make these calls themselves.
    /// </summary>
    protected void StartMatch(int currentPlayer = 1)
    {
        Data.CurrentPlayerNumber = currentPlayer;
        Game.InitializeGame(Data);
        Host.Step();
        Game.StartGame();
    }

    /// <summary>
    /// Ends the turn of whoever is playing, so a second call ends the rival's.
    /// </summary>
    protected void EndTurn() => Events.Trigger(new EndTurnPAEvent(World.CurrentPlayerNumber));

    /// <summary>All events of one kind from now on.</summary>
    protected List<T> Watch<T>() where T : IEvent
    {
        List<T> events = [];
        Events.Register<T>(events.Add);
        return events;
    }
}
