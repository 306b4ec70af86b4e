namespace Tavu.TurnBasedGame.Units;

public interface IPriorityQueue<TPriority, T>
{
    int Count { get; }
    void Enqueue(T item, TPriority priority);

    /// <summary>Takes out the item with the smallest priority.</summary>
    T Dequeue();
}

public interface IFloatPriorityQueue<T> : IPriorityQueue<float, T>;

public readonly record struct PriorityQueueNode<TPriority, T>(T Item, TPriority Priority) : IComparable<PriorityQueueNode<TPriority, T>>
    where TPriority : IComparable<TPriority>
{
    public int CompareTo(PriorityQueueNode<TPriority, T> other) => Priority.CompareTo(other.Priority);
}

/// <summary>
/// The queue of the path searches. Which of several equal ways is taken depends on the order in which it gives out items of equal
/// priority: A, B, C come out as A, C, B. An item may wait in it several times.
/// </summary>
/// <param name="count">For how many items it makes room at first.</param>
public class HeapPriorityQueue<TPriority, T>(int count = 0) : IPriorityQueue<TPriority, T> where TPriority : IComparable<TPriority>
{
    /// <summary>The children of the node at i are at 2i + 1 and 2i + 2, and never smaller.</summary>
    private readonly List<PriorityQueueNode<TPriority, T>> _queue = new(count);

    public int Count => _queue.Count;

    public void Enqueue(T item, TPriority priority)
    {
        var node = new PriorityQueueNode<TPriority, T>(item, priority);
        var index = _queue.Count;
        _queue.Add(node);
        while (index > 0)
        {
            var parent = (index - 1) / 2;
            if (node.CompareTo(_queue[parent]) >= 0)
                break;
            _queue[index] = _queue[parent];
            index = parent;
        }
        _queue[index] = node;
    }

    public T Dequeue()
    {
        var first = _queue[0].Item;
        var node = _queue[^1];
        _queue.RemoveAt(_queue.Count - 1);
        if (_queue.Count == 0)
            return first;
        var index = 0;
        for (var child = 1; child < _queue.Count; child = 2 * index + 1)
        {
            if (child + 1 < _queue.Count && _queue[child + 1].CompareTo(_queue[child]) < 0)
                child++;
            if (node.CompareTo(_queue[child]) <= 0)
                break;
            _queue[index] = _queue[child];
            index = child;
        }
        _queue[index] = node;
        return first;
    }

    public void Clear() => _queue.Clear();
}

public sealed class HeapPriorityQueue<T>(int count = 0) : HeapPriorityQueue<float, T>(count), IFloatPriorityQueue<T>;
