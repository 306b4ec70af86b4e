using Engine.Hosting;

namespace Tavu.Timer;

/// <summary>What is called, in order, when the timer of one id expires.</summary>
internal sealed class ExpiredCallback
{
    private readonly List<Action<ITimerInfo>> _actions = [];

    public void AddAction(Action<ITimerInfo> action)
    {
        if (!_actions.Contains(action))
            _actions.Add(action);
    }

    public void RemoveAction(Action<ITimerInfo> action) => _actions.Remove(action);

    public void Execute(ITimerInfo timer)
    {
        foreach (var action in _actions.ToArray())
            Guard.Call(action, timer);
    }
}
