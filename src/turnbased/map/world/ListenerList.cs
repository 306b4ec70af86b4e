using Engine.Hosting;

namespace Tavu.TurnBasedGame.Map;

/// <summary>A list that may change while it is walked: what is added is still called, what is removed is not.</summary>
internal sealed class ListenerList<T> where T : class
{
    private readonly List<T?> _listeners = new(32);
    private int _walks;

    public void Add(T listener) => _listeners.Add(listener);

    public void Remove(T listener)
    {
        var index = _listeners.IndexOf(listener);
        if (index < 0)
            return;
        // A walk goes by number: places only close up after it.
        if (_walks > 0)
            _listeners[index] = null;
        else
            _listeners.RemoveAt(index);
    }

    public void ForEach(Action<T> call)
    {
        _walks++;
        try
        {
            for (var i = 0; i < _listeners.Count; i++)
                if (_listeners[i] is { } listener && listener.Exists())
                    Guard.Tell(listener, call);
        }
        finally
        {
            if (--_walks == 0)
                _listeners.RemoveAll(listener => listener == null);
        }
    }
}
