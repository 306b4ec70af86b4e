/*
 * Sets both objects at each write of the state, one active and the other not; either may be
 * missing.
 */
namespace Tavu.StateControls.Toggle;

/// <summary>Shows one object or the other.</summary>
public class ToggleSceneObject : AToggleableBehaviour
{
    [Authored] public SceneObject? OnSceneObject;
    [Authored] public SceneObject? OffSceneObject;

    protected override void UpdateState()
    {
        OnSceneObject?.SetActive(State);
        OffSceneObject?.SetActive(!State);
    }
}
