namespace Map.Presentation;

/// <summary>The picture of a unit, which also shows what lies on the unit.</summary>
public interface IStatusEffectGraphic : IMapEntityGraphic
{
    /// <summary>Effects of one id are shown once, until the last of them has gone.</summary>
    void AddEffect(string id, SceneObject? effectObject);
    void RemoveEffect(string id);
}
