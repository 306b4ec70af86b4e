/*
 * Claims a chest's content silently, opens the window that presents it and saves a numbered series
 * of pictures until that window closes. The window reports its closing through a callback, which
 * ends the loop of back presses.
 */
using Engine.Hosting;
using ItemRewards;
using Larkmere.Tests.ShopTests;
using Tavu.Adverts;
using Tavu.Purchasing.Display;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Pictures;

/// <summary>A chest gives what it holds. Its movements can only be judged by eye.</summary>
public class ClaimPicture : PictureFixture
{
    /// <summary>
    /// Counts on through both loops, so the pictures keep their order by name: the first is
    /// Claim-01 and the first after a back press is Claim-07.
    /// </summary>
    private int _picture;

    [ScreenFact]
    public void A_chest_gives_what_it_holds() => Play("Start", 1600, 900, host =>
    {
        Assert.True(host.StepUntil(() => VevIvaz.ScreenManager is { ActiveSceneController: PlayViewController { HasFocus: true } }, 60));
        AGame.RegisterService<IAds>(new Bard());
        var chest = Assets.Load<Shop.ChestDefinition>("ChestLegendary")!.GetChestRewardInstance();
        AGame.Service<IGlobalRewardClaimer>().TryClaimSilently(chest, claimAllCondition: true);
        var closed = false;
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowClaim"), new ClaimRewardParams(null, false, chest, ClaimRewardParams.BonusClaimForAdType.doubleCurrencies, null), _ => closed = true);
        for (var i = 0; i < 6; i++)
            Save(host, 0.2f);
        // The number of presses is left open, since only the window's callback sets the flag that
        // ends the loop.
        while (!closed)
        {
            host.Press(Key.Back);
            Save(host, 1.2f);
        }
    });

    private void Save(WindowHost host, float seconds)
    {
        host.StepSeconds(seconds);
        Save(host, $"Claim-{++_picture:00}");
    }
}
