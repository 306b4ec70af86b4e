namespace Tavu.TurnBasedGame.Map;

/// <summary>Taps, selection and marks. The match hears of them over its event bus, if there is one.</summary>
public abstract partial class ABaseCell
{
    public virtual void OnTap(Vector2 screenPosition, RayHit hit) => Raise(new CellClickedEvent(this, hit.Point));
    public virtual void OnClicked() => Raise(new CellClickedEvent(this, Transform.Position));

    public virtual void CellSelectedHandler()
    {
        MarkAsSelected();
        IsSelected = true;
        Raise(new CellSelectedEvent(this));
    }

    public virtual void CellDeselectedHandler()
    {
        UnMark();
        IsSelected = false;
        Raise(new CellDeselectedEvent(this));
    }

    /// <summary>In the world, without turning.</summary>
    public abstract Vector3 GetCellDimensions();
    public abstract void MarkAsReachable();
    public abstract void MarkAsPath();
    public abstract void MarkAsHighlighted();
    public abstract void MarkAsSelected();
    public abstract void UnMark();

    private static void Raise<T>(T eventData) where T : IEvent
    {
        if (AGame.TryGetService(out IMapEventAggregator? events))
            events.Trigger(eventData);
    }
}
