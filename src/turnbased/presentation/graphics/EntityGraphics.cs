namespace Tavu.TurnBasedGame.Map.Graphics;

/// <summary>The trees of a forest. They have no model yet.</summary>
public class RandomForestGraphic(AWorldGraphics worldGraphics) : AMapEntityGraphic
{
    protected AWorldGraphics WorldGraphics { get; } = worldGraphics;

    public override void UpdateState(IVisualMapEntity visualMapEntity) { }
}
