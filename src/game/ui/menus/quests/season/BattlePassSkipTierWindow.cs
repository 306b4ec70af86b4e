/*
 * Offers the step after the current one at the season's skip price and shows what that step gives.
 * PrepareToOpenWindow works out price and texts for each opening. The step is skipped only when
 * the button signals a successful purchase, and the window then closes.
 */
using Engine.Ui;
using Map.Presentation;
using UI.Menu;
using UI.Shared;

namespace Questboard;

/// <summary>Sells the next step of the season.</summary>
public sealed class BattlePassSkipTierWindow : WindowControllerExtended
{
    [Authored] private PurchaseWithIngameCurrencyButton purchaseButton = null!;
    [Authored] private Text Words = null!;
    [Authored] private Text Now = null!;
    [Authored] private Text Next = null!;
    /// <summary>What the next step brings.</summary>
    [Authored] private RewardAmounts Things = null!;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        var season = AGame.Service<BattlePassManager>();
        var next = season.GetTierDefinition(season.CurrentTier + 1);
        purchaseButton.SetPurchaseCost(season.SkipTierPrice);
        // Without a definition for the next step there is nothing to sell, so the button can't be
        // pressed and no gifts are handed to Things.
        purchaseButton.PurchaseButton!.Interactable = next != null;
        (Now.Value, Next.Value) = ($"{season.CurrentTier}", $"{season.CurrentTier + 1}");
        // The kills still missing, at least 1: 50 wanted and 38 done gives 12, 50 done still gives
        // 1.
        Words.Value = BattlePassWindowController.Fill("Season/Skip/Text",
            ("Kills", Math.Max(1, season.CurrentTargetKilledEnemies - season.CurrentKilledEnemies)), ("Step", season.CurrentTier + 1));
        Things.Show(next?.freeReward, next?.passReward);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        purchaseButton.SignalOnPurchaseSuccess.AddListener(() =>
        {
            AGame.Service<BattlePassManager>().SkipTier();
            Sounds.PlaySoundGroup(Sounds.BattlePassPurchase);
            CloseWindow();
        });
    }
}
