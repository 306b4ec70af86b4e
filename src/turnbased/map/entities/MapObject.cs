namespace Tavu.TurnBasedGame.Map;

/// <summary>An object without rules of its own, such as a berry bush.</summary>
public sealed class MapObject : AMapObject<MapObjectPersistentData>, ISelectableMapObject
{
    public override IMapEntityContainerLocation? ContainerLocation { get; set; }
    public ISelectableMapObjectPreset SelectablePreset => Data.Preset!;
    public bool IsSelectable => true;

    public override Vector3 GetPosition() => (ContainerLocation as ABaseCell).OrNull()?.Transform.LocalPosition ?? Vector3.Zero;
}
