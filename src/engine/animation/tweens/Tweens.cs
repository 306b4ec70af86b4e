using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine.Animation;

/// <summary>Makes tweens of any value, and finds those that run on an object.</summary>
public static class Tweens
{
    /// <summary>Whether new tweens play by themselves.</summary>
    public static bool AutoPlay { get => TweenModule.Current.AutoPlay; set => TweenModule.Current.AutoPlay = value; }

    /// <summary>For int, float, vectors, rotations, colours and rectangles.</summary>
    public static Tween To<T>(Func<T> get, Action<T> set, T end, float seconds) =>
        new ValueTween<(Func<T> Get, Action<T> Set), T>((get, set), static o => o.Get(), static (o, value) => o.Set(value), end, seconds);

    /// <summary>Strikes the value and lets it swing back to where it was.</summary>
    /// <param name="vibrato">How often it turns round, at least 2: out and back.</param>
    /// <param name="elasticity">How far it swings to the other side, from 0 to 1.</param>
    public static Tween Punch(Func<Vector3> get, Action<Vector3> set, Vector3 punch, float seconds, int vibrato = 10, float elasticity = 1) =>
        new SwingTween(get, set, Swings.Punch(punch, vibrato, elasticity), seconds);

    public static int KillAll(object target, bool complete = false)
    {
        var tweens = TweenModule.Current.Find(target);
        foreach (var tween in tweens)
            tween.Kill(complete);
        return tweens.Count;
    }

    public static int CompleteAll(object target)
    {
        var tweens = TweenModule.Current.Find(target);
        foreach (var tween in tweens)
            tween.Complete();
        return tweens.Count;
    }

    /// <summary>Those that run on it or wait for their delay; parts of sequences are found only with their sequence.</summary>
    public static List<Tween> Playing(object target) => TweenModule.Current.Find(target).FindAll(static t => t.IsPlaying);
}
