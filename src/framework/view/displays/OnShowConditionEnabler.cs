using Tavu.View.Behaviour;

namespace Tavu.Modules;

/// <summary>Decides each time it is shown whether another object is active.</summary>
public class OnShowConditionEnabler : ParentViewBehaviour
{
    [Authored] public ICondition? Condition;
    [Authored] public SceneObject? ObjectToEnable;

    protected override void OnShow()
    {
        base.OnShow();
        if (Condition != null)
            ObjectToEnable?.SetActive(Condition.Evaluate());
    }
}
