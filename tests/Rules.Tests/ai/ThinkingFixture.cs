using Larkmere.Tests.Rules;
using Tavu.TurnBasedGame.AI;
using Xunit;

namespace Larkmere.Tests.AI;

/// <summary>Base of tests that let a part of a brain play on a small map, in the place of player 1.</summary>
public abstract class ThinkingFixture : RealmFixture
{
    protected static IRandom Chance { get; } = new RandomXS(7);

    /// <summary>A part as it is authored, ready to play.</summary>
    protected static T Part<T>(string name, float stupidity = 0) where T : ABaseSubBrain
    {
        var part = EngineObject.Copy(Assets.Load<T>(name)!);
        part.Initialize(new PlayerBrainParams { Stupidity = stupidity });
        return part;
    }

    /// <summary>Until it is through and all has happened.</summary>
    protected void Think(IEnumerator routine)
    {
        Rules.GameState = new AITurnState(Rules);
        using var thought = new BrainRoutine(routine);
        var frames = 0;
        while (thought.MoveNext())
        {
            Host.Step();
            Assert.True(++frames < 1000, "It never comes to an end");
        }
        Settle();
    }
}
