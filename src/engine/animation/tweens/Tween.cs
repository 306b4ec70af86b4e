using System;

namespace Engine.Animation;

/// <summary>Moves a value to its end over time.</summary>
public abstract class Tween
{
    public bool IsActive => throw new System.NotImplementedException();
    public bool IsPlaying => throw new System.NotImplementedException();
    public bool IsComplete => throw new System.NotImplementedException();
    public float Elapsed => throw new System.NotImplementedException();
    public float Duration => throw new System.NotImplementedException();
    public float TimeScale { get; set; } = 1;
    public object? Target => throw new System.NotImplementedException();
    public event Action? Completed { add => throw new System.NotImplementedException(); remove => throw new System.NotImplementedException(); }

    public Tween Eased(Ease ease, float overshoot = 1.70158f) => throw new System.NotImplementedException();
    public Tween Eased(Curve curve) => throw new System.NotImplementedException();
    public Tween Eased(EaseFunction function) => throw new System.NotImplementedException();
    public Tween Delay(float seconds) => throw new System.NotImplementedException();
    /// <summary>-1 is endless.</summary>
    public Tween Loops(int count, bool backAndForth = false) => throw new System.NotImplementedException();
    public Tween RealTime(bool on = true) => throw new System.NotImplementedException();
    public Tween On(object target) => throw new System.NotImplementedException();
    public Tween KeepAlive(bool on = true) => throw new System.NotImplementedException();
    public Tween OnStart(Action action) => throw new System.NotImplementedException();
    public Tween OnUpdate(Action action) => throw new System.NotImplementedException();
    public Tween OnComplete(Action action) => throw new System.NotImplementedException();
    public Tween OnRewind(Action action) => throw new System.NotImplementedException();
    public Tween OnKill(Action action) => throw new System.NotImplementedException();

    public void Play() => throw new System.NotImplementedException();
    public void Pause() => throw new System.NotImplementedException();
    public void PlayBackwards(float delay = 0) => throw new System.NotImplementedException();
    public void Complete(bool withCallbacks = true) => throw new System.NotImplementedException();
    public void Kill(bool complete = false) => throw new System.NotImplementedException();
}
