/*
 * Reads local position, rotation and scale from one Transform with FromTransform and writes them
 * to another with ApplyTo, comparing snapshots by these three values.
 */
namespace Tavu.DataStructures;

/// <summary>The local placement of an object, to be given to others.</summary>
public sealed class TransformSnapshot : IEquatable<TransformSnapshot>
{
    [Authored] private Vector3 position;
    /// <summary>
    /// Rotation and scale start neutral, so applying a snapshot that was never filled does not
    /// shrink the target to nothing.
    /// </summary>
    [Authored] private Quaternion rotation = Quaternion.Identity;
    [Authored] private Vector3 scale = Vector3.One;

    public TransformSnapshot() { }
    public TransformSnapshot(Transform transform) => FromTransform(transform);

    public TransformSnapshot(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        this.position = position;
        this.rotation = rotation;
        this.scale = scale;
    }

    public Vector3 Position => position;
    public Quaternion Rotation => rotation;
    public Vector3 Scale => scale;

    public void FromTransform(Transform transform) =>
        (position, rotation, scale) = (transform.LocalPosition, transform.LocalRotation, transform.LocalScale);

    public void ApplyTo(Transform transform) =>
        (transform.LocalPosition, transform.LocalRotation, transform.LocalScale) = (position, rotation, scale);

    /// <summary>
    /// Compares by value, whereas the == operator, not overloaded here, still compares references.
    /// </summary>
    public bool Equals(TransformSnapshot? other) =>
        other != null && position == other.position && rotation == other.rotation && scale == other.scale;

    public override bool Equals(object? obj) => Equals(obj as TransformSnapshot);
    /// <summary>
    /// The hash follows the fields, so calling FromTransform on a snapshot that serves as a
    /// dictionary key makes it unfindable.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(position, rotation, scale);
}
