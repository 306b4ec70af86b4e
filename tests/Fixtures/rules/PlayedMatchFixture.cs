using Larkmere.Tests.World;
using Map.Rules;
using Xunit;

namespace Larkmere.Tests.Rules;

/// <summary>
/// Base of tests on a match that is played by the game's rules, without a window: player 1 is the human, player 2 a rival, player 0 owns
/// the villages. A frame is a second long. The bases derived from it say what the map is like and who plays the others.
/// </summary>
public abstract class PlayedMatchFixture : WorldFixture
{
    protected override float FrameSeconds => 1;

    protected SinglePlayerMapData Match { get; private set; } = null!;
    protected ClassicGameStateController Rules { get; private set; } = null!;
    protected PlayedMatchController Game { get; private set; } = null!;
    protected GameWorld World => Rules.GameWorld;
    protected IMapEventAggregator Events => Rules.MapEventAggregator!;
    protected HexPlayer Human => World.Players[1];
    protected HexPlayer Rival => World.Players[2];
    protected int Coins => CoinsOf(Human);

    /// <summary>The match is loaded, but has not begun.</summary>
    protected void Open(SinglePlayerMapData match)
    {
        Match = match;
        Rules = EngineObject.Copy(Assets.Load<SceneObject>("match/Rules")!).Require<ClassicGameStateController>();
        Game = Rules.SceneObject.Add<PlayedMatchController>();
        Game.InitializeGame(match);
        Host.Step();
    }

    protected int CoinsOf(HexPlayer player) => player.Wallet.GetCurrencyPocket<int>(Match.MainCurrency)!.Value;

    /// <summary>All events of one kind from now on.</summary>
    protected List<T> Watch<T>() where T : IEvent
    {
        List<T> events = [];
        Events.Register<T>(events.Add);
        return events;
    }

    /// <summary>Until everything that was queued has happened.</summary>
    protected void Settle()
    {
        Host.Step(3);
        Assert.True(Host.StepUntil(() => !World.MapSequencer.IsMapEventPlaying, 600), "The map never comes to rest");
        Host.Step(3);
    }
}
