namespace Tavu.View.Behaviour;

/// <summary>A view that can find its parent by itself.</summary>
public interface IViewBehaviour
{
    ViewBehaviourLinkType LinkType { get; set; }
    ViewBehaviourParentType ParentType { get; set; }
}

public interface IParentViewBehaviour
{
    List<ABaseViewBehaviour>? ManualChildViewBehaviours { get; set; }

    /// <summary>True when it was linked already.</summary>
    bool LinkViewBehavior(ABaseViewBehaviour viewBehaviour);
    bool UnlinkViewBehavior(ABaseViewBehaviour viewBehaviour);
    bool IsViewBehaviorLinked(ABaseViewBehaviour viewBehaviour);
}

/// <summary>The root of a tree of views: a screen or a window.</summary>
public interface IRootParentBehaviour : IParentViewBehaviour;
