using Tavu.View.Behaviour;
using Tavu.View.Window.Events;

namespace Tavu.View.Window.Behaviour;

/// <summary>A part of a window that can close it.</summary>
public abstract class ABaseWindowBehaviour : ABaseViewBehaviour
{
    public void CloseWindow(bool immediately) => CloseWindow(immediately, null);
    public void CloseWindow(bool immediately, object? result) => SendGameEvent(CloseWindowEvent.EventName, new CloseWindowEvent(immediately, result));
}

/// <summary>A part of a window that finds its place in the tree of views by itself.</summary>
public abstract class AWindowBehaviour : ABaseWindowBehaviour, IViewBehaviour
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
            RelinkTo(GetParentViewBehaviourExclusive(ParentType));
    }
}
