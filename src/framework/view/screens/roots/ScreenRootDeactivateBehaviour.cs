namespace Tavu.View.Screen.Behaviour;

/// <summary>A root that sleeps while the screen is hidden.</summary>
public sealed class ScreenRootDeactivateBehaviour : ScreenRootParentBehaviour
{
    protected override void OnWanted(bool isWanted) => SceneObject.SetActive(isWanted);
}
