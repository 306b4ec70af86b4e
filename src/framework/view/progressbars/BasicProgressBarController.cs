/*
 * Shows the value of a bar with one image and no movement. ProgressChanged hands the value to the
 * view and then runs the base version. WhenCreated ends with ShowAtFirst, which derived classes
 * can replace to show the first value in their own way.
 */
using Engine.Ui;

namespace Tavu.View;

public class BasicProgressBarView : Component
{
    [Authored] public Image FillImage = null!;

    public void SetFill(float fill) => FillImage.FillAmount = fill;
    public void SetFillColor(Color color) => FillImage.Color = color;
}

/// <summary>Shows the value at once.</summary>
public class BasicProgressBarController : AProgressBarController
{
    [Authored] public BasicProgressBarView ProgressBarView = null!;

    /// <summary>
    /// Shown number and value are one here, so writing this changes the value itself.
    /// </summary>
    public override float DisplayedProgress { get => Progress; set => Progress = value; }
    public override Color FIllColor { set => ProgressBarView.SetFillColor(value); }

    public override void ProgressChanged()
    {
        ProgressBarView.SetFill(Progress);
        base.ProgressChanged();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        ShowAtFirst();
    }

    protected virtual void ShowAtFirst() => ProgressChanged();
}
