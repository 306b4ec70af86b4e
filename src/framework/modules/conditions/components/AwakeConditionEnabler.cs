namespace Tavu.Modules;

/// <summary>Decides once, when its object is created, whether that is active.</summary>
public sealed class AwakeConditionEnabler : Component
{
    [Authored] private ICondition condition = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        SceneObject.SetActive(condition.Evaluate());
    }
}
