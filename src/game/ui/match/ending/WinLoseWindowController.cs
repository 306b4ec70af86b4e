using Engine.Animation;
using Engine.Audio;
using Tavu.Utils.Animations;

namespace UI.LevelUI;

/// <summary>The first word of a result. It goes by itself when its animation has ended.</summary>
public sealed class WinLoseWindowController : BaseWindowController
{
    private const string EndedID = "Ended";

    [Authored] private SceneObject winGO = null!;
    [Authored] private Animator winAnimator = null!;
    [Authored] private SceneObject loseGO = null!;
    [Authored] private Animator loseAnimator = null!;

    private bool _win;

    /// <param name="context">Whether the player has won.</param>
    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        if (context is not bool win)
            return;
        _win = win;
        winGO.SetActive(win);
        loseGO.SetActive(!win);
        if ((win ? winAnimator : loseAnimator).GetBehaviours<AnimationCallbacks>().Find(callbacks => callbacks.AnimationID == EndedID) is { } ended)
            ended.OnCompleteEvent += CloseOnce;
    }

    public override void OnWindowOpened()
    {
        base.OnWindowOpened();
        SoundSystem.Play(_win ? "MatchWinMusic" : "MatchLostMusic");
    }

    /// <summary>An animation that has ended says so in every frame.</summary>
    private void CloseOnce()
    {
        if (State == WindowDetail.WindowState.Opened)
            CloseWindow();
    }
}
