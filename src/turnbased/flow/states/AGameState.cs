namespace Tavu.TurnBasedGame.Flow;

/// <summary>What taps on the map mean at the moment. The controller of the match holds one and hands it every tap.</summary>
public abstract class AGameState(AGameStateController gameStateController)
{
    protected AGameStateController GameStateController { get; } = gameStateController;

    public virtual void OnUnitClicked(ABaseUnit unit) { }
    public virtual void OnCellDehighlighted(ABaseCell cell) => cell.UnMark();
    public virtual void OnCellHighlighted(ABaseCell cell) => cell.MarkAsHighlighted();
    public virtual void OnCellClicked(ABaseCell cell) { }
    public virtual void OnStateEnter() { }
    public virtual void OnStateExit() { }
}

/// <summary>A state that is about one thing, for which the interface opens a panel.</summary>
public interface IHasTargetObject
{
    object? Target { get; }
}

public interface IHasTargetObject<out T> : IHasTargetObject
{
    new T Target { get; }
}

/// <summary>Both states are the same object when a selection was entered anew.</summary>
public readonly record struct GameStateChangedEvent(AGameStateController GameStateController, AGameState? CurrentState, AGameState? PreviousState) : IEvent;
