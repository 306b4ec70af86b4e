namespace Tavu.Utils.Animations;

/// <summary>Lets a light wander: it turns around the upright, and rises and sinks meanwhile.</summary>
public sealed class LightAnimation : Component
{
    [Authored] private bool _animating;
    /// <summary>The light itself, on an object below.</summary>
    [Authored] public Transform? LightTransform;
    /// <summary>Degrees above the ground.</summary>
    [Authored] public Vector2 MinMaxAngle = new(10, 90);
    /// <summary>Degrees in a second.</summary>
    [Authored] public float YSpeed = 1;
    /// <summary>Once up and down takes 2 pi seconds, divided by this.</summary>
    [Authored] public float RiseSpeed = 1;
    /// <summary>How the light stands while it rests, in degrees.</summary>
    [Authored] public Vector3 Rotation = new(50, 30, 0);

    private float _currentTime;

    public bool Animating
    {
        get => _animating;
        set
        {
            _animating = value;
            LightTransform.OrNull()?.LocalRotation = value ? Maths.Euler(0, -90, 0) : Maths.Euler(Rotation);
            if (!value)
                (Transform.LocalPosition, Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        }
    }

    public void ToggleAnimation() => Animating = !Animating;

    protected override void WhenStarted()
    {
        base.WhenStarted();
        Animating = _animating;
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (!_animating)
            return;
        _currentTime += Clock.Delta;
        var rise = MathF.Sin(_currentTime * RiseSpeed).Remap(-1, 1, MinMaxAngle.X, MinMaxAngle.Y);
        Transform.LocalRotation = Maths.Euler(0, _currentTime * YSpeed, rise);
    }
}
