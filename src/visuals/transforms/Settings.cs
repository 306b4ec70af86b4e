/*
 * Turns a progress into an angle or a scale and writes it over what the target had. The base class
 * picks the progress, common or from its own times; the owner asks TryGetProgress first and calls
 * Apply only when that returns true.
 */
namespace Wendamar.Framework.Animation.TransformAnimator;

/// <summary>One thing that a <see cref="TransformAnimatorUltimate"/> animates.</summary>
public abstract class Settings
{
    /// <summary>Uses times of its own.</summary>
    [Authored] public bool AdvancedTiming;
    [Authored] public TimeControler.TimeControler TimeSettings = new();

    /// <summary>False while its own times let it rest.</summary>
    internal bool TryGetProgress(float common, float deltaTime, out float progress)
    {
        // Its own times move on with each call, so a second call in one update would run them too
        // fast.
        progress = AdvancedTiming ? TimeSettings.Update(deltaTime) : common;
        // During its own delays the target is left where it is; a common progress is applied even
        // then.
        return !AdvancedTiming || TimeSettings.IsLoopingProgressing();
    }
}

public sealed class RotationSettings : Settings
{
    /// <summary>Turns between two angles instead of all the way round.</summary>
    [Authored] public bool AngleSettings;
    /// <summary>Degrees, counter-clockwise.</summary>
    [Authored] public Vector2 AngleRange = new(90, -90);
    [Authored] public float AngleShift;
    /// <summary>Clockwise.</summary>
    [Authored] public bool ReverseRotation = true;
    [Authored] public bool UseLocalSpace;

    internal void Apply(Transform target, float t)
    {
        // AngleRange (90, -90) with an AngleShift of 10 runs from 100 to -80. ReverseRotation
        // counts only for the full turn, where a t of 0.25 gives -90.
        var range = AngleSettings ? AngleRange + new Vector2(AngleShift) : new Vector2(0, ReverseRotation ? -360 : 360);
        var rotation = Maths.Euler(0, 0, Maths.LerpFree(range.X, range.Y, t));
        if (UseLocalSpace)
            target.LocalRotation = rotation;
        else
            target.Rotation = rotation;
    }
}

public sealed class ScaleSettings : Settings
{
    public enum ScaleMode { Together, x, y, Separately }

    [Authored] public ScaleMode _ScaleMode;
    [Authored] public Vector2 ScaleRange = new(1, 1.25f);
    [Authored] public Vector2 ScaleRangeX = new(1, 1.25f);
    [Authored] public Vector2 ScaleRangeY = new(1.25f, 1);

    internal void Apply(Transform target, float t)
    {
        var scale = target.LocalScale;
        float At(Vector2 range) => Maths.LerpFree(range.X, range.Y, t);
        // z follows an animated axis. With the default ranges, Separately goes from (1, 1.25)
        // through (1.125, 1.125) at half way to (1.25, 1).
        target.LocalScale = _ScaleMode switch
        {
            ScaleMode.x => new Vector3(At(ScaleRangeX), scale.Y, At(ScaleRangeX)),
            ScaleMode.y => new Vector3(scale.X, At(ScaleRangeY), At(ScaleRangeY)),
            ScaleMode.Separately => new Vector3(At(ScaleRangeX), At(ScaleRangeY), At(ScaleRangeY)),
            _ => new Vector3(At(ScaleRange)),
        };
    }
}
