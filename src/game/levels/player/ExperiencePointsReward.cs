/*
 * Carries experience as a reward: the definition holds the amount and makes an instance, the
 * instance keeps amount and claimed mark, and the claimer pays it out through PlayerManager.
 */
using Newtonsoft.Json;
using Tavu.Rewards;

namespace Levels;

/// <summary>Experience for the player.</summary>
[JsonTypeName("XPRewDef")]
public sealed class ExperiencePointsDefinition : ARandomRewardDefinition
{
    [Authored, JsonProperty("XP")] public int ExperiencePoints;

    public ExperiencePointsDefinition() { }
    public ExperiencePointsDefinition(int experiencePoints) => ExperiencePoints = experiencePoints;
    public ExperiencePointsDefinition(int experiencePoints, RandomMode randomMode, float probability) : base(randomMode, probability) =>
        ExperiencePoints = experiencePoints;

    protected override IRewardInstance GetRewardInstance() => new ExperiencePointsRewardInstance(ExperiencePoints);
}

[JsonTypeName("XPRew")]
public sealed class ExperiencePointsRewardInstance(int experiencePoints) : ARewardInstance
{
    [JsonProperty("XP")] public int ExperiencePoints { get; private set; } = experiencePoints;

    /// <summary>
    /// The claimed mark goes along, so a copy of a paid reward is not paid again.
    /// </summary>
    public override IRewardInstance GetCopy(bool deepCopy) => new ExperiencePointsRewardInstance(ExperiencePoints) { IsClaimed = IsClaimed };
}

/// <summary>Gives the player the experience, which may raise his level.</summary>
public sealed class ExperiencePointsRewardClaimer : ARewardClaimer<ExperiencePointsRewardInstance>
{
    public override bool IsFullyClaimable(IRewardInstance reward) => reward is ExperiencePointsRewardInstance;

    public override bool TryClaim(IRewardInstance reward)
    {
        if (reward.IsClaimed || !TryCastToTargetInstance(reward, out var experience))
            return false;
        // Levels rise within this call: with 90 points, 100 required and 30 gained, the player
        // rises once and keeps 20. The mark follows the payment, so a reward whose payment throws
        // stays unclaimed.
        AGame.Service<PlayerManager>().AddExperience(experience.ExperiencePoints);
        reward.IsClaimed = true;
        return true;
    }

    public override void Dispose() { }
}
