/*
 * Drives rotation, scale and position of one transform from timers and runs actions at their
 * turning points. ResetTimers starts the timers; OnUpdate moves them on and applies the values,
 * with parts set to AdvancedTiming following their own timer instead of GlobalTimeSettings. The
 * timers report steps through handlers added in WhenCreated, and Run turns these into actions,
 * which may call back into Play, Stop or ResetTimers.
 */
using Engine.Hosting;
using Wendamar.Framework.Animation.TimeControler;
using Wendamar.Framework.Core;
using static Wendamar.Framework.Animation.TransformAnimator.TransformAction;

namespace Wendamar.Framework.Animation.TransformAnimator;

/// <summary>Moves, turns and scales an element over time. It starts when it is enabled, or when it is played.</summary>
public sealed class TransformAnimatorUltimate : UpdateInEditorCore, IResetTimers
{
    /// <summary>Its own object if left empty.</summary>
    [Authored] public Transform? Target;
    [Authored] public TimeControler.TimeControler GlobalTimeSettings = new();
    [Authored] public bool Position;
    [Authored] public PositionSettings PositionSettings = new();
    [Authored] public bool Rotation;
    [Authored] public RotationSettings RotationSettings = new();
    [Authored] public bool Scale;
    [Authored] public ScaleSettings ScaleSettings = new();
    [Authored] public List<TransformAction> Actions = [];

    /// <summary>An action may start this animation over, and would then never end.</summary>
    private readonly HashSet<Events> _running = [];

    private Transform AnimatedTransform => Target.OrNull() ?? Transform;

    public void Play()
    {
        // The global timer can turn up several times here; playing it again before an update just
        // starts it afresh.
        foreach (var controller in UsedControllers())
            controller.Play();
        Run(Events.OnPlay);
    }

    /// <summary>
    /// Parts on the global timer are still applied afterwards; parts with their own times stay
    /// where they are.
    /// </summary>
    public void Stop()
    {
        foreach (var controller in UsedControllers())
            controller.Stop();
    }

    /// <summary>Starts over.</summary>
    public void ResetTimers()
    {
        GlobalTimeSettings.Play();
        PositionSettings.TimeSettings.Play();
        ScaleSettings.TimeSettings.Play();
        RotationSettings.TimeSettings.Play();
        Run(Events.Enable);
        // The global play mode decides for all parts. The immediate update places the target
        // without waiting for the next regular one.
        if (GlobalTimeSettings._PlayMode == TimeControler.TimeControler.PlayMode.OnPlay)
            Stop();
        else
            OnUpdate();
    }

    protected override void OnUpdate()
    {
        var deltaTime = GetDeltaTime();
        // Taken once and handed to the parts, since each Update moves the timer on.
        var common = GlobalTimeSettings.Update(deltaTime);
        if (Rotation && RotationSettings.TryGetProgress(common, deltaTime, out var turned))
            RotationSettings.Apply(AnimatedTransform, turned);
        if (Scale && ScaleSettings.TryGetProgress(common, deltaTime, out var grown))
            ScaleSettings.Apply(AnimatedTransform, grown);
        // Has to come last: turning by direction must win over the rotation above, and its flip
        // takes the size from the y scale just written.
        if (Position && PositionSettings.TryGetProgress(common, deltaTime, out var moved))
            PositionSettings.Apply(AnimatedTransform, moved);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // Added once per object; on enabling, handlers would pile up and run each action several
        // times.
        GlobalTimeSettings.Action += step => Run(EventOf(step));
        PositionSettings.TimeSettings.Action += step => Run(EventOf(step), Targets.Position);
        RotationSettings.TimeSettings.Action += step => Run(EventOf(step), Targets.Rotation);
        ScaleSettings.TimeSettings.Action += step => Run(EventOf(step), Targets.Scale);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        ResetTimers();
    }

    /// <summary>
    /// The end of a single loop has no event. End comes once per set of loops, so again with each
    /// sequence repeat, and never with endless loops.
    /// </summary>
    private static Events? EventOf(BasicT.ActionTypes step) => step switch
    {
        BasicT.ActionTypes.FirstTimeDelayStart => Events.StartDelayFirstTime,
        BasicT.ActionTypes.ProgressStart => Events.Start,
        BasicT.ActionTypes.ProgressCompleted => Events.End,
        _ => null,
    };

    private void Run(Events? moment, Targets? target = null)
    {
        // An event that is already running is dropped, not queued, even if it comes for another
        // target.
        if (moment is not { } now || !_running.Add(now))
            return;
        // A null target reaches the actions of every animated part.
        foreach (var action in Actions)
            if (action.Event == now && (target == null || action.Target == target) && IsAnimated(action.Target))
                Guard.Call(() => action.Process(this));
        // Without this the event would stay blocked from then on.
        _running.Remove(now);
    }

    private bool IsAnimated(Targets target) => target switch
    {
        Targets.Position => Position,
        Targets.Rotation => Rotation,
        _ => Scale,
    };

    private IEnumerable<TimeControler.TimeControler> UsedControllers()
    {
        if (Rotation)
            yield return ControllerOf(RotationSettings);
        if (Position)
            yield return ControllerOf(PositionSettings);
        if (Scale)
            yield return ControllerOf(ScaleSettings);
    }

    private TimeControler.TimeControler ControllerOf(Settings settings) => settings.AdvancedTiming ? settings.TimeSettings : GlobalTimeSettings;
}
