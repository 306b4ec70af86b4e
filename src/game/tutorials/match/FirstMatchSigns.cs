using Hints.Events;
using Map.Rules;
using UI.LevelUI;

namespace Tutorials;

/// <summary>
/// What floats over the map of the first match: the sign of the rival's town, the next step towards it, the enemy who can be struck,
/// and the hand that shows where to tap.
/// </summary>
internal sealed class FirstMatchSigns(ClassicGameStateController match, LevelUIController? matchInterface, HexPlayer player, HexCity enemyCity, ABaseUnit? enemyUnit)
{
    private readonly EventSubscriptions _handSubscriptions = new();

    private MapUIController? Map => matchInterface.OrNull()?.MapUIController.OrNull();
    private IMapEventAggregator Events => match.GameWorld.MapEventAggregator;

    public void ShowEnemyCityTag(bool showBorder)
    {
        if (Map is { } map && map.GetCityRelatedEnemyHintTagPair(enemyCity) == null && map.GetAvailableCityEnemyHintTag() is { } tag)
            map.ShowEnemyCityTag(match, new CityAndCityHintTagPair(tag, enemyCity), enemyCity.GetPosition(), showBorder);
    }

    public void HideEnemyCityBorder() => Map?.GetCityRelatedEnemyHintTagPair(enemyCity)?.HintTag.SetBorderOutlineActivity(false);
    public void HideEnemyCityTag() => Map?.HideEnemyCityTag(Map?.GetCityRelatedEnemyHintTagPair(enemyCity));

    /// <summary>One step towards the rival's city, over land that can be walked.</summary>
    public bool TryToHintMove(ABaseUnit unit, ABaseCell cell)
    {
        var goal = enemyCity.BaseCell;
        if (unit.BaseData.MovementPoints <= Fixed64.Zero)
            return false;
        var next = cell.GetCachedNeighbours()?.OfType<ABaseCell>().Where(IsWalkable).MinBy(neighbour => neighbour.GetCellDistance(goal));
        if (next == null)
            return false;
        if (next == goal)
            HideEnemyCityTag();
        Map?.ShowMoveToCellTag(next.Transform.LocalPosition, showCityBorder: false, () =>
        {
            HideMoveTag();
            next.OnClicked();
        });
        HideTagsWhenTheyAreOld();
        return true;
    }

    /// <summary>Not for who has struck already.</summary>
    public bool TryToHintAttack(ABaseUnit unit, ABaseCell cell)
    {
        HideAttackTag();
        if (!enemyUnit.Exists() || enemyUnit.ContainerLocation is not ABaseCell enemyCell || cell.GetCachedNeighbours()?.Contains(enemyCell) != true
            || !ReferenceEquals(unit.GetOwnerPlayer(), player) || unit.BaseData.ActionPoints < 1 || !unit.CanAttackUnit(enemyUnit, onlyIfEnemy: true))
            return false;
        Map?.ShowAttackEnemyTag(enemyCell.Transform.LocalPosition, showCityBorder: true, () =>
        {
            HideAttackTag();
            if (match.GameState is not UnitSelectedState { HasEnemyInRange: true })
                Events.Trigger(new SelectUnitEvent(unit, FromClick: false));
            enemyCell.OnClicked();
        });
        HideTagsWhenTheyAreOld();
        return true;
    }

    public void HideTags()
    {
        HideMoveTag();
        HideAttackTag();
    }

    /// <param name="offset">From the place to the hand, in units of the sign.</param>
    public void ShowHand(Vector3 place, Vector3 offset = default) => Map?.ShowGenericTapHandHint(place, offset);

    /// <summary>With the next event of that kind the hand goes.</summary>
    public void HideHandOn<T>() where T : IEvent => OnNext<T>(_ => HideHand());

    /// <summary>As long as the hand is there.</summary>
    public void OnNext<T>(Action<T> handler) where T : IEvent => _handSubscriptions.Add<T>(Events, evt => handler(evt));

    public void HideHand()
    {
        StopListening();
        Map?.HideGenericTapHandHint();
    }

    public void StopListening() => _handSubscriptions.End();

    private static bool IsWalkable(ABaseCell cell) =>
        cell.Data.TerrainTilePreset is { } terrain && (terrain.TerrainTags & (TerrainTag.Water | TerrainTag.Ocean | TerrainTag.Impassable | TerrainTag.Mountains)) == 0;

    private void HideTagsWhenTheyAreOld()
    {
        Events.RegisterOnce<CellClickedEvent>(HideMoveTagOnTap);
        Events.RegisterOnce<UnitAttackedEvent>(HideAttackTagOnBlow);
        Events.RegisterOnce<ShowNextHintEvent>(HideTagsForHint);
    }

    private void HideMoveTagOnTap(CellClickedEvent evt) => HideMoveTag();
    private void HideAttackTagOnBlow(UnitAttackedEvent evt) => HideAttackTag();
    private void HideTagsForHint(ShowNextHintEvent evt) => HideTags();
    private void HideMoveTag() => Map?.HideMoveToCellTag();
    private void HideAttackTag() => Map?.HideAttackEnemyTag();
}
