namespace Tavu.ExtensionMethods;

/// <summary>The way of one object to a target, which it follows in steps of the remaining way.</summary>
internal sealed class Flight(Transform moved, Transform target, Vector3 targetLocalOffset, Vector3 forward, float amplitude, bool rotate)
{
    /// <summary>The place on the straight way, from which a bow departs to the side.</summary>
    private Vector3 _straight = moved.Position;

    public float Progress { get; private set; }

    public void MoveTo(float progress)
    {
        var end = target.ToWorld(targetLocalOffset);
        var share = Progress < 1 ? (progress - Progress) / (1 - Progress) : 1;
        Progress = progress;

        var from = moved.Position;
        if (amplitude == 0)
        {
            moved.Position = Maths.Lerp(from, end, share);
        }
        else
        {
            var side = Maths.Normalized(Vector3.Cross(end - _straight, forward));
            _straight = Maths.Lerp(_straight, end, share);
            var height = (1 - (2 * progress - 1) * (2 * progress - 1)) * amplitude;
            moved.Position = _straight + side * height;
        }

        if (rotate && moved.Position != from)
            moved.Rotation = Maths.LookRotation(moved.Position - from);
    }
}
