namespace Tavu.View.Behaviour;

/// <summary>Switches a component beside it on and off with its view.</summary>
public abstract class AComponentViewBehaviour<T> : AViewBehaviour where T : Component
{
    private T? _target;

    protected T? Target => _target = _target.OrNull() ?? Get<T>();

    /// <summary>False: the component keeps its own state.</summary>
    protected virtual bool IsSwitching => true;

    protected override void OnWanted(bool isWanted)
    {
        if (IsSwitching && Target is { } target)
            target.IsEnabled = isWanted;
    }
}
