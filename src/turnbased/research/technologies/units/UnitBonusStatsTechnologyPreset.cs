namespace Tavu.TurnBasedGame.Research;

/// <summary>Makes units stronger on certain terrain, or beside certain things.</summary>
public sealed class UnitBonusStatsTechnologyPreset : TechnologyPreset, IOnUnlockTechnologyListener, IOnUnitTechnology, IUnitBonusStatsProvider
{
    /// <summary>Either on one of these terrains...</summary>
    [Authored] public TerrainTilePreset[] SourceTiles = [];
    /// <summary>...or where one of these things is.</summary>
    [Authored] public AMapObjectPreset[] SourceMapObjects = [];
    [Authored] private UnitBonusStats? _bonusStats;

    public override TechnologyType Type => TechnologyType.Bonus;
    public UnitBonusStats? UnitBonusStats => _bonusStats;

    public bool IsValidFor(IGameWorld gameWorld, ABaseUnit unit) =>
        unit.ContainerLocation is ABaseCell cell && (SourceTiles.Contains(cell.Data.TerrainTilePreset) || Array.Exists(SourceMapObjects, preset => cell.FindMapObject(preset) != null));

    /// <summary>All units of the player look anew at what makes them stronger.</summary>
    public void OnUnlockTechnology(ABasePlayer player, IGameWorld gameWorld) =>
        player.ExecuteOnOwnedEntitiesOfType<ABaseUnit>(unit => unit.UpdateUnitStatBonuses(gameWorld));
    public void OnLoadUnlockedTechnology(ABasePlayer player, IGameWorld gameWorld) => OnUnlockTechnology(player, gameWorld);
}
