using Tavu.TurnBasedGame.Map.Graphics;

namespace Tavu.TurnBasedGame.Map.Entities.MapResources;

/// <summary>Something in the ground, seen only once it has been discovered.</summary>
public class HiddenMapResourceGraphic(AWorldGraphics worldGraphics) : MapObjectGraphic<HiddenResourcePersistentData>(worldGraphics)
{
    public override bool IsVisible(AMapObject<HiddenResourcePersistentData> mapObject) => mapObject.Data.Discovered && base.IsVisible(mapObject);
}
