namespace Tavu.TurnBasedGame.Map.Entities.Graphic;

/// <summary>The picture of one entity of the map. Its model is made when the entity is seen for the first time, and only hidden afterwards.</summary>
public interface IMapEntityGraphic
{
    /// <summary>Null until there is a model.</summary>
    Transform? ModelTransform { get; set; }
    bool IsModelVisible { get; }

    /// <summary>Keeps it out of sight wherever it is.</summary>
    bool ForceHidden { get; set; }
    bool IsVisible(IVisualMapEntity visualMapEntity);
    void UpdateState(IVisualMapEntity visualMapEntity);
    void Destroy();
}

public interface IMapEntityGraphic<in T> : IMapEntityGraphic where T : class, IVisualMapEntity
{
    bool IsVisible(T entity);
    void UpdateState(T entity);
}
