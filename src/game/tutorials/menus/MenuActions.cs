using Shop;
using Tavu.DataStructures.Variables;
using Tavu.Tutorials;
using UI.Menu;

namespace Tutorials.TutorialActions;

// What the steps of lessons do outside matches.

public sealed class CloseWindowOnTop : ATutorialAction
{
    public override void Execute() => VevIvaz.WindowManager.GetTopWindow()?.WindowController!.CloseWindow();
}

public sealed class ScrollShopToTab : ATutorialAction
{
    [Authored] private ShopTab tab;

    public override void Execute()
    {
        if (AGame.TryGetService(out ViewExtensions? view))
            view.ScrollShopToTab((int)tab, immediate: false);
    }
}

/// <summary>Tells others who know the same variable, without knowing them.</summary>
public sealed class SetGlobalToggleState : ATutorialAction
{
    [Authored] private BoolVariable? stateHolder;
    [Authored] private bool targetValue;

    public override void Execute() => stateHolder.OrNull()?.Value = targetValue;
}
