namespace Larkmere.Tests.Map;

/// <summary>Base of tests on a running match whose cities hear and tell of what happens.</summary>
public abstract class CityFixture : MapFixture
{
    protected CityFixture()
    {
        AGame.RegisterService<IMapEventAggregator>(Events);
        AGame.RegisterService<IMapSequencer>(Sequencer);
        PrepareMatch();
        World = NewWorld();
        Player = World.Players[1];
    }

    protected TestWorld World { get; }
    protected TestPlayer Player { get; }

    /// <summary>Before the players have their own copies of anything.</summary>
    protected virtual void PrepareMatch() { }

    protected TestCity NewCity(int x, int y, TestPlayer? owner) => (TestCity)World.CreateNewCity(Match.CityPreset, CellAt(World, x, y), 0, owner, Direction.N);

    protected static TestPlayerPersistentData RecordOf(TestPlayer player) => (TestPlayerPersistentData)player.Data;

    /// <summary>All events of one kind from now on.</summary>
    protected List<T> Watch<T>() where T : IEvent
    {
        List<T> events = [];
        Events.Register<T>(events.Add);
        return events;
    }
}
