namespace Tavu.TurnBasedGame.Research;

/// <summary>Land units cross water by ship.</summary>
public class ShipTransportTechnologyPreset : AUnitTransformationTechnologyPreset
{

    public override bool AllowMovementToCell(BaseUnitPreset unitPreset, ABaseCell cell, ATechPlayer player) => throw new NotImplementedException();

    public override bool TryGetMovableTransformation(ICellTransformedMovable movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld,
        [NotNullWhen(true)] out ICellTransformedMovable? transformationResult, out Fixed64 moveCost) => throw new NotImplementedException();

    public override bool TryGetTransformationMovementCost(ICellTransformedMovable movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld, out Fixed64 moveCost) =>
        throw new NotImplementedException();

    public override bool TryGetEmbarkTransformation(ICellTransformedMovable? movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld,
        [NotNullWhen(true)] out BaseUnitPreset? transporterUnitPreset, out Fixed64 moveCost) => throw new NotImplementedException();

    public override bool TryGetDisembarkTransformation(ICellTransformedMovable? movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld, out Fixed64 moveCost) =>
        throw new NotImplementedException();
}
