using Engine.Animation;
using Tavu.DataStructures.MinMax;

namespace Tavu.View.Window.Animation.Tween.Base;

using Tween = Engine.Animation.Tween;

public enum EaseType { Curve, TweenEase }

/// <summary>A movement from one look of an object to another, authored once and played on any object.</summary>
public abstract class ATweenAnimation : DataAsset
{
    /// <summary>When it begins and ends, in seconds.</summary>
    [Authored] public MinMaxPair Duration = new(0, 1);
    /// <summary>Seconds before it runs backwards.</summary>
    [Authored] public float ReverseDelay;
    /// <summary>Goes on while the game's time stands still.</summary>
    [Authored] public bool TimeScaleIndependent;
    [Authored] public EaseType OpenEaseType;
    [Authored] public Curve OpenCurve = Curve.Linear(0, 0, 1, 1);
    [Authored] public Ease OpenEase = Ease.OutQuad;

    /// <summary>Null when the object cannot move in this way; the callback comes all the same.</summary>
    public virtual Tween? Animate(SceneObject target, Action? onCompleteCallback, float timeScale)
    {
        var tween = SetupAnimation(target, timeScale);
        if (tween == null)
            onCompleteCallback?.Invoke();
        else if (onCompleteCallback != null)
            tween.OnComplete(onCompleteCallback);
        return tween;
    }

    /// <summary>Starts at the end.</summary>
    public virtual Tween? AnimateBack(SceneObject target, Action? onCompleteCallback, float timeScale)
    {
        var tween = SetupAnimation(target, timeScale);
        if (tween == null)
        {
            onCompleteCallback?.Invoke();
            return null;
        }
        tween.KeepAlive();
        tween.Complete(withCallbacks: false);
        if (onCompleteCallback != null)
            tween.OnRewind(onCompleteCallback);
        tween.PlayBackwards(ReverseDelay);
        return tween.KeepAlive(false);
    }

    public abstract Tween? Animate(SceneObject target, float duration);
    public abstract void SetToStartState(SceneObject target);
    public abstract void SetToEndState(SceneObject target);

    public virtual Tween? SetupAnimation(SceneObject target, float timeScale)
    {
        SetToStartState(target);
        var seconds = Duration.Min <= 0 ? Duration.Max : Math.Max(0, Duration.Length());
        if (Animate(target, seconds * timeScale) is not { } tween)
            return null;
        tween.RealTime(TimeScaleIndependent);
        if (OpenEaseType == EaseType.TweenEase)
            tween.Eased(OpenEase);
        else
            tween.Eased(OpenCurve);
        return Duration.Min > 0 ? tween.Delay(Duration.Min * timeScale) : tween;
    }
}
