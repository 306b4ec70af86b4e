using Tavu.View.Behaviour;

namespace UI.LevelUI;

/// <summary>The player chooses what a grown city gets.</summary>
public sealed class CityLevelUpUIController : BaseParentViewBehaviour
{
    /// <summary>Until there is a choice, the city gets the first gift.</summary>
    public void DisplayUI(AGameStateController gameStateController, BaseCity city)
    {
        var rewards = city.CityPreset.GetLvlUpRewards(city.Level, includeUnitSpawn: city.RemainingUnitCap() > 0, includeBorderIncrease: city.BonusLand == 0);
        rewards.FirstOrDefault()?.ApplyReward(city.GetOwnerPlayer()!, city, null);
        city.LvlUpBonusAvailable = false;
    }
}
