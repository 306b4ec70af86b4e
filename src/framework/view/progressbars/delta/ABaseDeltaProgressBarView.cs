namespace Tavu.View;

public enum BarMode { Increasing, Decreasing }

/// <summary>Two layers: a gain stands ahead of the main one until that has grown into it, a loss behind it until it has shrunk away.</summary>
public abstract class ABaseDeltaProgressBarView : Component
{
    private BarMode _currentMode;

    public void Setup(float targetFill, float currentFill)
    {
        _currentMode = targetFill < currentFill ? BarMode.Decreasing : BarMode.Increasing;
        SetMainFill(Math.Min(targetFill, currentFill));
        SetDeltaFill(Math.Max(targetFill, currentFill));
    }

    /// <summary>Moves the layer that has a way to go.</summary>
    public void SetDeltaProgress(float deltaProgress)
    {
        if (_currentMode == BarMode.Increasing)
            SetMainFill(deltaProgress);
        else
            SetDeltaFill(deltaProgress);
    }

    public abstract void SetMainFill(float fill);
    public abstract float GetMainFill();
    public abstract void SetMainFillColor(Color color);
    public abstract void SetDeltaFill(float fill);
    public abstract float GetDeltaFill();
    public abstract void SetDeltaFillColor(Color color);
}
