using System;
using System.Numerics;

namespace Engine.Animation;

/// <summary>Swings a value about where it was at the start.</summary>
internal sealed class SwingTween(Func<Vector3> get, Action<Vector3> set, Swings swings, float seconds) : Tween
{
    private Vector3 _rest;

    private protected override double Length => seconds;
    private protected override void ReadStart() => _rest = get();
    private protected override void Show(int loop, float share, bool callbacks) => set(_rest + swings.At(share));
}
