/*
 * Asks a derived class whether one research is worth having now, then tries to buy it in the same
 * step, without waiting for the map. PurchaseResearch makes the checks and raises the event for
 * the target and its prerequisites alike, so availability and cost are read anew before each
 * purchase. When the target is not available yet, prerequisites are tried first, and the target
 * follows only if their number stayed below the limit.
 */
namespace Tavu.TurnBasedGame.AI;

/// <summary>Buys one particular research as soon as it is needed, and on the way there what must be known before.</summary>
public abstract class APriorityResearchBrain : ASubBrain
{
    /// <summary>Also what must be known before.</summary>
    [Authored] private bool _PurchasePrerequisites = true;
    /// <summary>How many of these a turn.</summary>
    [Authored] private int _MaxResearchesPerTurn = 2;

    public override IEnumerator PlayCoroutine(AGameStateController gameStateController, int playerNumber, IRandom rng)
    {
        Log("┌ Checking if a specific research should be purchased");
        if (!ShouldTryToPurchaseResearch(gameStateController, playerNumber, rng, out var research))
        {
            Log("└ No research was deemed worthy");
            yield break;
        }
        Log($"├ Research {NameOf(research)} was deemed worthy");
        var isBought = _PurchasePrerequisites
            ? PurchaseResearchOrPrerequisite(research, gameStateController, playerNumber)
            : PurchaseResearch(research, gameStateController, playerNumber);
        // False also covers a turn in which only prerequisites were bought.
        Log(isBought ? $"└ Target research {NameOf(research)} was purchased" : "└ Unable to purchase target research");
    }

    /// <summary>
    /// An implementation must set the research whenever it answers true. It should also turn down
    /// one that is already unlocked, as SailingPriorityResearchBrain does, because here IsUnlocked
    /// is tested only for prerequisites.
    /// </summary>
    public abstract bool ShouldTryToPurchaseResearch(AGameStateController gameStateController, int playerNumber, IRandom rng,
        [NotNullWhen(true)] out Research.Research? research);

    public static bool HasEnoughCurrencyFor(Research.Research research, AGameStateController gameStateController, int playerNumber)
    {
        var player = GetPlayer(gameStateController, playerNumber);
        return player.Wallet.HasEnoughCurrency(player.ResearchTree.GetResearchCost(research, player));
    }

    /// <summary>True when the research itself has been bought.</summary>
    public bool PurchaseResearchOrPrerequisite(Research.Research? research, AGameStateController gameStateController, int playerNumber)
    {
        if (research == null)
            return false;
        if (!research.IsAvailable)
        {
            Log($"├┬▾ Research {NameOf(research)} is not available to purchase. Trying to purchase prerequisites...");
            // With a limit of 2, two bought prerequisites end the attempt, while one or none
            // leaves room to try the target. A limit of 0 ends it too, since 0 >= 0, though a
            // target that was available from the start is still tried.
            if (PurchasePrerequisites(research, gameStateController, playerNumber) >= _MaxResearchesPerTurn)
                return false;
            Log($"├ Trying again to purchase target research {NameOf(research)}");
        }
        return PurchaseResearch(research, gameStateController, playerNumber);
    }

    /// <summary>True when it has been bought.</summary>
    public bool PurchaseResearch(Research.Research? research, AGameStateController gameStateController, int playerNumber)
    {
        if (research == null)
        {
            LogError("├ Research is null");
            return false;
        }
        if (!research.IsAvailable)
        {
            Log($"├ Research {NameOf(research)} is not available for purchase. 'PurchasePrerequisites' may help");
            return false;
        }
        if (!HasEnoughCurrencyFor(research, gameStateController, playerNumber))
        {
            Log($"├ Not enough currency to purchase {NameOf(research)}");
            return false;
        }
        Log($"├ Purchasing research {NameOf(research)}");
        gameStateController.MapEventAggregator!.Trigger(new UnlockResearchPAEvent(GetPlayer(gameStateController, playerNumber), research.Preset!));
        return true;
    }

    /// <summary>
    /// The cast throws for a player of another type, so ShouldTryToPurchaseResearch has to answer
    /// false for those.
    /// </summary>
    protected static ATechPlayer GetPlayer(AGameStateController gameStateController, int playerNumber) =>
        (ATechPlayer)gameStateController.World.GetPlayerByItsNumber(playerNumber)!;

    protected static string NameOf(Research.Research research) => research.Preset!.AssetName;

    /// <summary>Answers how many it has bought.</summary>
    private int PurchasePrerequisites(Research.Research research, AGameStateController gameStateController, int playerNumber)
    {
        if (GetPlayer(gameStateController, playerNumber).ResearchTree.GetResearchPrerequisite(research) is not { } prerequisites)
        {
            Log("├┴▴ Prerequisites not found");
            return 0;
        }
        var bought = 0;
        // Nothing may return before PopOffset, or later entries stay indented.
        AIDebug.PushOffset();
        // Each is tried once, in the order given, and one that is not available or too dear is not
        // counted. With a limit of 2, A unlocked and B, C and D within reach, B and C are bought
        // and D is not tried.
        foreach (var prerequisite in prerequisites)
            if (bought < _MaxResearchesPerTurn && !prerequisite.IsUnlocked && PurchaseResearch(prerequisite, gameStateController, playerNumber))
                bought++;
        AIDebug.PopOffset();
        Log($"├┴▴ Purchased {bought} out of {prerequisites.Length} prerequisite research(es)");
        return bought;
    }
}
