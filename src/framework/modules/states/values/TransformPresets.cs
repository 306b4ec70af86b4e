/*
 * Moves, turns, sizes or scales a transform to an authored value when a look is applied. The
 * values are absolute, not added to what is there, so applying twice gives the same result.
 */
using Engine.Ui;

namespace Tavu.StateControls.StateChange.StateValuePresets;

public class RectTransformAnchoredPositionPreset : AStateValuePreset<RectTransform, Vector2>
{
    public override void ApplyTo(RectTransform target) => target.AnchoredPosition = PresetState;
}

public class RectTransformSizeDeltaPreset : AStateValuePreset<RectTransform, Vector2>
{
    public override void ApplyTo(RectTransform target) => target.SizeDelta = PresetState;
}

public class RectTransformPivotPreset : AStateValuePreset<RectTransform, Vector2>
{
    public override void ApplyTo(RectTransform target) => target.Pivot = PresetState;
}

public class TransformPositionPreset : AStateValuePreset<Transform, Vector3>
{
    /// <summary>
    /// Off by default, which makes the value a world position. Under an unturned, unscaled parent
    /// at x = 5, a value of x = 2 then gives a local x of -3.
    /// </summary>
    [Authored] public bool SetLocal;

    public override void ApplyTo(Transform target)
    {
        if (SetLocal)
            target.LocalPosition = PresetState;
        else
            target.Position = PresetState;
    }
}

public class TransformRotationPreset : AStateValuePreset<Transform, Vector3>
{
    [Authored] public bool SetLocal;

    /// <summary>The value is in degrees about the three axes.</summary>
    public override void ApplyTo(Transform target)
    {
        if (SetLocal)
            target.LocalEulerAngles = PresetState;
        else
            target.EulerAngles = PresetState;
    }
}

public class TransformScalePreset : AStateValuePreset<Transform, Vector3>
{
    /// <summary>
    /// Scale has no world variant here: the value counts relative to the parent.
    /// </summary>
    public override void ApplyTo(Transform target) => target.LocalScale = PresetState;
}
