using Engine.Rendering;
using Engine.Ui;

namespace UI.Menu;

/// <summary>Gives each loading screen another picture. Some starts of the game have their own.</summary>
public sealed class LoadingScreenBackgroudChanger : Component
{
    [Authored] private List<Sprite> _LoadingVariants = [];
    /// <summary>By the number of the start.</summary>
    [Authored] private Dictionary<int, Sprite> _PreSelectedVariants = [];
    [Authored] private Image? _BkgImage;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        if (_LoadingVariants.Count > 0 && _BkgImage.Exists())
            _BkgImage.Sprite = _PreSelectedVariants.TryGetValue(SessionsCounterHandler.SessionsCounter, out var selected)
                ? selected : _LoadingVariants[GlobalRandom.Range(0, _LoadingVariants.Count)];
    }
}
