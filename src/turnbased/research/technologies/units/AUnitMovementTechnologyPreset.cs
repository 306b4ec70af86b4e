using Tavu.I2Utils.UniversalTranslation;

namespace Tavu.TurnBasedGame.Research;

/// <summary>Opens terrain to units that could not go there before. The player keeps that only until the match is closed, so it is told again at every load.</summary>
public abstract class AUnitMovementTechnologyPreset : TechnologyPreset, IOnUnlockTechnologyListener
{
    /// <summary>Tells that going there needs a research.</summary>
    [Authored] public MovementTechnologyLockedInfoPreset? TechnologyLockedInfoPreset;
    [Authored] public TerrainTag AllowUnitMovementOn;

    public override TechnologyType Type => TechnologyType.Movement;

    public abstract void OnUnlockTechnology(ABasePlayer player, IGameWorld gameWorld);
    public abstract void OnLoadUnlockedTechnology(ABasePlayer player, IGameWorld gameWorld);

    /// <summary>Whether it opens the terrain of the cell.</summary>
    public bool IsValidFor(IGameWorld gameWorld, ABaseCell cell) => (cell.Data.TerrainTilePreset!.TerrainTags & AllowUnitMovementOn) != 0;

    public I2UniversalTranslation GetResearchRequiredToMoveTranslation(string researchTerm, string tileTerm) =>
        TechnologyLockedInfoPreset!.GetUniversalTranslation(researchTerm, tileTerm);
}

/// <summary>Opens terrain to all units.</summary>
public sealed class UnitMovementTechnologyPreset : AUnitMovementTechnologyPreset
{
    public override void OnUnlockTechnology(ABasePlayer player, IGameWorld gameWorld) => player.AllowUnitMovementOn(AllowUnitMovementOn);
    public override void OnLoadUnlockedTechnology(ABasePlayer player, IGameWorld gameWorld) => player.AllowUnitMovementOn(AllowUnitMovementOn);
}
