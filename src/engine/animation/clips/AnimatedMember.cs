using System;
using System.Numerics;

namespace Engine.Animation;

/// <summary>A number that clips change: one axis of a member, or all of them.</summary>
internal sealed class AnimatedMember
{
    public const int AllAxes = -1;

    private readonly Func<Vector4> _get;
    private readonly Action<Vector4> _set;
    private readonly int _axis;
    private float _written = float.NaN;

    public AnimatedMember(Func<Vector4> get, Action<Vector4> set, int axis)
    {
        (_get, _set, _axis) = (get, set, axis);
        Rest = Read();
    }

    /// <summary>The value before any clip changed it.</summary>
    public float Rest { get; }

    /// <summary>What the present state of an animator wants it to be, and what it was when that state began.</summary>
    public float Aim { get; set; }
    public float From { get; private set; }

    public void BeginState()
    {
        From = Read();
        _written = float.NaN;
    }

    /// <summary>Writes only changes: where a clip stands still, code can have its way.</summary>
    public void Write(float value)
    {
        if (value == _written)
            return;
        _written = value;
        var all = _get();
        if (_axis == AllAxes)
            all = new(value);
        else
            all[_axis] = value;
        _set(all);
    }

    private float Read() => _get()[Math.Max(0, _axis)];
}
