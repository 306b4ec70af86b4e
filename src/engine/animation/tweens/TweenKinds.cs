using System;
using System.Numerics;

namespace Engine.Animation;

/// <summary>Leads a value of its owner to an end value. Getter and setter take the owner, so that short forms need no closures.</summary>
internal sealed class ValueTween<TOwner, T>(TOwner owner, Func<TOwner, T> get, Action<TOwner, T> set, T end, float seconds) : Tween(owner as EngineObject)
{
    private readonly Func<T, T, float, T> _blend = Blends.Of<T>();

    private T _start = default!;

    private protected override double Length => seconds;
    private protected override void ReadStart() => _start = get(owner);
    private protected override void Show(int loop, float share, bool callbacks) =>
        set(owner, share == 0 ? _start : share == 1 ? end : _blend(_start, end, share));
}

/// <summary>A punch or shake that adds to whatever else moves the transform.</summary>
internal sealed class NudgeTween(Transform transform, NudgeKind kind, Swings swings, float seconds) : Tween(transform)
{
    private Nudge _nudge = null!;

    public NudgeKind Kind => kind;
    public Vector3 Offset { get; private set; }

    private protected override double Length => seconds;
    private protected override void ReadStart() => _nudge = TweenModule.Current.Nudges.Join(transform, this);

    private protected override void Show(int loop, float share, bool callbacks)
    {
        Offset = swings.At(share);
        _nudge.Write(kind);
    }

    private protected override void WhenOver(bool silently) => TweenModule.Current.Nudges.Leave(transform, this);
}

/// <summary>Swings a value about where it was at the start.</summary>
internal sealed class SwingTween(Func<Vector3> get, Action<Vector3> set, Swings swings, float seconds) : Tween
{
    private Vector3 _rest;

    private protected override double Length => seconds;
    private protected override void ReadStart() => _rest = get();
    private protected override void Show(int loop, float share, bool callbacks) => set(_rest + swings.At(share));
}
