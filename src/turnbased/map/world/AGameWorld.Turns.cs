using Engine.Hosting;

namespace Tavu.TurnBasedGame.Map;

/// <summary>Who is on the map, and who hears of turns.</summary>
public abstract partial class AGameWorld<TCell, TPlayer>
{
    private readonly ListenerList<IStartTurnListener> _startTurnListeners = new();
    private readonly ListenerList<IEndTurnListener> _endTurnListeners = new();

    /// <summary>Called for every entity that is placed on the map.</summary>
    public void OnMapEntityAddedToMap(IMapEntity mapEntity)
    {
        mapEntity.OnMapEntityDestroy += HandleMapEntityDestroy;
        if (mapEntity is IUniqueEntity unique)
            EntityDictionary[unique.EntityID] = unique;
        if (mapEntity is IStartTurnListener startListener)
            _startTurnListeners.Add(startListener);
        if (mapEntity is IEndTurnListener endListener)
            _endTurnListeners.Add(endListener);
        RegisterMapEntity(mapEntity);
    }

    public virtual void OnTurnStarted()
    {
        ForEachOwned<IStartMyTurnListener>(listener => listener.OnStartMyTurn(this));
        _startTurnListeners.ForEach(listener => listener.OnStartTurn(this));
    }

    public virtual void OnTurnEnded()
    {
        ForEachOwned<IEndMyTurnListener>(listener => listener.OnEndMyTurn(this));
        _endTurnListeners.ForEach(listener => listener.OnEndTurn(this));
    }

    /// <summary>For the concrete world's own lists.</summary>
    protected virtual void RegisterMapEntity(IMapEntity mapEntity) { }
    protected virtual void UnregisterMapEntity(IMapEntity mapEntity) { }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        ABaseCell.OnSearchVersionOverflow += ResetSearchVersions;
    }

    protected override void WhenDestroyed()
    {
        ABaseCell.OnSearchVersionOverflow -= ResetSearchVersions;
        base.WhenDestroyed();
    }

    private void HandleMapEntityDestroy(IMapEntity mapEntity)
    {
        mapEntity.OnMapEntityDestroy -= HandleMapEntityDestroy;
        // A match that is built again has new entities under the old ids before the old ones end.
        if (mapEntity is IUniqueEntity unique && EntityDictionary.GetValueOrDefault(unique.EntityID) == unique)
            EntityDictionary.Remove(unique.EntityID);
        if (mapEntity is IStartTurnListener startListener)
            _startTurnListeners.Remove(startListener);
        if (mapEntity is IEndTurnListener endListener)
            _endTurnListeners.Remove(endListener);
        UnregisterMapEntity(mapEntity);
    }

    /// <summary>Whatever the current player owns, from the top down. What dies or changes sides in a call is not called any more, and one that fails stops nobody else.</summary>
    private void ForEachOwned<T>(Action<T> call) where T : class
    {
        if (CurrentPlayer.OrNull() is not { } player)
            return;
        using var owned = TempList<IOwnedEntity>.GetList();
        player.GetOwnedEntitiesOfTypeAsEntities<T>(owned);
        foreach (var entity in owned)
            if (entity.Exists() && ReferenceEquals(entity.GetRootOwner(), player))
                Guard.Tell((T)entity, call);
    }

    private void ResetSearchVersions() => ABaseCell.ResetSearchVersions(Cells);
}
