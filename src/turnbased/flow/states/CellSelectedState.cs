using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>A cell is selected, and the player sees what can be done there.</summary>
public class CellSelectedState(AGameStateController gameStateController, ABaseCell cell) : AGameState(gameStateController), IHasTargetObject<ABaseCell>
{
    private TempList<AvailableTechnology>? _availableTechnologies;
    private TempList<AvailableTechnology>? _movementTechnologies;

    public ABaseCell BaseCell { get; } = cell;
    public virtual ABaseCell Target => BaseCell;
    object IHasTargetObject.Target => Target;

    /// <summary>These two are empty unless the state is the present one.</summary>
    public IReadOnlyList<AvailableTechnology> AvailableTechnologies => _availableTechnologies ?? (IReadOnlyList<AvailableTechnology>)[];

    /// <summary>They would let units come here.</summary>
    public IReadOnlyList<AvailableTechnology> AllowMovementTechnologies => _movementTechnologies ?? (IReadOnlyList<AvailableTechnology>)[];

    public override void OnStateEnter() => throw new NotImplementedException();
    public override void OnStateExit() => throw new NotImplementedException();
}
