/*
 * Shows and hides a piece of map interface through its scene object, leaving the other hooks to
 * subclasses.
 */
namespace Tavu.TurnBasedGame.Flow;

public abstract class AMapObjectUIController : Component, IMapObjectUIController
{
    /// <summary>
    /// Keeps Destroy from reaching for the scene object once the component is gone.
    /// </summary>
    private bool _destroyed;

    public virtual void OnShow() => SceneObject.SetActive(true);
    public virtual void OnHide() => SceneObject.SetActive(false);
    public virtual void OnSelectionChange(bool selected) { }
    public virtual void OnDispose() { }

    public virtual void Destroy()
    {
        if (!_destroyed)
            Destroy(SceneObject);
    }

    protected override void WhenDestroyed()
    {
        _destroyed = true;
        base.WhenDestroyed();
    }
}
