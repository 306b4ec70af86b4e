namespace Tavu.TurnBasedGame.Map;

/// <summary>Taps, selection and marks. The match hears of them over its event bus, if there is one.</summary>
public abstract partial class ABaseCell
{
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
}
