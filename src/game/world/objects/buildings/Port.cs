using Tavu.TurnBasedGame.Map.Graphics;

namespace Map.World;

/// <summary>Stands in shallow water and joins its city to others over the sea. Units go by it as if it were not there.</summary>
public sealed class Port : ABuildableCityDevelopmentMO<PortPersistentData>, IWaterwayBuilding, ICellMovableModifier
{
    public override IMapEntityGraphic CreateGraphic(AWorldGraphics worldGraphics) => this.SetNewGraphic(new MapObjectSinglePrefabGraphic(worldGraphics));

    public MoveEffect IsCellAccessible(ICellMovable cellMovable) => MoveEffect.Unchanged;
    public MoveEffect IsCellMovableTo(ICellMovable cellMovable) => MoveEffect.Unchanged;
    public MoveEffect IsCellTraversable(ICellMovable cellMovable, ABaseCell fromCell) => MoveEffect.Unchanged;
}

public sealed class PortPreset : ACityDevelopmentSourcePreset<PortPersistentData, Port>
{
    public override PortPersistentData GetPersistentData(IEntityIDProvider entityIDProvider, Direction direction) =>
        new(entityIDProvider.GetNewUniqueEntityID()) { Preset = this, Direction = direction };
}
