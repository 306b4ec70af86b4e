namespace Map.World;

/// <summary>Opens or closes its cell for everybody. It is never seen.</summary>
public sealed class MovementModifierMO : AMapObject<MovementModifierMOData>, ICellMovableModifier
{
    public override IMapEntityContainerLocation? ContainerLocation { get; set; }
    public ABaseCell? BaseCell => ContainerLocation as ABaseCell;
    public MovementModifierObjectPreset? Preset => Data.Preset as MovementModifierObjectPreset;

    public override Vector3 GetPosition() => BaseCell!.Transform.LocalPosition;

    /// <summary>How units stop there and pass is up to them.</summary>
    public MoveEffect IsCellAccessible(ICellMovable cellMovable) => Preset!.Effect;
    public MoveEffect IsCellMovableTo(ICellMovable cellMovable) => MoveEffect.Unchanged;
    public MoveEffect IsCellTraversable(ICellMovable cellMovable, ABaseCell fromCell) => MoveEffect.Unchanged;
}

public sealed class MovementModifierObjectPreset : MapObjectPreset
{
    /// <summary>On whether units may enter the cell.</summary>
    [Authored] public MoveEffect Effect;
}

[JsonTypeName("_MoveMO")]
public sealed class MovementModifierMOData : MapObjectPersistentData;
