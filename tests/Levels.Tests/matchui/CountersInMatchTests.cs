using Engine.Ui;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.MatchUi;

/// <summary>What a match gives for later flies to the counters of the menu, which stand above the map for that long.</summary>
public sealed class CountersInMatchTests : OwnMatchFixture
{
    [Fact]
    public void Gold_that_flies_in_covers_no_number_of_the_match()
    {
        var gold = Assets.Load<CurrencyDefinitionInt>("CurrencyGold")!;
        AGame.Service<ICurrencyManager>().AddCurrencySilent(gold, 25, DirtyFlag.OnEndOfFrame).Animate(Vector3.Zero, 0);
        Host.StepSeconds(1);

        var counter = Assert.Single(AGame.Service<ViewExtensions>().CurrencyOverlay!.ActiveItems);
        var (place, coins, score) = (Place(counter.Transform.FindChild("Body/Counter")!), Place(Host.Find("TopBar/Coins")!.Transform), Place(Host.Find("TopBar/Right/Score")!.Transform));
        Assert.True(place.Min.X > coins.Max.X && place.Max.X < score.Min.X, $"{coins} {place} {score}");
    }

    private static Rect Place(Transform part) => ((RectTransform)part).GetScreenRect();
}
