/*
 * Shows and hides three signs on the map interface: over the rival's city, on the next cell to
 * walk to, and on an enemy in the neighbouring cell. The two TryToHint methods check unit and
 * surroundings, place a sign whose tap acts for the player, and then register the events that take
 * it away. Their result tells whether a target was found; without a map interface nothing is
 * drawn.
 */
using Hints;
using Hints.Events;
using UI.LevelUI;

namespace Tutorials;

/// <summary>The signs over the map: the rival's town, the next step towards it, and the enemy who can be struck.</summary>
public sealed partial class HexInitialTutMatchController
{
    /// <summary>A hint about a city takes the place of the sign above it.</summary>
    private void HandleHintToggle(ToggleHintButtonNotification evt)
    {
        if (evt.Hint is not CaptureCityHint)
            return;
        if (evt.State)
            HideEnemyCityTag();
        else if (!IsHeldByPlayer(_enemyCity))
            ShowEnemyCityTag(showBorder: false);
    }

    /// <summary>One step towards the rival's city, over land that can be walked, until somebody stands there.</summary>
    private bool TryToHintMove(ABaseUnit unit, ABaseCell cell)
    {
        var goal = _enemyCity.BaseCell;
        // No step is offered while the lesson awaits a certain cell, since a second sign would
        // point elsewhere.
        if (unit.BaseData.MovementPoints <= Fixed64.Zero || GetAwaitedCell() != null || IsHeldByPlayer(_enemyCity))
            return false;
        // Of walkable neighbours at distances 4, 3 and 5 from the city, the one at 3 is taken.
        // With none walkable the result is null.
        var next = cell.GetCachedNeighbours()?.OfType<ABaseCell>().Where(IsWalkable).MinBy(neighbour => neighbour.GetCellDistance(goal));
        if (next == null)
            return false;
        // The step leads into the city itself, where the move sign takes the place of the city's.
        if (next == goal)
            HideEnemyCityTag();
        MapUI.OrNull()?.ShowMoveToCellTag(next.Transform.LocalPosition, showCityBorder: false, () =>
        {
            HideMoveTag();
            next.OnClicked();
        });
        HideTagsWhenTheyAreOld();
        return true;
    }

    /// <summary>
    /// One forbidden tag is enough: the mask leaves it standing and the result is not 0. A cell
    /// without a terrain preset is not walkable either.
    /// </summary>
    private static bool IsWalkable(ABaseCell cell) =>
        cell.Data.TerrainTilePreset is { } terrain && (terrain.TerrainTags & (TerrainTag.Water | TerrainTag.Ocean | TerrainTag.Impassable | TerrainTag.Mountains)) == 0;

    /// <summary>Not for who has struck already.</summary>
    private bool TryToHintAttack(ABaseUnit unit, ABaseCell cell)
    {
        // Comes before the checks, so an earlier sign goes even when no new one follows.
        HideAttackTag();
        if (!_enemyUnit.Exists() || _enemyUnit.ContainerLocation is not ABaseCell enemyCell || cell.GetCachedNeighbours()?.Contains(enemyCell) != true
            || !ReferenceEquals(unit.GetOwnerPlayer(), _player) || unit.BaseData.ActionPoints < 1 || !unit.CanAttackUnit(_enemyUnit, onlyIfEnemy: true))
            return false;
        MapUI.OrNull()?.ShowAttackEnemyTag(enemyCell.Transform.LocalPosition, showCityBorder: true, () =>
        {
            HideAttackTag();
            // The tap on the enemy's cell is to be this unit's attack, so the unit is selected
            // first, unless a selected unit already has an enemy in range.
            if (_cgsc.GameState is not UnitSelectedState { HasEnemyInRange: true })
                Events.Trigger(new SelectUnitEvent(unit, FromClick: false));
            enemyCell.OnClicked();
        });
        HideTagsWhenTheyAreOld();
        return true;
    }

    /// <summary>
    /// Each registration serves for one event, so both TryToHint methods call this anew with every
    /// sign.
    /// </summary>
    private void HideTagsWhenTheyAreOld()
    {
        Events.RegisterOnce<CellClickedEvent>(HideMoveTagOnTap);
        Events.RegisterOnce<UnitAttackedEvent>(HideAttackTagOnBlow);
        Events.RegisterOnce<ShowNextHintEvent>(HideTagsForHint);
    }

    private void HideMoveTagOnTap(CellClickedEvent evt) => HideMoveTag();
    private void HideAttackTagOnBlow(UnitAttackedEvent evt) => HideAttackTag();
    private void HideTagsForHint(ShowNextHintEvent evt) => HideTags();
    private void HideMoveTag() => MapUI.OrNull()?.HideMoveToCellTag();
    private void HideAttackTag() => MapUI.OrNull()?.HideAttackEnemyTag();

    private void HideTags()
    {
        HideMoveTag();
        HideAttackTag();
    }

    /// <summary>
    /// Goes by the first unit on the city's cell, not by the city's owner, so it is true before the
    /// capture. An empty cell gives false.
    /// </summary>
    private bool IsHeldByPlayer(HexCity city) => ReferenceEquals(city.BaseCell.Units?.FirstOrDefault()?.GetOwnerPlayer(), _player);

    private void ShowEnemyCityTag(bool showBorder)
    {
        // A sign already tied to this city is left as it is, so repeated calls do not use up
        // another tag.
        if (MapUI is { } map && map.GetCityRelatedEnemyHintTagPair(_enemyCity) == null && map.GetAvailableCityEnemyHintTag() is { } tag)
            map.ShowEnemyCityTag(_cgsc, new CityAndCityHintTagPair(tag, _enemyCity), _enemyCity.GetPosition(), showBorder);
    }

    private void HideEnemyCityTag() => MapUI?.HideEnemyCityTag(MapUI?.GetCityRelatedEnemyHintTagPair(_enemyCity));
}
