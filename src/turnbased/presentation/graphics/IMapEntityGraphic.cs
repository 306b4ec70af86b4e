namespace Tavu.TurnBasedGame.Map.Entities.Graphic;

/// <summary>The picture of one entity of the map. It has a model only while the entity can be seen.</summary>
public interface IMapEntityGraphic
{
    Transform? ModelTransform { get; }
    bool IsModelVisible { get; }
    void UpdateState(IVisualMapEntity visualMapEntity);
    void Destroy();
}

public abstract class AMapEntityGraphic : IMapEntityGraphic
{
    public Transform? ModelTransform { get; protected set; }
    public bool IsModelVisible => ModelTransform.OrNull()?.SceneObject.Active ?? false;

    public abstract void UpdateState(IVisualMapEntity visualMapEntity);

    public virtual void Destroy()
    {
        EngineObject.Destroy(ModelTransform.OrNull()?.SceneObject);
        ModelTransform = null;
    }
}
