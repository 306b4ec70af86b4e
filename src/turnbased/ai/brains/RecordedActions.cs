/*
 * Copies the given actions into a list of its own, appends later ones at the end and tells its
 * listeners after each.
 */
namespace Tavu.TurnBasedGame.AI;

/// <summary>Actions in the order in which they were done.</summary>
public sealed class RecordedActions(IEnumerable<ISerializedEvent> actions) : IActionContainer
{
    private readonly List<ISerializedEvent> _actions = [.. actions];

    public event Action? OnChangeEvent;

    public int Count => _actions.Count;
    public ISerializedEvent GetActionAt(int index) => _actions[index];

    public void Add(ISerializedEvent serializedEvent)
    {
        // Stored before the event is raised, so that a listener already finds it.
        _actions.Add(serializedEvent);
        OnChangeEvent?.Invoke();
    }
}
