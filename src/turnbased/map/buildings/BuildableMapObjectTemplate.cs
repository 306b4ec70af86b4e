/*
 * Gives built objects without an owner their common base, reading the preset from the record and
 * the cell from the present container location. Derived types make their graphic in CreateGraphic
 * and can pass it through SetNewGraphic, which stores it and hands it back.
 */
using Tavu.TurnBasedGame.Map.Graphics;

namespace Tavu.TurnBasedGame.Map;

public interface IBuildableMapObject : IMapObject
{
    ABuildablePreset BuildablePreset { get; }
    IMapEntityGraphic CreateGraphic(AWorldGraphics worldGraphics);
}

/// <summary>An object that is no component of the scene and has no owner.</summary>
public abstract class BuildableMapObjectTemplate<TData> : AMapObject<TData>, IBuildableMapObject, ISelectableMapObject
    where TData : class, IBuildableMapObjectData
{
    public override IMapEntityContainerLocation? ContainerLocation { get; set; }
    /// <summary>
    /// Null while it is in no container, or in one that is not a cell.
    /// </summary>
    public ABaseCell? BaseCell => ContainerLocation as ABaseCell;
    public ABuildablePreset BuildablePreset => Data.BuildablePreset!;
    public ISelectableMapObjectPreset SelectablePreset => BuildablePreset;
    public bool IsSelectable => true;

    public override Vector3 GetPosition() => BaseCell!.Transform.LocalPosition;
    public abstract IMapEntityGraphic CreateGraphic(AWorldGraphics worldGraphics);

    protected IMapEntityGraphic SetNewGraphic(IMapEntityGraphic graphic)
    {
        SetGraphic(graphic);
        return graphic;
    }
}
