/*
 * Wheel steps collect in _left as a logarithm of scale, and each Glide pays part of it out, as a
 * factor, to the scale gestures without fingers.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Turns steps of the wheel into a pinch that glides to its end.</summary>
internal sealed class WheelPinch
{
    private const float FactorOfStep = 1.15f;
    private const float Quickness = 18;
    private const float Unseen = 0.001f;

    private Vector2 _point;
    private float _left;
    private bool _isOn;

    public void Add(float steps, Vector2 point)
    {
        // Logarithms add where factors multiply: two steps leave about 0.28, in all a factor of
        // 1.3225.
        _left += steps * MathF.Log(FactorOfStep);
        _point = point;
    }

    public void Glide(List<Gesture> gestures, float seconds)
    {
        if (_left == 0)
            return;
        if (!_isOn)
            Tell(gestures, GestureState.Began, 1);
        // Decay alone only creeps towards zero; taking the whole rest leaves exactly 0.
        var isLast = MathF.Abs(_left) < Unseen;
        // Splitting a frame leaves the same rest: e^-a * e^-b = e^-(a+b).
        var part = isLast ? _left : _left * (1 - MathF.Exp(-Quickness * seconds));
        _left -= part;
        _isOn = !isLast;
        Tell(gestures, GestureState.Executing, MathF.Exp(part));
        if (isLast)
            Tell(gestures, GestureState.Ended, 1);
    }

    private void Tell(List<Gesture> gestures, GestureState state, float factor)
    {
        for (var i = 0; i < gestures.Count; i++)
            if (gestures[i] is ScaleGesture { FingerCount: 0 } scale)
                scale.Turn(state, _point, factor);
    }
}
