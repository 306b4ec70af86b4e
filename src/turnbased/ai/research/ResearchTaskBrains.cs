using Tavu.Currency;

namespace Tavu.TurnBasedGame.AI;

/// <summary>Chooses researches for the player at the helm and buys them. Shared by all who use it.</summary>
public abstract class AResearchTaskBrain : DataAsset
{
    /// <summary>Kept back whatever it buys.</summary>
    [Authored] public CurrencyAmountInt? MinimumCurrencyLeft;

    public abstract List<Research.Research>? PickResearch(AGameStateController gameStateController, IRandom? customRandom);

    /// <summary>In their order, as long as the coins last.</summary>
    public virtual void PurchaseResearches(AGameStateController gameStateController, List<Research.Research>? researches)
    {
        if (researches is not { Count: > 0 })
            return;
        var player = (ATechPlayer)gameStateController.World.CurrentPlayer!;
        foreach (var research in researches)
            if (player.Wallet.HasEnoughCurrency(player.ResearchTree.GetResearchCost(research, player).WithReserve(MinimumCurrencyLeft)))
                gameStateController.MapEventAggregator!.Trigger(new UnlockResearchPAEvent(player, research.Preset!));
    }
}

/// <summary>Saves for the cheapest, also while there are not enough coins for it.</summary>
public class CheapestResearchTaskBrain : AResearchTaskBrain
{
    public override List<Research.Research>? PickResearch(AGameStateController gameStateController, IRandom? customRandom)
    {
        var player = (ATechPlayer)gameStateController.World.CurrentPlayer!;
        using var candidates = TempList<Research.Research>.GetList();
        player.ResearchTree.GetUnlockableResearch(candidates);
        if (candidates.Count == 0)
            return null;
        var pick = candidates[0];
        if (GetCost(pick) is { } lowest)
            foreach (var candidate in candidates)
                if (GetCost(candidate) is { } cost && cost < lowest)
                    (pick, lowest) = (candidate, cost);
        return [pick];

        int? GetCost(Research.Research research) => (player.ResearchTree.GetResearchCost(research, player) as CurrencyAmountInt)?.Value;
    }
}
