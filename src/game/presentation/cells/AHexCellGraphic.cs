namespace Map.Presentation;

/// <summary>The picture of a cell as the rules know it.</summary>
public abstract class AHexCellGraphic : Component
{
    private bool _isStatic;

    /// <summary>It does not move, so it is drawn as one with its neighbours.</summary>
    public bool IsStatic
    {
        get => _isStatic;
        set
        {
            if (_isStatic != value)
                SetStaticState(value, update: true);
        }
    }

    /// <summary>It is rising out of the fog now.</summary>
    public bool IsAnimatingReveal { get; set; }
    /// <summary>A cloud lies on it, or is just leaving.</summary>
    public abstract bool IsCovered { get; }
    public abstract HexCell? TargetCell { get; }

    public void SetStaticState(bool state, bool update)
    {
        _isStatic = state;
        if (update)
            UpdateState(false);
    }

    public abstract void UpdateState(bool forceUpdate);

    /// <param name="duration">In seconds, like the delay.</param>
    public abstract void AnimateCellReveal(IMapSequencer mapSequencer, float duration, float delay);
    public abstract void AnimateHideCellShadow(IMapSequencer mapSequencer, float duration, float delay);
    public abstract void AnimateShowCellShadow(IMapSequencer mapSequencer, float duration, float delay);

    public abstract void MarkAsReachable();
    public abstract void MarkAsPath();
    public abstract void MarkAsHighlighted();
    public abstract void MarkAsSelected();
    public abstract void UnMark();
}
