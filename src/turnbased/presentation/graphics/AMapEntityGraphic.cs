using Engine.Animation;
using Tavu.TurnBasedGame.Map.Graphics;

namespace Tavu.TurnBasedGame.Map.Entities.Graphic;

public abstract class AMapEntityGraphic : IMapEntityGraphic
{
    private const float StepTime = 0.25f;

    public virtual Transform? ModelTransform { get; set; }
    public bool ForceHidden { get; set; }
    public virtual bool IsModelVisible => ModelTransform.OrNull()?.SceneObject.Active ?? false;

    /// <summary>Units stand beside it.</summary>
    public virtual bool TakesRoom => false;

    /// <summary>Only on a cell that has been revealed: what is carried is not seen. Treetops and roofs do not stick out of clouds.</summary>
    public virtual bool IsVisible(IVisualMapEntity visualMapEntity) =>
        !ForceHidden && visualMapEntity.TryCastParentContainerToCell(out ABaseCell? cell) && cell is { IsRevealed: true, IsCovered: false };

    public abstract void UpdateState(IVisualMapEntity visualMapEntity);

    /// <summary>A unit has come to the cell or left it: what takes room goes to its new place.</summary>
    public virtual void MakeRoom(ABaseCell cell)
    {
        if (!TakesRoom || !IsModelVisible)
            return;
        var place = cell.GetObjectPosition();
        ModelTransform!.TweenLocalPositionX(place.X, StepTime);
        ModelTransform!.TweenLocalPositionZ(place.Z, StepTime);
        if (place.Y != ModelTransform!.LocalPosition.Y)
            ModelTransform!.TweenLocalPositionY(place.Y, StepTime);
    }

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
