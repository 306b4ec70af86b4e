/*
 * Buys at most one research per call, from those that the research tree lists as unlockable. Both
 * ways of picking go through Pick, which first drops what is forbidden or cannot be paid for and
 * then lets a delegate choose among the rest, so it does not save up for a dearer one.
 * PurchaseResearch raises the unlock event; the coroutine yields once after a purchase and ends at
 * once without one.
 */
using System.Text;
using Tavu.Currency;
using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.AI;

/// <summary>Buys one research for what is left at the end of a turn.</summary>
public class StrategyResearchSubBrain : ASubBrain
{
    /// <summary>
    /// A new value also needs an arm in PurchaseResearch, which throws for those it does not know.
    /// </summary>
    public enum PickType { Cheapest, Random }

    private static readonly Comparer<ICurrencyAmount> PriceComparer = Comparer<ICurrencyAmount>.Create((cost, other) => cost.CompareTo(other));

    /// <summary>Never bought.</summary>
    [Authored] private ResearchPreset[] _ForbiddenResearches = [];
    [Authored] private PickType _ResearchPickType;

    public override IEnumerator PlayCoroutine(AGameStateController gameStateController, int playerNumber, IRandom rng)
    {
        if (PurchaseResearch(gameStateController, playerNumber, rng))
            yield return null;
    }

    /// <summary>True when it has bought one.</summary>
    public virtual bool PurchaseResearch(AGameStateController gameStateController, int playerNumber, IRandom rng)
    {
        var player = (ATechPlayer)gameStateController.World.GetPlayerByItsNumber(playerNumber)!;
        var research = _ResearchPickType switch
        {
            PickType.Cheapest => GetCheapestPurchasableResearch(player),
            PickType.Random => GetRandomPurchasableResearch(player, rng),
            _ => throw new InvalidOperationException($"{this} does not know how to pick a research: {_ResearchPickType}"),
        };
        if (research == null)
            return false;
        gameStateController.MapEventAggregator!.Trigger(new UnlockResearchPAEvent(player, research.Preset!));
        return true;
    }

    /// <summary>
    /// MinBy keeps the first of equally cheap ones and answers null for an empty list. With 10
    /// coins and prices of 7 (forbidden), 9 and 12, only the one for 9 is left to choose.
    /// </summary>
    public Research.Research? GetCheapestPurchasableResearch(ATechPlayer player) =>
        Pick(player, "cheapest", candidates => candidates.MinBy(research => player.ResearchTree.GetResearchCost(research, player), PriceComparer));

    public Research.Research? GetRandomPurchasableResearch(ATechPlayer player, IRandom rng) =>
        Pick(player, "random", candidates => RandomHelper.RandomItem(candidates, rng));

    /// <param name="choose">Among those that the player may and can buy.</param>
    private Research.Research? Pick(ATechPlayer player, string how, Func<List<Research.Research>, Research.Research?> choose)
    {
        // Disposed when Pick returns, so the delegate must not keep the list.
        using var candidates = TempList<Research.Research>.GetList(8);
        player.ResearchTree.GetUnlockableResearch(candidates);
        Log($"┌ Looking for {how} purchasable research. {candidates.Count} are available.");
        var details = new StringBuilder(" (Click for details)");
        // Has to run before the entry below is logged, because the filter also fills the details.
        // The count logged above still includes forbidden and unaffordable ones.
        candidates.RemoveAll(research => !IsPurchasable(player, research, details));
        var pick = choose(candidates);
        Log(pick != null ? $"└ Picked {pick.Preset!.AssetName}{details}" : $"└ Purchasable research not found{details}");
        return pick;
    }

    private bool IsPurchasable(ATechPlayer player, Research.Research research, StringBuilder details)
    {
        details.Append($"\n{research.Preset!.AssetName}");
        if (_ForbiddenResearches.Contains(research.Preset))
        {
            details.Append(" is forbidden");
            return false;
        }
        var cost = player.ResearchTree.GetResearchCost(research, player);
        var canPay = player.Wallet.HasEnoughCurrency(cost);
        // A cost of another kind leaves just the name in the details; the answer is the same
        // either way.
        if (cost is CurrencyAmountInt amount)
            details.Append($" is {(canPay ? "" : "not ")}purchasable and costing {amount.Value}");
        return canPay;
    }
}
