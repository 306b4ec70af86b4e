using Tavu.TurnBasedGame.Map.Graphics;

namespace Map.World;

/// <summary>Stands in shallow water and joins its city to others over the sea. Units go by it as if it were not there.</summary>
public sealed class Port : ABuildableCityDevelopmentMO<PortPersistentData>, IWaterwayBuilding
{
    public override IMapEntityGraphic CreateGraphic(AWorldGraphics worldGraphics) => this.SetNewGraphic(new MapObjectSinglePrefabGraphic(worldGraphics));
}

public sealed class PortPreset : ACityDevelopmentSourcePreset<PortPersistentData, Port>
{
    public override PortPersistentData GetPersistentData(IEntityIDProvider entityIDProvider, Direction direction) =>
        new(entityIDProvider.GetNewUniqueEntityID()) { Preset = this, Direction = direction };
}
