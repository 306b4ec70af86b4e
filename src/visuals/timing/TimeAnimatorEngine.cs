using Wendamar.Framework.Core;

namespace Wendamar.Framework.Animation.TimeControler;

/// <summary>An animation that can be started over.</summary>
public interface IResetTimers
{
    void ResetTimers();
}

/// <summary>Base of the components that animate one value over time. They start when they are enabled.</summary>
public abstract class TimeAnimatorEngine : UpdateInEditorCore, IResetTimers
{
    [Authored] public TimeControler GlobalTimeSettings = new();
    /// <summary>Takes the effect away before the first loop, between loops and after the last.</summary>
    [Authored] public bool Optimalization = true;

    public void ResetTimers()
    {
        if (!IsActiveAndEnabled)
            return;
        GlobalTimeSettings.Play();
        UpdateProgress(0, false);
        ResetAnimation();
    }

    public void ResetAnimation() => GlobalTimeSettings.Reset();

    /// <summary>Starts all animations over that belong to the same whole: up to the root of its objects.</summary>
    public void ResetAllTimers()
    {
        var root = Transform;
        while (root.Parent is { } parent)
            root = parent;
        using var animations = TempList<IResetTimers>.GetList();
        root.GetAllBelow(animations);
        foreach (var animation in animations)
            animation.ResetTimers();
    }

    /// <param name="turnOff">The effect rests: nothing of it is to be seen.</param>
    protected abstract void UpdateProgress(float progressValue, bool turnOff);

    protected override void OnUpdate()
    {
        var progress = GlobalTimeSettings.Update(GetDeltaTime());
        UpdateProgress(progress, Optimalization && (GlobalTimeSettings.IsCompleted() || !GlobalTimeSettings.IsLoopingProgressing()));
    }

    protected override void WhenEnabled()
    {
        GlobalTimeSettings.Play();
        UpdateProgress(0, false);
        base.WhenEnabled();
    }

    protected override void WhenDisabled()
    {
        UpdateProgress(0, true);
        base.WhenDisabled();
    }
}
