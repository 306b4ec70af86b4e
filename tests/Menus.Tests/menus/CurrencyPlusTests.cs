using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Menus;

/// <summary>The currencies above the first screen.</summary>
public sealed class CurrencyPlusTests : StartedGameFixture
{
    [Fact]
    public void A_plus_beside_a_currency_leads_to_more_of_it()
    {
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager?.ActiveSceneController is PlayViewController { HasFocus: true }, 60));
        Host.StepSeconds(2);
        var view = AGame.Service<ViewExtensions>();
        List<DynamicCurrencyOverlayItem> counters = [];
        view.CurrencyOverlay!.GetAllBelow(counters);
        counters.ForEach(counter => counter.SceneObject.Name = counter.CurrencyDefinition?.AssetName ?? "");

        Assert.Equal(view.HasShop, Host.Find("CurrencyGems/Body/Counter/Add")!.Active);
        Host.Click("CurrencyEnergy/Body/Counter/Add");
        Host.StepSeconds(1);
        Assert.Equal("WindowEnergy", Assert.Single(VevIvaz.WindowManager.OpenedWindows).WindowDefinition!.AssetName);
    }
}
