namespace Tavu.View.Behaviour;

/// <summary>Switches a component beside it on and off with its view.</summary>
public abstract class AComponentViewBehaviour<T> : AViewBehaviour where T : Component
{
    private T? _target;

    protected T? Target => _target = _target.OrNull() ?? Get<T>();

    /// <summary>False: the component keeps its own state.</summary>
    protected virtual bool IsSwitching => true;

    public override void OnShowView(BaseParentViewBehaviour? parentView = null)
    {
        Switch(true);
        base.OnShowView(parentView);
    }

    public override void OnHideView(BaseParentViewBehaviour? parentView = null)
    {
        Switch(false);
        base.OnHideView(parentView);
    }

    private void Switch(bool on)
    {
        if (IsSwitching && Target is { } target)
            target.IsEnabled = on;
    }
}
