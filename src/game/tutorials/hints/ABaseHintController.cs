using UI.LevelUI;

namespace Hints;

/// <summary>Something worth doing, if the player hesitates. Each kind knows how to find it, how to show it, and when it is done.</summary>
public abstract class ABaseHintController
{
    [Authored] public HintWindowController.HintInputArgument InputArg = new("", "", null);
    /// <summary>Comes again in each turn of the player.</summary>
    [Authored] public bool ResetOnNewTurn;
    /// <summary>The highest that makes sense is shown.</summary>
    [Authored] private int _priority = 1;

    protected AGameStateController _gameStateController = null!;

    public Action? OnHintCompleted { get; set; }
    public bool IsCompleted { get; protected set; }
    public int ItemPriority => IsHintRelevant() ? _priority : int.MinValue;

    protected IGameWorld World => _gameStateController.World;
    protected IPlayer Player => World.CurrentPlayer!;
    protected IMapEventAggregator Events => World.MapEventAggregator;
    /// <summary>What rivals do completes nothing.</summary>
    protected bool IsRivalsTurn => _gameStateController.GameState is AITurnState;

    public abstract Vector3 HintPosition { get; }

    public void InitializeHint(AGameStateController gameStateController)
    {
        _gameStateController = gameStateController;
        IsCompleted = false;
    }

    public abstract void OnDisplayHint();
    /// <summary>Looks for the thing anew.</summary>
    public abstract void UpdateHint();

    public virtual bool IsHintRelevant() => true;
    public virtual void ResetHint() => IsCompleted = false;
    public virtual void FocusOnHintContext() => Events.Trigger(new DeselectAllEvent());
    public virtual void HintWindowClosed() { }

    public virtual void CompleteHint()
    {
        OnHintCompleted?.Invoke();
        IsCompleted = true;
    }
}
