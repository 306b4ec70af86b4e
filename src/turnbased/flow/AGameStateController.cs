namespace Tavu.TurnBasedGame.Flow;

/// <summary>Leads through the turns of a match.</summary>
public abstract class AGameStateController : Component
{
    /// <summary>Tells whose turn has begun.</summary>
    public event Action<int>? OnNextTurnStarted;

    public abstract IGameWorld World { get; }
    public IMapEventAggregator? MapEventAggregator => AGame.HasInstance ? AGame.Service<IMapEventAggregator>() : null;
    public IMapSequencer? MapSequencer => AGame.HasInstance ? AGame.Service<IMapSequencer>() : null;

    protected void RaiseNextTurnStarted(int playerNumber) => OnNextTurnStarted?.Invoke(playerNumber);
}
