namespace Tavu.TurnBasedGame.Map;

/// <summary>Something in the ground that can be selected once its owner knows how to see it.</summary>
public sealed class HiddenMapResource : AMapObject<HiddenResourcePersistentData>, ISelectableMapObject
{
    public override IMapEntityContainerLocation? ContainerLocation { get; set; }
    public ABaseCell? BaseCell => ContainerLocation as ABaseCell;
    public ISelectableMapObjectPreset SelectablePreset => Data.Preset!;
    public bool IsSelectable => Data.Discovered;

    public override Vector3 GetPosition() => BaseCell!.Transform.LocalPosition;
}
