namespace Tavu.TurnBasedGame.Map;

/// <summary>Things that hang together.</summary>
public class Group<T>(int id)
{
    private readonly List<T> _items = [];

    public int ID { get; } = id;
    public IReadOnlyList<T> Items => _items;

    public void AddItem(T item) => _items.Add(item);
    public void AddRange(IEnumerable<T> items) => _items.AddRange(items);
    public void Clear() => _items.Clear();
}

/// <summary>Cells that are joined by roads and ports.</summary>
public sealed class CityGroup(int id) : Group<ABaseCell>(id)
{
    /// <summary>Looked up at every call, since a village gives way to a city on the same cell.</summary>
    public IEnumerable<BaseCity> Cities => Items.SelectMany(cell => cell.GetMapEntitiesOnCell<BaseCity>() ?? []);
}
