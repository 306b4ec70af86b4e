/*
 * Holds a fixed number of elements in one array used as a ring, so that pushing and popping at
 * either end moves no other element. _start is the slot of the front and Count the number of
 * elements; the rest of the positions follow from these through Wrap. Indices from outside count
 * from the front and are checked by SlotOf before they become slots.
 */
namespace Tavu.BugReport;

/// <summary>Keeps as many elements as it has slots. What is pushed into a full one takes the place of the element at the other end.</summary>
public sealed class CircularBuffer<T> : IReadOnlyList<T>
{
    private readonly T[] _buffer;
    private int _start;

    public CircularBuffer(int capacity) : this(capacity, []) { }

    /// <summary>
    /// The first of the items becomes the front. They are copied, so the caller's array stays its
    /// own.
    /// </summary>
    public CircularBuffer(int capacity, T[] items)
    {
        if (capacity < 1)
            throw new ArgumentException("Circular buffer cannot have negative or zero capacity.", nameof(capacity));
        ArgumentNullException.ThrowIfNull(items);
        if (items.Length > capacity)
            throw new ArgumentException("Too many items to fit circular buffer", nameof(items));
        _buffer = new T[capacity];
        items.CopyTo(_buffer, 0);
        Count = items.Length;
    }

    public int Capacity => _buffer.Length;
    public int Count { get; private set; }
    public bool IsFull => Count == Capacity;
    public bool IsEmpty => Count == 0;

    public T Front => this[Filled("Cannot access an empty buffer.", 0)];
    public T Back => this[Filled("Cannot access an empty buffer.", Count - 1)];

    /// <summary>Counted from the front.</summary>
    public T this[int index]
    {
        get => _buffer[SlotOf(index)];
        set => _buffer[SlotOf(index)] = value;
    }

    public void PushBack(T item)
    {
        // In a full buffer the slot behind the back is that of the front: with capacity 3 and
        // _start 0, Wrap(3) is 0. The oldest is overwritten there and _start moves on to 1.
        _buffer[Wrap(_start + Count)] = item;
        if (IsFull)
            _start = Wrap(_start + 1);
        else
            Count++;
    }

    public void PushFront(T item)
    {
        // From _start 0 with capacity 3 this steps to slot 2. In a full buffer that is the slot of
        // the back, which is lost.
        _start = Wrap(_start - 1);
        _buffer[_start] = item;
        if (!IsFull)
            Count++;
    }

    public void PopBack()
    {
        // The slot is cleared so that the array does not keep the element alive.
        this[Filled("Cannot take elements from an empty buffer.", Count - 1)] = default!;
        Count--;
    }

    public void PopFront()
    {
        this[Filled("Cannot take elements from an empty buffer.", 0)] = default!;
        _start = Wrap(_start + 1);
        Count--;
    }

    /// <summary>
    /// The slots keep their contents until they are overwritten, but with Count at 0 the indexer
    /// reaches none of them.
    /// </summary>
    public void Clear() => _start = Count = 0;

    public T[] ToArray() => [.. this];

    public IEnumerator<T> GetEnumerator()
    {
        for (var i = 0; i < Count; i++)
            yield return this[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>
    /// Capacity is added first because % keeps the sign in C#: -1 would stay -1. PushFront goes no
    /// lower than that.
    /// </summary>
    private int Wrap(int slot) => (slot + Capacity) % Capacity;

    /// <summary>
    /// Runs before the indexer, so an empty buffer gives InvalidOperationException here and not
    /// IndexOutOfRangeException.
    /// </summary>
    private int Filled(string complaint, int index) => IsEmpty ? throw new InvalidOperationException(complaint) : index;

    private int SlotOf(int index) =>
        IsEmpty ? throw new IndexOutOfRangeException($"Cannot access index {index}. Buffer is empty")
        : index < 0 || index >= Count ? throw new IndexOutOfRangeException($"Cannot access index {index}. Buffer size is {Count}")
        : Wrap(_start + index);
}
