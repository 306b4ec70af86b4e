/*
 * Unlocks a research for a player, for its price or for nothing. Both event handlers lead to the
 * same method, which pays, unlocks, lets the technologies act, and only then raises the event,
 * refreshes the selection and adds score. So whoever hears the event finds the research already
 * unlocked.
 */
using Engine.Hosting;
using Tavu.TurnBasedGame.Research;

namespace Map.Rules;

/// <summary>A research is paid, known, and does its work, all at once.</summary>
public sealed class ResearchRules(ClassicGameStateController controller)
{
    public void HandleUnlockResearchEvent(UnlockResearchPAEvent evt) => HandleUnlockResearch(evt.TargetPlayer, evt.ResearchPreset, free: false);
    public void HandleUnlockFreeResearchEvent(UnlockFreeResearchPAEvent evt) => HandleUnlockResearch(evt.TargetPlayer, evt.ResearchPreset, free: true);

    public void HandleUnlockResearch(ATechPlayer targetPlayer, ResearchPreset researchPreset, bool free)
    {
        var tree = targetPlayer.ResearchTree;
        var research = tree.GetResearch(researchPreset)!;
        if (!free)
            targetPlayer.Wallet.SpendCurrency(tree.GetResearchCost(research, targetPlayer), DirtyFlag.Manual);
        research.Unlock();
        foreach (var technology in research.Technologies)
            if (technology.Preset is IOnUnlockTechnologyListener listener)
                Guard.Tell(listener, known => known.OnUnlockTechnology(targetPlayer, controller.World));
        controller.World.MapEventAggregator.Trigger(new ResearchUnlockedEvent(research, targetPlayer));
        controller.UpdateSelectionState();
        controller.AddScore(targetPlayer, scores => scores.ResearchUnlocked, null, 1);
        // Asked only after the unlock, so the research that completes the tree earns both scores:
        // one for itself and one for having them all.
        if (Array.TrueForAll(targetPlayer.TechPersistentData.ResearchPersistentData!, record => record.IsUnlocked))
            controller.AddScore(targetPlayer, scores => scores.AllResearchUnlocked, null, 1);
    }
}
