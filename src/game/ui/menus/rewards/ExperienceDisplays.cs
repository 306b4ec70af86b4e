/*
 * Writes experience points, offered or received, and the player's level into text fields. The two
 * reward displays accept their own kind of reward in CanDisplay and test it again when displaying,
 * so another kind leaves the text unchanged.
 */
using Engine.Ui;
using Tavu.Rewards;

namespace Levels;

public sealed class ExperiencePointsRewardDefinitionDisplay : RandomRewardDefinitionDisplay
{
    [Authored] public Text AmountDisplay = null!;

    public override bool CanDisplay(IRewardDefinition? rewardDefinition) => rewardDefinition is ExperiencePointsDefinition;

    public override void DisplayRewardDefinition(IRewardDefinition rewardDefinition, float totalWeight)
    {
        base.DisplayRewardDefinition(rewardDefinition, totalWeight);
        if (rewardDefinition is not ExperiencePointsDefinition experience)
            return;
        // The text's object is switched on here and not off again by this class, so a template may
        // begin with it hidden.
        AmountDisplay.SceneObject.SetActive(true);
        AmountDisplay.Value = experience.ExperiencePoints.InLanguage();
    }
}

public sealed class ExperiencePointsRewardInstanceDisplay : ABaseRewardInstanceDisplay
{
    [Authored] public Text? AmountDisplay;

    public override bool CanDisplay(IRewardInstance? rewardInstance) => rewardInstance is ExperiencePointsRewardInstance;

    public override void DisplayRewardInstance(IRewardInstance rewardInstance)
    {
        // The text is optional here, while the definition display needs one.
        if (rewardInstance is ExperiencePointsRewardInstance experience && AmountDisplay.Exists())
            AmountDisplay.Value = experience.ExperiencePoints.InLanguage();
    }
}

/// <summary>Shows the level of the player.</summary>
public sealed class PlayerLevelDisplayController : AViewBehaviour
{
    [Authored] private Text levelText = null!;

    public void SetLevel(int level) => levelText.Value = $"{level}";
}
