using System;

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
