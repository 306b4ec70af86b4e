/*
 * Builds a series of levels on top of Quest: the state holds the level, and both the count asked
 * for and the reward are computed from it at each reading. Counting stays in the base class, which
 * calls OnCompleted when the count reaches RequiredCount. A claim pays through TryPay, announces
 * itself and then raises the level, where a plain quest would terminate.
 */
using Questboard.Definitions.Achievements;
using Questboard.Events;
using Tavu.Analytics;

namespace Questboard;

/// <summary>An achievement: each claim leads to its next level, which asks for more and pays more.</summary>
public sealed class IncrementalQuest(ABaseIncrementalQuestDefinition definition, AchievementsStateSO state) : Quest(definition, state)
{
    public new ABaseIncrementalQuestDefinition Definition => definition;
    public new AchievementsStateSO State => state;

    public override int RequiredCount => GetGrowthAdjustedRequiredCount();

    /// <summary>
    /// Growth is applied once for each level after the first. With a count of 10 and a growth of 5,
    /// level 3 asks for 20 by Increment and for 250 by Multiply.
    /// </summary>
    public int GetGrowthAdjustedRequiredCount()
    {
        var count = definition.RequiredCount;
        for (var level = 1; level < state.CurrentLevel; level++)
            count = definition.GrowthType == IncrementalQuestGrowthType.Multiply ? count * definition.OnCompletionGrowth : count + definition.OnCompletionGrowth;
        return count;
    }

    public override void Claim(int multiplier, out List<IUpdateCurrencyDisplayValue> updatedCurrencies)
    {
        if (!TryPay(multiplier, out updatedCurrencies))
            return;
        VevIvaz.Tell(new EventAchievementClaimed(this, multiplier > 1));
        LevelUpAchievement();
    }

    public override IRewardInstance GetCompletionReward()
    {
        var reward = definition.CompletionReward.CreateReward();
        // Scale rounds the factor up for items at each step: with 1.5, level 3 multiplies
        // currencies by 2.25 but items by 2 twice, so by 4.
        for (var level = 1; level < state.CurrentLevel; level++)
            reward = Scale(reward, definition.RewardGrowthMultiplier);
        return ScaleByProgress(reward);
    }

    public override void Cancel(QuestCancelSourceType cancelSource) => Debug.LogError("Cancel not available for achievements");

    /// <summary>
    /// Neither checks the count nor pays; Claim comes here only after TryPay has succeeded.
    /// </summary>
    public void LevelUpAchievement()
    {
        state.CurrentLevel++;
        state.CurrentCount = 0;
        state.TimeReceived = Engagement.Time;
        // One that was complete when the game started has not listened yet.
        definition.IncrementSignal.AddListener(OnIncrement);
        SignalStateChanged.Dispatch();
        VevIvaz.Tell(new EventAchievementLevelUp());
    }

    /// <summary>Goes on listening for its next level.</summary>
    protected override void OnCompleted()
    {
        state.TimeCompleted = Engagement.Time;
        VevIvaz.Tell(new EventAchievementCompleted(this));
    }
}
