/*
 * Raises an event that gives the player one available, still locked research for free, taken from
 * the tree in random order; when none qualifies, nothing is raised.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>One of the researches that the player could buy now.</summary>
public sealed class UnlockRandomResearchReward : AIngameRewardWIcon
{
    public override void ApplyReward(IPlayer player, IMapEntity? sourceEntity, IMapEntity? targetEntity)
    {
        var techPlayer = (ATechPlayer)player;
        var research = RandomHelper.RandomItemEnumerate(techPlayer.ResearchTree.ResearchItems).FirstOrDefault(candidate => candidate is { IsAvailable: true, IsUnlocked: false });
        if (research != null)
            MapEvents.Raise(new UnlockFreeResearchPAEvent(techPlayer, research.Preset!));
    }
}
