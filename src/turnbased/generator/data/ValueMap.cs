namespace Tavu.TurnBasedGame.Map.NodeGenerator.Data;

/// <summary>One value for each cell of a rectangular map, row by row.</summary>
public class ValueMap<T>
{
    public ValueMap(Size size) : this(size, new T[Math.Max(0, size.Length)]) { }

    /// <summary>Keeps the array itself.</summary>
    public ValueMap(Size size, T[] values)
    {
        if (size.Width < 1 || size.Height < 1)
            throw new ArgumentException("ValueMap cannot have size with with a dimension smaller than 1!");
        if (values.Length != size.Length)
            throw new ArgumentException("Map size and array value count do not correspond!");
        Size = size;
        Values = values;
    }

    public T[] Values { get; }
    public Size Size { get; }

    public bool IsPositionValid(int x, int y) => Size.Contains(x, y);
    public bool IsPositionValid(MapEntry<T> entry) => IsPositionValid(entry.X, entry.Y);

    /// <summary>Whether the cell lies further inside than the given number of cells.</summary>
    public bool IsOutsideRimDistance(Position2D position, int rimDistanceToCheck) =>
        rimDistanceToCheck < 1
        || (position.x > rimDistanceToCheck && position.x < Size.Width - rimDistanceToCheck
            && position.y > rimDistanceToCheck && position.y < Size.Height - rimDistanceToCheck);

    public virtual ValueMap<T> GetCopy() => new(Size, GetValuesCopy());
    public T[] GetValuesCopy() => (T[])Values.Clone();

    /// <summary>For inner loops: the cell must lie on the map.</summary>
    public T GetValueAt_noCheck(int x, int y) => Values[x + y * Size.Width];
    public void SetValueAt_noCheck(int x, int y, T value) => Values[x + y * Size.Width] = value;

    /// <summary>Fails beyond the map's first and last cell; a column beyond the end of a row is read from the next row.</summary>
    public T GetValueAt(int x, int y) => GetValueAt_noCheck(x, y);

    public bool TryGetValueAt(int x, int y, [MaybeNullWhen(false)] out T value)
    {
        var valid = IsPositionValid(x, y);
        value = valid ? GetValueAt_noCheck(x, y) : default;
        return valid;
    }

    /// <summary>Does nothing beyond the map.</summary>
    public void SetValueAt(int x, int y, T value)
    {
        if (IsPositionValid(x, y))
            SetValueAt_noCheck(x, y, value);
    }

    public void SetValueAt_Exception(int x, int y, T value)
    {
        if (!IsPositionValid(x, y))
            throw new IndexOutOfRangeException($"({x}, {y}) is not on the map of {Size}");
        SetValueAt_noCheck(x, y, value);
    }

    public MapEntry<T> GetValueEntryAt_noCheck(int x, int y) => new(x, y, true, GetValueAt_noCheck(x, y));

    /// <summary>Not valid beyond the map.</summary>
    public MapEntry<T> GetValueEntryAt(int x, int y) =>
        IsPositionValid(x, y) ? GetValueEntryAt_noCheck(x, y) : new MapEntry<T>(x, y, false, default!);

    public MapEntry<T> GetValueEntryAt_Exception(int x, int y) => GetValueEntryAt_noCheck(x, y);

    public void SetValueEntry_noCheck(MapEntry<T> entry)
    {
        if (entry.IsValid)
            SetValueAt_noCheck(entry.X, entry.Y, entry.Value);
    }

    /// <summary>Does nothing for an entry that is not valid or lies beyond the map.</summary>
    public void SetValueEntry(MapEntry<T> entry)
    {
        if (entry.IsValid)
            SetValueAt(entry.X, entry.Y, entry.Value);
    }

    public void SetValueEntry_Exception(MapEntry<T> entry)
    {
        if (!entry.IsValid)
            throw new ArgumentException("Trying to set invalid value");
        SetValueAt_Exception(entry.X, entry.Y, entry.Value);
    }

    protected internal Position2D IndexToPosition(int index) => new(index % Size.Width, index / Size.Width);
}
