using Engine.Ui;
using Tavu.View;

namespace Tavu.Loader;

public sealed class LoaderDisplay : ABaseLoaderDisplay
{
    [Authored] private Image? ImageLoading;

    protected override void SetFillAmount(float percentage)
    {
        if (ImageLoading.Exists())
            ImageLoading.FillAmount = percentage;
    }
}

/// <summary>For bars with rounded ends, which are stretched instead of cut.</summary>
public sealed class LoaderDisplaySliced : ABaseLoaderDisplay
{
    [Authored] private AnchoredProgressBarFill? ProgressBar;

    protected override void SetFillAmount(float percentage)
    {
        if (ProgressBar.Exists())
            ProgressBar.FillAmount = percentage;
    }
}
