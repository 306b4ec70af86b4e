namespace Map.Rules;

/// <summary>
/// Stands beside the rules and writes down what players do, turn by turn: bug reports take the present turn along, and testers play it
/// back. Computer players raise the same events as the human, so theirs are in it too.
/// </summary>
public sealed class ActionRecorder : Component
{
    private readonly EventSubscriptions _subscriptions = new();
    private AGameStateController? _gameStateController;
    private List<List<ISerializedEvent>> _recordedEvents = [];
    private List<ISerializedEvent> _turnEvents = [];

    /// <summary>One list for each turn since the match was opened; the last one is still being written.</summary>
    public IReadOnlyList<IReadOnlyList<ISerializedEvent>> Turns => _recordedEvents;

    public static string GetUniqueName(string fileName) => RecordedTurns.GetUniqueName(fileName);

    /// <summary>Keeps the present turn in a file. A failing write throws.</summary>
    /// <param name="dataAssetDictionary">All that the actions may name.</param>
    public void Save(string fileName, DataAssetDictionary dataAssetDictionary) => RecordedTurns.Save(fileName, dataAssetDictionary, _turnEvents);

    /// <summary>The present turn goes on from what the file holds; without a file from nothing.</summary>
    public void Load(string fileName, DataAssetDictionary dataAssetDictionary)
    {
        using var store = RecordedTurns.Open(fileName, dataAssetDictionary);
        _turnEvents = store.Data.Events!;
    }

    /// <summary>The present turn as a text.</summary>
    public string SerializeTurnEvents(DataAssetDictionary? customSOdDictionary) =>
        JsonNetDataStorageUtils.Serialize(_turnEvents, customSOdDictionary, typeof(List<ISerializedEvent>));

    public void HandlePlayerActionEvent(IPlayerActionEvent evt)
    {
        if (evt.Serialize() is { } record)
            _turnEvents.Add(record);
    }

    public void HandleTurnNumberChangeEvent(TurnNumberChangeEvent evt) => BeginTurn();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _gameStateController = Require<AGameStateController>();
        BeginTurn();
        AGame.RegisterService(this);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Listen();
    }

    /// <summary>The match may have got its bus only now.</summary>
    protected override void WhenStarted()
    {
        base.WhenStarted();
        Listen();
    }

    protected override void WhenDisabled()
    {
        _subscriptions.End();
        base.WhenDisabled();
    }

    protected override void WhenDestroyed()
    {
        if (AGame.HasInstance)
            AGame.UnregisterService(this);
        _gameStateController = null;
        _recordedEvents = [];
        _turnEvents = [];
        base.WhenDestroyed();
    }

    private void Listen()
    {
        if (_subscriptions.IsActive)
            return;
        var events = _gameStateController?.MapEventAggregator;
        _subscriptions.Add<IPlayerActionEvent>(events, HandlePlayerActionEvent);
        _subscriptions.Add<TurnNumberChangeEvent>(events, HandleTurnNumberChangeEvent);
    }

    private void BeginTurn() => _recordedEvents.Add(_turnEvents = []);
}
