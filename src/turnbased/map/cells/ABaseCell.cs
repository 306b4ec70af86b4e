using Tavu.TurnBasedGame.Map.Controls;

namespace Tavu.TurnBasedGame.Map;

/// <summary>One place of the map: its terrain, what stands there, who has seen it. Cells of the same place are equal.</summary>
public abstract class ABaseCell : BaseEntityContainerBehaviour, IGraphNode, IEquatable<ABaseCell>, ITapHandler, IUnitSpawner
{
    private bool _isRevealed;

    public event Action<CellChangeEvent>? OnCellChangeEvent;
    public event Action<ABaseCell>? OnRevealedChangeEvent;

    /// <summary>The numbers are used up: the marks of all cells must be reset.</summary>
    public static event Action? OnSearchVersionOverflow;

    public IBaseCellPersistentData Data { get; private set; } = null!;

    /// <summary>In the order in which they came; null until the first one.</summary>
    public List<ABaseUnit>? Units { get; private set; }

    /// <summary>A unit stands here.</summary>
    public bool IsTaken { get; private set; }
    public bool IsSelected { get; private set; }

    /// <summary>Of the terrain and of all that stands here.</summary>
    public HashSet<string> AllTags { get; private set; } = [];

    public virtual Position2D OffsetCoord { get => Data.OffsetPosition; set => Data.OffsetPosition = value; }
    public virtual int MovementCost => Data.TerrainTilePreset!.MovementCost;

    /// <summary>For the player before the screen.</summary>
    public bool IsRevealed
    {
        get => _isRevealed;
        set
        {
            if (value != _isRevealed)
                SetRevealedState(value, notify: true);
        }
    }

    /// <summary>Known already, but its cloud has not gone yet: what stands here is not seen.</summary>
    public virtual bool IsCovered => false;

    /// <summary>
    /// A search over the map begins with a new number and leaves it on each cell that it visits, so nothing has to be cleared. Only
    /// one search may run at a time.
    /// </summary>
    public static byte CurrentSearchVersion { get; private set; }

    public byte SearchVersion { get; private set; }
    public bool IsSearched => SearchVersion == CurrentSearchVersion;

    public virtual void InitializeData(IBaseCellPersistentData data) => Data = data;

    public override void InitializeMapEntities(IMapEntityContainer container)
    {
        base.InitializeMapEntities(container);
        UpdateCellTags();
        IsTaken = container.ContainsMapEntity<ABaseUnit>();
        Units = container.GetMapEntities(Units);
    }

    public override bool TryGetWorldPosition(out Vector3 position)
    {
        position = Transform.Position;
        return true;
    }

    public virtual void SetRevealedState(bool state, bool notify)
    {
        _isRevealed = state;
        if (!notify)
            return;
        OnRevealedChange();
        OnRevealedChangeEvent?.Invoke(this);
    }

    public bool IsRevealedForPlayer(int playerNumber) => Data.IsRevealedForPlayer(playerNumber);
    public void SetRevealedForPlayer(int playerNumber, bool revealed) => Data.SetRevealedForPlayer(playerNumber, revealed);

    public virtual bool CanSpawnUnit() => !IsTaken;
    public virtual bool CanSpawnUnit(BaseUnitPreset unitPreset) => !IsTaken;

    public bool Equals(ABaseCell? other) =>
        ReferenceEquals(this, other) || (Data != null && other?.Data != null && OffsetCoord == other.OffsetCoord);

    public override bool Equals(object? obj) => Equals(obj as ABaseCell);
    public override int GetHashCode() => Data == null ? 0 : 37 * OffsetCoord.x + OffsetCoord.y + 31487;

    public abstract int GetCellDistance(ABaseCell? cell);
    public abstract bool TryGetCellDistance(ABaseCell? cell, out int distance);
    int IGraphNode.GetCellDistance(IGraphNode other) => GetCellDistance(other as ABaseCell);

    public abstract IReadOnlyList<ABaseCell?> FindNeighbours(IReadOnlyList<ABaseCell> cells);
    public abstract IReadOnlyList<ABaseCell?> CacheNeighbours(IReadOnlyList<ABaseCell> cells);

    /// <summary>Null until the cells of the map are linked. A list, so that walking it allocates nothing.</summary>
    public abstract List<ABaseCell?>? GetCachedNeighbours();

    /// <summary>Begins a search.</summary>
    public static byte IncrementCurrentSearchVersions()
    {
        CurrentSearchVersion++;
        if (CurrentSearchVersion == 0)
            OnSearchVersionOverflow?.Invoke();
        return CurrentSearchVersion;
    }

