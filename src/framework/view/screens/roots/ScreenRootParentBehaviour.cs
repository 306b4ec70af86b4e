using Tavu.View.Behaviour;

namespace Tavu.View.Screen.Behaviour;

/// <summary>A root of a screen's scene whose views are shown and hidden with the screen.</summary>
public class ScreenRootParentBehaviour : BaseParentViewBehaviour, IRootParentBehaviour, IScreenRoot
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
