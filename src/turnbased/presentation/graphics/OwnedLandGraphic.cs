namespace Tavu.TurnBasedGame.Map.Entities.Ownership;

/// <summary>The border around a city's land. It has no model yet.</summary>
public class OwnedLandGraphic : AMapEntityGraphic
{
    public override void UpdateState(IVisualMapEntity visualMapEntity) { }
}
