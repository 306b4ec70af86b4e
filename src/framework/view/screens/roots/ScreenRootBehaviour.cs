using Tavu.View.Behaviour;

namespace Tavu.View.Screen.Behaviour;

/// <summary>A view on a root of a screen's scene, without children of its own.</summary>
public class ScreenRootBehaviour : ABaseViewBehaviour, IScreenRoot
{
    [Authored] public virtual ViewBehaviourLinkType LinkType { get; set; }
    [Authored] public virtual ViewBehaviourParentType ParentType { get; set; }

    public bool FindAndLinkToScreenController() => this.LinkToScreenController();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (LinkType == ViewBehaviourLinkType.Dynamic)
            FindAndLinkToScreenController();
    }
}
