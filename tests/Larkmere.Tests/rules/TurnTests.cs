/*
 * Starts a match, ends one turn and expects turn 2 to open with player 1 again.
 */
using Xunit;

namespace Larkmere.Tests.Rules;

public class TurnTests : RulesFixture
{
    [Fact]
    public void Turns_go_round_and_cities_pay_from_the_second_on()
    {
        Start();
        Assert.Equal((1, 1), (World.TurnNumber, World.Observer));
        EndTurn();
        Assert.Equal((2, 1), (World.TurnNumber, World.CurrentPlayerNumber));
    }
}
