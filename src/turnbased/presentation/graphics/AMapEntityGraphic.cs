namespace Tavu.TurnBasedGame.Map.Entities.Graphic;

public abstract class AMapEntityGraphic : IMapEntityGraphic
{
    public virtual Transform? ModelTransform { get; set; }
    public bool ForceHidden { get; set; }
    public virtual bool IsModelVisible => ModelTransform.OrNull()?.SceneObject.Active ?? false;

    /// <summary>Only on a cell that has been revealed: what is carried is not seen.</summary>
    public virtual bool IsVisible(IVisualMapEntity visualMapEntity) =>
        !ForceHidden && visualMapEntity.TryCastParentContainerToCell(out ABaseCell? cell) && cell.IsRevealed;

    public abstract void UpdateState(IVisualMapEntity visualMapEntity);

    public virtual void Destroy()
    {
        EngineObject.Destroy(ModelTransform.OrNull()?.SceneObject);
        ModelTransform = null;
    }
}

public abstract class AMapEntityGraphic<T> : AMapEntityGraphic, IMapEntityGraphic<T> where T : class, IVisualMapEntity
{
    public override void UpdateState(IVisualMapEntity visualMapEntity) => UpdateState((visualMapEntity as T)!);
    public abstract void UpdateState(T entity);
    public virtual bool IsVisible(T entity) => IsVisible((IVisualMapEntity)entity);
}
