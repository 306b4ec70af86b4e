using Map.Presentation;

namespace Map.World;

/// <summary>A cell of a match, with its picture and the rim of fog that may lie on it.</summary>
public class HexCell : AHexagonCell
{
    private const float ShownDepth = -0.3f;
    private const float ShadowDepth = -1.1f;

    private bool _isShadow;

    public event Action<ABaseCell>? OnShadowChangeEvent;

    public AHexCellGraphic? Graphics { get; set; }
    public override bool IsCovered => Graphics is { IsCovered: true };

    /// <summary>Unknown, but beside known land: fog is seen here.</summary>
    public bool IsShadow
    {
        get => _isShadow;
        set
        {
            if (value != _isShadow)
                SetShadowState(value, notify: true);
        }
    }

    public void SetShadowState(bool state, bool notify)
    {
        _isShadow = state;
        // Taps must hit the fog, which is higher than the land.
        Transform.LocalScale = Transform.LocalScale with { Z = state ? ShadowDepth : ShownDepth };
        if (!notify)
            return;
        OnShadowChange();
        OnShadowChangeEvent?.Invoke(this);
    }

    /// <summary>Nobody is told: all is looked at anew right after.</summary>
    public void ClearRevealedAndShadowState()
    {
        SetShadowState(false, notify: false);
        SetRevealedState(false, notify: false);
    }

    public HexCell? GetNeighborInDirection(Direction direction)
    {
        for (var i = 0; i < Neighbors?.Count; i++)
            if (Neighbors[i] is HexCell neighbour && GetNeighborDirection(neighbour) == direction)
                return neighbour;
        return null;
    }

    public override Vector3 GetCellDimensions() => Get<MeshCollider>()!.Bounds.Size;
    public override void MarkAsReachable() => Graphics.OrNull()?.MarkAsReachable();
    public override void MarkAsPath() => Graphics.OrNull()?.MarkAsPath();
    public override void MarkAsHighlighted() => Graphics.OrNull()?.MarkAsHighlighted();
    public override void MarkAsSelected() => Graphics.OrNull()?.MarkAsSelected();
    public override void UnMark() => Graphics.OrNull()?.UnMark();

    protected virtual void OnShadowChange() { }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        OnShadowChangeEvent = null;
        if (Graphics.OrNull() is { } graphics)
            Destroy(graphics.SceneObject);
        Graphics = null;
    }
}
