using Tavu.TurnBasedGame.Map.Controls;
using Xunit;

namespace Larkmere.Tests.MatchUi;

/// <summary>Two humans take turns before one screen.</summary>
public class SharedScreenTests() : OwnMatchFixture(secondHuman: true)
{
    [Fact]
    public void Each_human_begins_with_his_own_capital_in_view()
    {
        var first = GetDistanceToCapital();
        Host.Click("MainUI/Turn/End");
        Await(() => Rules.World.CurrentPlayer?.PlayerNumber == 2 && Rules.GameState is WaitingForInputState);
        Host.StepSeconds(1);
        Assert.Equal((1, true, true), (Rules.World.TurnNumber, first < 2, GetDistanceToCapital() < 2));
    }

    private float GetDistanceToCapital()
    {
        var capital = Rules.World.CurrentPlayer!.GetFirstOwnedEntityOfType<BaseCity>()!.GetPosition();
        return Vector3.Distance(capital with { Y = 0 }, AGame.Service<CameraController>().LookAtPosition with { Y = 0 });
    }
}
