/*
 * Listens to the reward displays on its own object from creation to destruction and applies
 * StatePreset whenever one of them reports a change. TargetDisplay decides which kinds are looked
 * up.
 */
using Tavu.StateControls.StateChange;

namespace Tavu.Rewards;

/// <summary>Gives a look to the display on its object each time that this shows something.</summary>
public sealed class RewardDisplayUpdatedAction : Component
{
    public enum TargetDisplayType { RewardDefinition, RewardInstance, Both }

    [Authored] public TargetDisplayType TargetDisplay;
    [Authored] public BaseStatePreset StatePreset = new();

    private ABaseRewardDefinitionDisplay? _definitionDisplay;
    private ABaseRewardInstanceDisplay? _instanceDisplay;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // The field is assigned only if this kind is wanted, so null means there is nothing to
        // unsubscribe from later. Both passes this test and the next.
        if (TargetDisplay != TargetDisplayType.RewardInstance && (_definitionDisplay = Get<ABaseRewardDefinitionDisplay>()) != null)
            _definitionDisplay.OnDisplayChanged += OnDisplayChanged;
        if (TargetDisplay != TargetDisplayType.RewardDefinition && (_instanceDisplay = Get<ABaseRewardInstanceDisplay>()) != null)
            _instanceDisplay.OnDisplayChanged += OnDisplayChanged;
    }

    protected override void WhenDestroyed()
    {
        if (_definitionDisplay != null)
            _definitionDisplay.OnDisplayChanged -= OnDisplayChanged;
        if (_instanceDisplay != null)
            _instanceDisplay.OnDisplayChanged -= OnDisplayChanged;
        base.WhenDestroyed();
    }

    /// <summary>
    /// One update can apply the preset more than once, as a RandomRewardDefinitionDisplay raises
    /// the event twice within SetRewardDefinition.
    /// </summary>
    private void OnDisplayChanged(object sender, EventArgs arguments) => StatePreset.Apply();
}
