namespace Tavu.TurnBasedGame.Research;

/// <summary>
/// Lets units change their form to go where they could not go, as by boat. Path searches ask for the form that a unit would
/// have there, the moves themselves for its boat and the price of the step.
/// </summary>
public abstract class AUnitTransformationTechnologyPreset : TechnologyPreset
{
    public override TechnologyType Type => TechnologyType.Movement;

    /// <summary>Whether such a unit may be there in its other form.</summary>
    public abstract bool AllowMovementToCell(BaseUnitPreset unitPreset, ABaseCell cell, ATechPlayer player);

    public abstract bool TryGetMovableTransformation(ICellTransformedMovable movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld,
        [NotNullWhen(true)] out ICellTransformedMovable? transformationResult, out Fixed64 moveCost);

    /// <summary>The price of the same step.</summary>
    public abstract bool TryGetTransformationMovementCost(ICellTransformedMovable movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld, out Fixed64 moveCost);

    public abstract bool TryGetEmbarkTransformation(ICellTransformedMovable? movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld,
        [NotNullWhen(true)] out BaseUnitPreset? transporterUnitPreset, out Fixed64 moveCost);

    public abstract bool TryGetDisembarkTransformation(ICellTransformedMovable? movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld, out Fixed64 moveCost);
}

/// <summary>A kind of unit that walks.</summary>
public interface ILandUnitPreset
{
    /// <summary>The ship that it becomes on water; without one it takes whatever ship its player's technology has.</summary>
    BaseUnitPreset? WaterUnitOverride { get; }
}
