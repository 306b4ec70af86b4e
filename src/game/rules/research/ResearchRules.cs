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
        var research = tree.GetResearch(researchPreset);
        if (research is not { IsUnlocked: false, IsAvailable: true })
        {
            Warn($"Research with researchPreset '{researchPreset.AssetName}' is {(research is { IsUnlocked: true } ? "already unlocked" : "not available for unlocking")}");
            return;
        }
        if (!free)
        {
            var cost = tree.GetResearchCost(research, targetPlayer);
            if (!targetPlayer.Wallet.HasEnoughCurrency(cost))
            {
                Warn($"Not enough currency for research with researchPreset '{researchPreset.AssetName}'");
                return;
            }
            targetPlayer.Wallet.SpendCurrency(cost, DirtyFlag.Manual);
        }

        research.Unlock();
        foreach (var technology in research.Technologies)
            if (technology.Preset is IOnUnlockTechnologyListener listener)
                Guard.Tell(listener, known => known.OnUnlockTechnology(targetPlayer, controller.World));
        controller.World.MapEventAggregator.Trigger(new ResearchUnlockedEvent(research, targetPlayer));
        controller.UpdateSelectionState();
        controller.AddScore(targetPlayer, scores => scores.ResearchUnlocked, null, 1);
        if (Array.TrueForAll(targetPlayer.TechPersistentData.ResearchPersistentData!, record => record.IsUnlocked))
            controller.AddScore(targetPlayer, scores => scores.AllResearchUnlocked, null, 1);
    }

    private void Warn(string problem) => Debug.LogWarning($"[{controller.GetType().Name}] HandleUnlockResearch() - {problem}");
}
