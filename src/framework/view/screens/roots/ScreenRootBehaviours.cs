using Engine.Ui;
using Tavu.ExtensionMethods;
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

/// <summary>The canvas of a screen: neither seen nor touched while the screen is hidden.</summary>
public sealed class ScreenRootCanvasBehaviour : ScreenRootParentBehaviour
{
    protected override void WhenCreated()
    {
        GetOrAdd<CanvasGroup>().Alpha = 1;
        GetOrAdd<CanvasRaycaster>();
        base.WhenCreated();
    }

    protected override void OnWanted(bool isWanted)
    {
        Get<CanvasGroup>()?.SetVisible(isWanted);
        if (Get<CanvasRaycaster>() is { } raycaster)
            raycaster.IsEnabled = isWanted;
    }
}

/// <summary>Switches components of a root on and off with the screen.</summary>
public sealed class ScreenRootDisableBehaviour : ScreenRootBehaviour
{
    [Authored] public List<Component> ComponentsToDisable = [];

    protected override void OnWanted(bool isWanted) => ComponentsToDisable.ForEach(component => component.IsEnabled = isWanted);
}

/// <summary>A root that sleeps while the screen is hidden.</summary>
public sealed class ScreenRootDeactivateBehaviour : ScreenRootParentBehaviour
{
    protected override void OnWanted(bool isWanted) => SceneObject.SetActive(isWanted);
}
