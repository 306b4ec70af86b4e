using Tavu.Currency;
using Tavu.Modules;
using Tavu.TurnBasedGame.AI;
using Tavu.TurnBasedGame.Map.Controls;
using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.Map;

public interface ITeamEntity
{
    int TeamNumber { get; }
}

/// <summary>A kingdom of the match: the top of the ownership tree.</summary>
public interface IPlayer : IOwnerEntity, ITeamEntity
{
    IPlayerPersistentData BaseData { get; }
    Wallet Wallet { get; }
    int PlayerNumber { get; }

    /// <summary>Whether the human before the screen plays it.</summary>
    bool IsLocalPlayer { get; }
    string? PlayerName { get; }

    /// <summary>Where it last looked at the map. Not saved, and none before it has looked.</summary>
    CameraPreset? LastCameraPreset { get; set; }

    /// <summary>Terrain that these units may enter though their kind may not.</summary>
    TerrainTag GetAllowUnitMovementMaskFor(BaseUnitPreset? unitPreset);
    void Initialize(ISaveObjectDirty saveObjectDirty, IReadOnlyList<ABaseCurrencyDefinition> currencyDefinitions, IRelationsManager relationsManager);

    /// <summary>A new one at every call.</summary>
    PlayerBrain GetBrainInstance();
    void AllowUnitMovementOn(TerrainTag terrainTag);
}

/// <summary>A player who researches.</summary>
public interface ITechPlayer : IPlayer, IHasReadonlyEffectContainer
{
    ResearchTree ResearchTree { get; }

    /// <summary>Whether a unit changes its form when it steps onto the cell, as into a boat, and what the step costs.</summary>
    bool TryGetMovableTransformation(ICellTransformedMovable movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld world,
        [NotNullWhen(true)] out ICellTransformedMovable? transformed, out Fixed64 moveCost);
    bool TryGetTransformationMovementCost(ICellTransformedMovable movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld world, out Fixed64 moveCost);
}
