/*
 * Asks the window manager each frame whether a window covers the view. Only when the answer
 * changes does it switch the input of the CanvasGroup, at once, and fade its alpha. The object
 * itself stays active.
 */
using Engine.Animation;
using Engine.Ui;

namespace UI.LevelUI;

/// <summary>Fades what lies above the windows while one of them covers the map. What flies to it still arrives.</summary>
[Requires(typeof(CanvasGroup))]
public sealed class HiddenByWindows : Component
{
    private const float FadeSeconds = 0.15f;

    private CanvasGroup _group = null!;
    private bool _isHidden;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _group = Require<CanvasGroup>();
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        var isHidden = AGame.TryGetService(out WindowManager? windows) && windows.OpenedWindows.Exists(Covers);
        if (isHidden == _isHidden)
            return;
        _isHidden = isHidden;
        (_group.Interactable, _group.BlocksPointer) = (!isHidden, !isHidden);
        // When windows open and close within FadeSeconds, the earlier fade would otherwise go on
        // writing alpha against the new one.
        Tweens.KillAll(_group);
        _group.TweenAlpha(isHidden ? 0 : 1, FadeSeconds).RealTime();
    }

    private static bool Covers(WindowDetail window) =>
        window.State is WindowDetail.WindowState.Opening or WindowDetail.WindowState.Opened && window.WindowController is { WindowOccludesView: not WindowOccludingView.Never };
}