    public void MarkSearched() => SearchVersion = CurrentSearchVersion;

    public static void ResetSearchVersions(IReadOnlyList<ABaseCell>? cells)
    {
        if (cells == null)
            return;
        CurrentSearchVersion = 1;
        foreach (var cell in cells)
            cell.SearchVersion = 0;
    }

    public bool ContainsMapEntity<T>() where T : class => MapEntityContainer?.ContainsMapEntity<T>() ?? false;
    public bool ContainsAnyMapEntity(IReadOnlyList<Type>? types) => MapEntityContainer?.ContainsAnyMapEntity(types) ?? false;
    public T? GetMapEntityOnCell<T>() where T : class => MapEntityContainer?.GetMapEntity<T>();
    public bool TryGetMapEntityOnCell<T>([NotNullWhen(true)] out T? entity) where T : class => (entity = GetMapEntityOnCell<T>()) != null;

    [return: NotNullIfNotNull(nameof(destList))]
    public List<T>? GetMapEntitiesOnCell<T>(List<T>? destList = null) where T : class =>
        MapEntityContainer is { } container ? container.GetMapEntities(destList) : destList;

    /// <summary>Answers the number of calls.</summary>
    public int ForEachMapEntity<T>(Action<T> callback) where T : class => MapEntityContainer?.ForEachMapEntity(callback) ?? 0;

    public int ForEachMapEntity<T, TContext>(Action<T, TContext> callback, TContext context) where T : class =>
        MapEntityContainer?.ForEachMapEntity(callback, context) ?? 0;

    /// <summary>Whether one of the units is, say, an enemy of the entity.</summary>
    public bool ContainsUnitWithRelation(IRelatedEntity relatedEntity, IReadOnlyList<EntityRelation>? relations)
    {
        for (var i = 0; i < Units?.Count; i++)
            if (relations?.Contains(relatedEntity.GetRelationTo(Units[i])) == true)
                return true;
        return false;
    }

    public virtual void OnTap(Vector2 screenPosition, RayHit hit) => MapEvents.Raise(new CellClickedEvent(this, hit.Point));
    public virtual void OnClicked() => MapEvents.Raise(new CellClickedEvent(this, Transform.Position));

    public virtual void CellSelectedHandler()
    {
        MarkAsSelected();
        IsSelected = true;
        MapEvents.Raise(new CellSelectedEvent(this));
    }

    public virtual void CellDeselectedHandler()
    {
        UnMark();
        IsSelected = false;
        MapEvents.Raise(new CellDeselectedEvent(this));
    }

    /// <summary>In the world, without turning.</summary>
    public abstract Vector3 GetCellDimensions();
    public abstract void MarkAsReachable();
    public abstract void MarkAsPath();
    public abstract void MarkAsHighlighted();
    public abstract void MarkAsSelected();
    public abstract void UnMark();

    protected virtual void OnRevealedChange() => ForEachMapEntity<IVisualMapEntity>(static entity => entity.UpdateGraphic());

    protected override void HandleMapEntityAddedEvent(IMapEntity entity)
    {
        if (entity is ABaseUnit unit)
        {
            (Units ??= new(1)).Add(unit);
            IsTaken = true;
        }
        if (entity.Tags is { } tags)
            AllTags.UnionWith(tags);
        Announce(new(this, ChangeType.EntityAdded, entity));
    }

    protected override void HandleMapEntityRemoveEvent(IMapEntity entity)
    {
        if (entity is ABaseUnit unit && Units?.Remove(unit) == true)
            IsTaken = MapEntityContainer!.ContainsMapEntity<ABaseUnit>();
        UpdateCellTags();
        Announce(new(this, ChangeType.EntityRemove, entity));
    }

    protected override void WhenDestroyed()
    {
        UnMark();
        base.WhenDestroyed();
        Data = null!;
        Units = null;
        OnCellChangeEvent = null;
        OnRevealedChangeEvent = null;
        AllTags = null!;
    }

    private void UpdateCellTags()
    {
        AllTags.Clear();
        if (Data.TerrainTilePreset.OrNull()?.Tags is { } tags)
            AllTags.UnionWith(tags);
        MapEntityContainer?.CollectTags(AllTags);
    }

    private void Announce(CellChangeEvent change)
    {
        OnCellChangeEvent?.Invoke(change);
        MapEvents.Raise(change);
    }

    [ResetStatics]
    private static void ResetStatics()
    {
        CurrentSearchVersion = 0;
        OnSearchVersionOverflow = null;
    }
}
