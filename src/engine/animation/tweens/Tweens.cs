using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine.Animation;

public static class Tweens
{
    public static bool AutoPlay { get; set; } = true;
    /// <summary>For int, float, vectors, colours and rectangles.</summary>
    public static Tween To<T>(Func<T> get, Action<T> set, T end, float seconds) => throw new System.NotImplementedException();
    public static Tween Punch(Func<Vector3> get, Action<Vector3> set, Vector3 punch, float seconds, int vibrato = 10, float elasticity = 1) => throw new System.NotImplementedException();
    public static int KillAll(object target, bool complete = false) => throw new System.NotImplementedException();
    public static int CompleteAll(object target) => throw new System.NotImplementedException();
    public static List<Tween> Playing(object target) => throw new System.NotImplementedException();
}
