using Tavu.DataStructures.MinMax;

namespace Tavu.View;

/// <summary>A value that some bar shows. Other code sets the value and leaves the look to the bar.</summary>
public abstract class AProgressBarController : Component
{
    [Authored] protected float _progress = 1;
    /// <summary>Keeps the value within the range.</summary>
    [Authored] public bool Constrain = true;
    [Authored] public MinMaxPair Range = new(0, 1);

    /// <summary>What is shown has changed, or is about to.</summary>
    public event Action<AProgressBarController>? OnChangeEvent;

    public virtual float Progress
    {
        get => _progress;
        set
        {
            SetProgress(value);
            ProgressChanged();
        }
    }

    /// <summary>What the bar shows at this moment.</summary>
    public abstract float DisplayedProgress { get; set; }

    public abstract Color FIllColor { set; }

    public virtual void SetProgress(float value) => _progress = Limit(value);
    public virtual void ProgressChanged() => RaiseChange();

    protected float Limit(float value) => Constrain ? Range.Clamp(value) : value;
    protected void RaiseChange() => OnChangeEvent?.Invoke(this);
}
