/*
 * Defines a plain city building, its preset and a helper for setting graphics. The preset makes
 * the saved record, with a new id and a link back to itself, and the map object makes the graphic
 * from a single prefab.
 */
using Tavu.TurnBasedGame.Map.Graphics;

namespace Map.World;

/// <summary>A building that lets its city grow and does nothing else, like a mine.</summary>
public sealed class BuildableCityDevelopmentMO : ABuildableCityDevelopmentMO<BuildableCityDevelopmentPersistenData>
{
    public override IMapEntityGraphic CreateGraphic(AWorldGraphics worldGraphics) => this.SetNewGraphic(new MapObjectSinglePrefabGraphic(worldGraphics));
}

public sealed class BuildableCityDevelopmentPreset : ACityDevelopmentSourcePreset<BuildableCityDevelopmentPersistenData, BuildableCityDevelopmentMO>
{
    public override BuildableCityDevelopmentPersistenData GetPersistentData(IEntityIDProvider entityIDProvider, Direction direction) =>
        new(entityIDProvider.GetNewUniqueEntityID()) { Preset = this, Direction = direction };
}

internal static class CityBuildingExtensions
{
    /// <summary>
    /// Stores the graphic in the building and returns the same instance, so that CreateGraphic can
    /// do both in one expression.
    /// </summary>
    public static IMapEntityGraphic SetNewGraphic(this AUniqueBuildableMapObject building, IMapEntityGraphic graphic)
    {
        building.SetGraphic(graphic);
        return graphic;
    }
}
