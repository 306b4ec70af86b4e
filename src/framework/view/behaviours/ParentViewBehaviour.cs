namespace Tavu.View.Behaviour;

/// <summary>A view with children that is itself part of a larger one, such as a panel in a window.</summary>
public class ParentViewBehaviour : BaseParentViewBehaviour, IViewBehaviour
{
    [Authored] public virtual ViewBehaviourLinkType LinkType { get; set; }
    [Authored] public virtual ViewBehaviourParentType ParentType { get; set; }

    /// <summary>Looks for a new parent when its object is moved in the scene.</summary>
    [Authored] public bool RelinkOnParentChange = true;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (LinkType == ViewBehaviourLinkType.Dynamic)
            FindAndLinkToParentBehaviourExclusive(ParentType);
    }

    protected override void WhenParentChanged()
    {
        base.WhenParentChanged();
        if (RelinkOnParentChange && LinkType == ViewBehaviourLinkType.Dynamic)
            RelinkTo(GetParentViewBehaviourExclusive(ParentType));
    }
}
