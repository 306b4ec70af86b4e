namespace Tavu.TurnBasedGame.AI;

/// <summary>Chooses what a city gets that has grown.</summary>
public abstract class ACityLevelUpSubBrain : ABaseSubBrain
{
    public abstract IEnumerator LevelUpCityIfPossible(AGameStateController gameStateController, BaseCity city, int playerNumber, IRandom random);
}

/// <summary>Takes the reward that stands first on its list, or any if none of them is on offer.</summary>
public class BasicCityLevelUpSubBrain : ACityLevelUpSubBrain
{
    /// <summary>The best first.</summary>
    [Authored] private ABaseIngameReward[] _IngameRewardPriorities = [];
    /// <summary>A reward on the list stands for all of its kind.</summary>
    [Authored] private bool _IncludeSameTypePriorityCheck;

    public override IEnumerator LevelUpCityIfPossible(AGameStateController gameStateController, BaseCity city, int playerNumber, IRandom random)
    {
        if (!city.Exists() || !city.LvlUpBonusAvailable)
            yield break;
        city.LvlUpBonusAvailable = false;
        var offer = city.CityPreset.GetLvlUpRewards(city.Level, includeUnitSpawn: city.RemainingUnitCap() > 0, includeBorderIncrease: city.BonusLand == 0);
        Log($"Available rewards: {string.Join(", ", offer.Select(reward => reward.GetType().Name))}");
        if (offer.Count == 0)
            yield break;
        var pick = _IngameRewardPriorities.Select(wish => offer.Find(reward => IsWished(reward, wish))).FirstOrDefault(reward => reward != null);
        if (pick != null)
        {
            Log($"Picked reward based on priority: {pick.GetType().Name}");
        }
        else
        {
            pick = offer[random.NextInt(0, offer.Count)];
            Log($"Picked reward randomly: {pick.GetType().Name}");
        }
        pick.ApplyReward(gameStateController.World.GetPlayerByItsNumber(playerNumber)!, city, null);
        while (gameStateController.MapSequencer is { IsPlaying: true })
            yield return null;
    }

    private bool IsWished(ABaseIngameReward reward, ABaseIngameReward wish) =>
        reward == wish || _IncludeSameTypePriorityCheck && reward.GetType() == wish.GetType();
}
