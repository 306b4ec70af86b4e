namespace Tavu.TurnBasedGame.Flow;

/// <summary>Stands in the scene of a match and gives it its event bus and its sequencer.</summary>
public abstract class AGameController : Component
{
    private readonly MapEventAggregator _mapEventAggregator = new();
    private readonly MapSequencer _mapSequencer = new();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        AGame.RegisterService<IMapEventAggregator>(_mapEventAggregator);
        AGame.RegisterService<IMapSequencer>(_mapSequencer);
    }

    protected override void WhenDestroyed()
    {
        AGame.UnregisterService<IMapEventAggregator>(_mapEventAggregator);
        AGame.UnregisterService<IMapSequencer>(_mapSequencer);
        base.WhenDestroyed();
    }
}
