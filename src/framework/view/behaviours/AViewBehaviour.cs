namespace Tavu.View.Behaviour;

/// <summary>A view without children of its own, such as a button or a counter.</summary>
public abstract class AViewBehaviour : ABaseViewBehaviour, IViewBehaviour
{
    [Authored] public virtual ViewBehaviourLinkType LinkType { get; set; }
    [Authored] public virtual ViewBehaviourParentType ParentType { get; set; }

    /// <summary>Looks for a new parent when its object is moved in the scene.</summary>
    [Authored] public bool RelinkOnParentChange;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (LinkType == ViewBehaviourLinkType.Dynamic)
            FindAndLinkToParentBehaviour(ParentType);
    }

    protected override void WhenParentChanged()
    {
        base.WhenParentChanged();
        if (RelinkOnParentChange && LinkType == ViewBehaviourLinkType.Dynamic)
            RelinkTo(GetParentViewBehaviour(ParentType));
    }
}
