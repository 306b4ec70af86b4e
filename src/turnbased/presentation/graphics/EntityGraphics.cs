namespace Tavu.TurnBasedGame.Map.Graphics;

/// <summary>Shows an object with the model of its preset. It has none yet.</summary>
public class MapObjectSinglePrefabGraphic(AWorldGraphics worldGraphics) : AMapEntityGraphic
{
    protected AWorldGraphics WorldGraphics { get; } = worldGraphics;

    public override void UpdateState(IVisualMapEntity visualMapEntity) { }
}

/// <summary>The model fits the terrain.</summary>
public class MapObjectSinglePrefabTerrainGraphic(AWorldGraphics worldGraphics) : MapObjectSinglePrefabGraphic(worldGraphics);

/// <summary>A place to discover.</summary>
public class InteractableMOGraphic(AWorldGraphics worldGraphics) : MapObjectSinglePrefabTerrainGraphic(worldGraphics);

/// <summary>Runs to the roads, cities and ports around it.</summary>
public class RoadGraphic(AWorldGraphics worldGraphics) : MapObjectSinglePrefabGraphic(worldGraphics);

/// <summary>The trees of a forest.</summary>
public class RandomForestGraphic(AWorldGraphics worldGraphics) : MapObjectSinglePrefabGraphic(worldGraphics);
