namespace Tavu.Core.GlobalManager;

/// <summary>
/// Calls handlers in order of registration. They may come and go during a pass without another one being left out,
/// and one that fails is logged while the rest run on.
/// </summary>
internal sealed class HandlerList<T> where T : class
{
    private readonly List<T> _handlers = [];
    private int _current = -1;

    public int Count => _handlers.Count;

    public void Add(T handler) => _handlers.Add(handler);
    public bool Contains(T handler) => _handlers.Contains(handler);

    public void Clear() => _handlers.Clear();

    public bool Remove(T handler)
    {
        var index = _handlers.IndexOf(handler);
        if (index < 0)
            return false;
        _handlers.RemoveAt(index);
        if (index <= _current)
            _current--;
        return true;
    }

    public void CallAll(Action<T> call) => CallAll(static (handler, call) => call(handler), call);

    public void CallAll<TArgument>(Action<T, TArgument> call, TArgument argument)
    {
        for (_current = 0; _current < _handlers.Count; _current++)
        {
            var handler = _handlers[_current];
            try
            {
                if (handler.Exists())
                    call(handler, argument);
            }
            catch (Exception error)
            {
                Debug.LogException(error, handler);
            }
        }
        _current = -1;
    }
}
