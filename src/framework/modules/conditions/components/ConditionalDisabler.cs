namespace Tavu.Modules;

/// <summary>Keeps its object inactive unless the condition is met whenever somebody activates it.</summary>
public sealed class ConditionalDisabler : Component
{
    [Authored] public ICondition? EnabledIfTrue;

    protected override void WhenStarted()
    {
        base.WhenStarted();
        Check();
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Check();
    }

    private void Check() => SceneObject.SetActive(EnabledIfTrue?.Evaluate() ?? false);
}
