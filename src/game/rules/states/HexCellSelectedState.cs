/*
 * Shows a selected cell by a short punch of the models on it and by lighting up the land of the
 * city that owns it. Leaving the state takes the light back; the punch needs no undoing.
 */
using Engine.Animation;

namespace Map.Rules;

/// <summary>A cell is selected: what stands on it bows, and the land of its city lights up.</summary>
public sealed class HexCellSelectedState(AGameStateController gameStateController, ABaseCell cell) : CellSelectedState(gameStateController, cell)
{
    private static readonly Vector3 Bow = new(0.1f, 0.3f, 0.1f);

    public override void OnStateEnter()
    {
        base.OnStateEnter();
        BaseCell.MapEntityContainer?.ForEachMapEntity<IVisualMapEntity>(entity =>
        {
            // Units do not bow, a city does so only on a revealed cell, and anything else needs a
            // visible model.
            if (entity is not ABaseUnit && (entity is not BaseCity || BaseCell.IsRevealed) && entity.TryGetVisibleModelTransform(out var model))
                model.TweenPunchScale(Bow, 0.3f, vibrato: 2, elasticity: 0);
        });
        FindCityOfLand()?.OnCityLandSelected(unit: false);
    }

    public override void OnStateExit()
    {
        FindCityOfLand()?.OnCityLandDeselected();
        base.OnStateExit();
    }

    /// <summary>
    /// Null without owned land or without a city as its owner; both callers then do nothing.
    /// </summary>
    private BaseCity? FindCityOfLand() => BaseCell.GetMapEntityOnCell<OwnedLand>()?.CastOwnerToCity<BaseCity>();
}
