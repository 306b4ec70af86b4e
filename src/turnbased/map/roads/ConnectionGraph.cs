namespace Tavu.TurnBasedGame.Map;

/// <summary>
/// Knows which cells are joined, however far apart: each cell of a network is in one group. Groups melt together when
/// a cell is added between them, and fall apart when one is taken out.
/// </summary>
public abstract class ConnectionGraph<TGroup> : IDisposable where TGroup : Group<ABaseCell>
{
    private readonly Dictionary<ABaseCell, TGroup> _cellToGroup = [];
    private readonly List<TGroup> _groups = [];

    /// <summary>A cell was added beside cells of the group, which may have joined others to it.</summary>
    public event Action<TGroup>? OnGraphMerge;

    public IReadOnlyList<TGroup> Groups => _groups;
    /// <summary>The last number that a group got.</summary>
    public int CurrentGraphID { get; protected set; }

    public TGroup? GetGroup(ABaseCell cell) => _cellToGroup.GetValueOrDefault(cell);

    /// <summary>Finds everything that is joined to these cells.</summary>
    public void Initialize(IEnumerable<ABaseCell> initialCells, IConnectionValidator connectionValidator)
    {
        foreach (var cell in initialCells)
            if (GetGroup(cell) == null)
                Grow(ListNewGroup(), cell, connectionValidator);
    }

    /// <summary>A way leads over the cell now.</summary>
    public void AddNewConnection(ABaseCell cell, IConnectionValidator connectionValidator)
    {
        var group = GetGroup(cell);
        if (group != null)
            Debug.LogWarning("Cell is already in a Graph");
        group ??= GetNeighbours(cell, connectionValidator).Select(GetGroup).FirstOrDefault(found => found != null);
        var isNew = group == null;
        group ??= ListNewGroup();
        Grow(group, cell, connectionValidator);
        if (!isNew)
            OnGraphMerge?.Invoke(group);
    }

    /// <summary>Something that carried a way has left the cell. What is left there may still carry one.</summary>
    public void RemoveConnection(ABaseCell removedCell, IConnectionValidator connectionValidator)
    {
        if (GetGroup(removedCell) is not { } group)
            return;
        var cells = group.Items.ToArray();
        foreach (var cell in cells)
            _cellToGroup.Remove(cell);
        group.Clear();
        _groups.Remove(group);
        // What hangs together with the first cell keeps the group.
        foreach (var cell in cells)
        {
            if (GetGroup(cell) != null || !connectionValidator.IsConnected(cell, cell))
                continue;
            if (group.Items.Count > 0)
                group = GetNewGroup();
            _groups.Add(group);
            Grow(group, cell, connectionValidator);
        }
    }

    public void Dispose()
    {
        OnGraphMerge = null;
        _cellToGroup.Clear();
        _groups.Clear();
        GC.SuppressFinalize(this);
    }

    protected abstract TGroup GetNewGroup();

    private TGroup ListNewGroup()
    {
        var group = GetNewGroup();
        _groups.Add(group);
        return group;
    }

    /// <summary>Takes in the cell and all that is joined to it, with the groups that it meets.</summary>
    private void Grow(TGroup group, ABaseCell start, IConnectionValidator connectionValidator)
    {
        var queue = new Queue<ABaseCell>();
        Add(start);
        while (queue.TryDequeue(out var cell))
            foreach (var neighbour in GetNeighbours(cell, connectionValidator))
                if (GetGroup(neighbour) is not { } other)
                    Add(neighbour);
                else if (other != group)
                    CombineGraphs(group, other);

        void Add(ABaseCell cell)
        {
            if (_cellToGroup.TryAdd(cell, group))
                group.AddItem(cell);
            queue.Enqueue(cell);
        }
    }

    private void CombineGraphs(TGroup targetGroup, TGroup combinedGroup)
    {
        targetGroup.AddRange(combinedGroup.Items);
        foreach (var cell in combinedGroup.Items)
            _cellToGroup[cell] = targetGroup;
        combinedGroup.Clear();
        _groups.Remove(combinedGroup);
    }

    /// <summary>Those that carry a way, and to which and from which one leads: a port opens onto every cell beside it, even a bare one.</summary>
    private static IEnumerable<ABaseCell> GetNeighbours(ABaseCell cell, IConnectionValidator connectionValidator)
    {
        foreach (var neighbour in cell.GetCachedNeighbours() ?? [])
            if (neighbour.Exists() && connectionValidator.IsConnected(cell, neighbour) && connectionValidator.IsConnected(neighbour, cell)
                && connectionValidator.IsConnected(neighbour, neighbour))
                yield return neighbour;
    }
}

public sealed class RoadConnectionGraph : ConnectionGraph<CityGroup>
{
    protected override CityGroup GetNewGroup() => new(++CurrentGraphID);
}
