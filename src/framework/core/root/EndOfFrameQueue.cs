using Engine.Hosting;

namespace Tavu.Core.GlobalManager;

/// <summary>
/// What is to be told once at the end of the frame, however often it was asked for. Who asks during the telling is still
/// heard: in the same pass, or in the next one if it was told already.
/// </summary>
internal sealed class EndOfFrameQueue<T> where T : class
{
    private readonly List<T> _waiting = [];
    private readonly HashSet<T> _told = [];

    public int Count => _waiting.Count;

    public void Add(T item)
    {
        if (!_waiting.Contains(item))
            _waiting.Add(item);
    }

    public bool Contains(T item) => _waiting.Contains(item);
    public bool Remove(T item) => _waiting.Remove(item);

    public void CallAll(Action<T> call)
    {
        while (TakeNext() is { } item)
            Guard.Tell(item, call);
        _told.Clear();
    }

    private T? TakeNext()
    {
        for (var i = 0; i < _waiting.Count; i++)
        {
            var item = _waiting[i];
            if (!_told.Add(item))
                continue;
            _waiting.RemoveAt(i);
            return item;
        }
        return null;
    }
}
