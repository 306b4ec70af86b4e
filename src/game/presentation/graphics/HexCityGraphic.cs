using Tavu.TurnBasedGame.Map.Entities.Structures;

namespace Map.Presentation;

/// <summary>The city's interface waits until its cell has risen out of the fog.</summary>
public sealed class HexCityGraphic(WorldGraphics worldGraphics) : BaseCityGraphic(worldGraphics)
{
    public override void UpdateState(BaseCity city)
    {
        base.UpdateState(city);
        // Higher towers are easier to hit.
        if (city is HexCity { BaseCell: HexCell { Graphics: HexCellGraphic cell } })
            cell.UpdateTapShape();
    }

    protected override bool IsUIVisible(BaseCity city) =>
        city is not HexCity { BaseCell: HexCell { Graphics: { IsAnimatingReveal: true } } } && base.IsUIVisible(city);
}
