namespace Tavu.View.Window.Blur;

/// <summary>The soft picture of what lies behind a window.</summary>
public abstract class AWindowBlurredBackground : Component
{
    public abstract void CreateBackground();
    public abstract void ReleaseBackground();
}
