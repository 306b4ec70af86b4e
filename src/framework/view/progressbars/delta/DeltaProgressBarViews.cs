/*
 * Draws the two layers of a delta bar, either by the fill amount of images or by anchored fills
 * with separate graphics for the colour. The base class decides which layer gets which fill, and
 * the classes here write it and read it back. References may be left empty: writes are then
 * skipped and fills read as 0.
 */
using Engine.Ui;

namespace Tavu.View;

/// <summary>Fills two images.</summary>
public sealed class DeltaProgressBarView : ABaseDeltaProgressBarView
{
    [Authored] public Image? MainFillImage;
    [Authored] public Image? DeltaFillImage;

    /// <summary>
    /// A missing image gives the same 0 as an empty one, so the caller can't tell them apart.
    /// </summary>
    public override float GetMainFill() => MainFillImage.OrNull()?.FillAmount ?? 0;
    public override float GetDeltaFill() => DeltaFillImage.OrNull()?.FillAmount ?? 0;
    public override void SetMainFill(float fill) => SetFill(MainFillImage, fill);
    public override void SetDeltaFill(float fill) => SetFill(DeltaFillImage, fill);
    public override void SetMainFillColor(Color color) => SetColor(MainFillImage, color);
    public override void SetDeltaFillColor(Color color) => SetColor(DeltaFillImage, color);

    private static void SetFill(Image? image, float fill)
    {
        if (image.Exists())
            image.FillAmount = fill;
    }

    /// <summary>
    /// Takes any Graphic and is internal, because the sliced view colours its layers with it too.
    /// </summary>
    internal static void SetColor(Graphic? graphic, Color color)
    {
        if (graphic.Exists())
            graphic.Color = color;
    }
}

/// <summary>Stretches two fills by their anchors, so that their rounded ends keep their form.</summary>
public sealed class DeltaProgressBarViewSliced : ABaseDeltaProgressBarView
{
    [Authored] public AnchoredProgressBarFill? MainFill;
    [Authored] public AnchoredProgressBarFill? DeltaFill;
    /// <summary>
    /// Gets the colour only; the size of the layer comes from its anchored fill, so a layer needs
    /// both references.
    /// </summary>
    [Authored] public Graphic? MainFillImage;
    [Authored] public Graphic? DeltaFillImage;

    /// <summary>
    /// Can be above 1 or below 0, since the anchored fill clamps its anchors and not the stored
    /// amount.
    /// </summary>
    public override float GetMainFill() => MainFill.OrNull()?.FillAmount ?? 0;
    public override float GetDeltaFill() => DeltaFill.OrNull()?.FillAmount ?? 0;
    public override void SetMainFill(float fill) => SetFill(MainFill, fill);
    public override void SetDeltaFill(float fill) => SetFill(DeltaFill, fill);
    public override void SetMainFillColor(Color color) => DeltaProgressBarView.SetColor(MainFillImage, color);
    public override void SetDeltaFillColor(Color color) => DeltaProgressBarView.SetColor(DeltaFillImage, color);

    private static void SetFill(AnchoredProgressBarFill? anchored, float fill)
    {
        if (anchored.Exists())
            anchored.FillAmount = fill;
    }
}
