using Tavu.View.Behaviour;

namespace Tavu.View.Screen.Behaviour;

/// <summary>A root that sleeps while the screen is hidden.</summary>
public sealed class ScreenRootDeactivateBehaviour : ScreenRootParentBehaviour
{
    public override void OnShowView(BaseParentViewBehaviour? parentView = null)
    {
        base.OnShowView(parentView);
        SceneObject.SetActive(true);
    }

    public override void OnHideView(BaseParentViewBehaviour? parentView = null)
    {
        base.OnHideView(parentView);
        SceneObject.SetActive(false);
    }
}
