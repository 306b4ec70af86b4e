using Shop;
using Tavu.Tutorials.WaitUntil;
using UI.Menu;

namespace Tutorials.TutorialWaitUntils;

/// <summary>Leads to a section of the shop. The step ends when the page stands there.</summary>
public sealed class WaitUntilShopScrollToTab : ATutorialWaitUntil
{
    [Authored] private ShopTab tab;

    public override string ToString() => $"Wait until scroll shop to tab '{tab}'";

    protected override void Listen()
    {
        if (AGame.TryGetService(out ViewExtensions? view))
            view.ScrollShopToTab((int)tab, immediate: false, Report);
    }

    protected override void StopListening() { }
}
