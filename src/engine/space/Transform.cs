using System;
using System.Numerics;

namespace Engine;

/// <summary>Place, turn and scale of a scene object, and its place in the tree.</summary>
public partial class Transform : Component
{
    /// <summary>Counts the moves of all transforms, so that a reader sees at once when nothing has moved.</summary>
    private static long _moves;

    private Vector3 _position;
    private Quaternion _rotation = Quaternion.Identity;
    private Vector3 _scale = Vector3.One;
    private Matrix4x4 _world = Matrix4x4.Identity;
    private long _moved = ++_moves;
    private long _worldMoved, _checked, _seen;

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Parent?.ToLocal(value) ?? value;
    }

    public Quaternion Rotation
    {
        get => Parent == null ? _rotation : Parent.Rotation * _rotation;
        set => LocalRotation = Parent == null ? value : Quaternion.Conjugate(Parent.Rotation) * Maths.OrNoTurn(value);
    }

    /// <summary>Degrees.</summary>
    public Vector3 EulerAngles { get => Maths.ToEuler(Rotation); set => Rotation = Maths.Euler(value); }

    /// <summary>The scale in the world, as near as it can be told when parents are both turned and scaled.</summary>
    public Vector3 LossyScale
    {
        get
        {
            var world = LocalToWorld;
            return new Vector3(
                Vector3.Dot(new Vector3(world.M11, world.M12, world.M13), Right),
                Vector3.Dot(new Vector3(world.M21, world.M22, world.M23), Up),
                Vector3.Dot(new Vector3(world.M31, world.M32, world.M33), Forward));
        }
    }

    public Vector3 LocalPosition
    {
        get => _position;
        set
        {
            if (_position == value)
                return;
            _position = value;
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => _rotation;
        set
        {
            value = Maths.OrNoTurn(value);
            if (_rotation == value)
                return;
            _rotation = MathF.Abs(value.LengthSquared() - 1) < 1e-6f ? value : Quaternion.Normalize(value);
            MarkMoved();
        }
    }

    public Vector3 LocalEulerAngles { get => Maths.ToEuler(_rotation); set => LocalRotation = Maths.Euler(value); }

    public Vector3 LocalScale
    {
        get => _scale;
        set
        {
            if (_scale == value)
                return;
            _scale = value;
            MarkMoved();
        }
    }

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Matrix4x4 LocalToWorld
    {
        get
        {
            Refresh();
            return _world;
        }
    }

    /// <summary>Gives 0 on an axis that a scale of 0 has flattened.</summary>
    public Matrix4x4 WorldToLocal => Matrix4x4.Invert(LocalToWorld, out var inverse) ? inverse : InvertStepwise();

    /// <summary>True after any move of this object or one above it, until a caller clears it.</summary>
    public bool HasChanged
    {
        get
        {
            Refresh();
            return _worldMoved > _seen;
        }
        set => _seen = value ? 0 : _moves;
    }

    public Vector3 ToWorld(Vector3 localPoint) => Vector3.Transform(localPoint, LocalToWorld);
    public Vector3 ToLocal(Vector3 worldPoint) => Vector3.Transform(worldPoint, WorldToLocal);
    public Vector3 VectorToWorld(Vector3 local) => Vector3.TransformNormal(local, LocalToWorld);
    public Vector3 VectorToLocal(Vector3 world) => Vector3.TransformNormal(world, WorldToLocal);
    public Vector3 DirectionToWorld(Vector3 local) => Vector3.Transform(local, Rotation);

    /// <summary>Grows with every move of this object or one above it: the interface looks here for what to redraw.</summary>
    internal int Moves
    {
        get
        {
            Refresh();
            return (int)_worldMoved;
        }
    }

    /// <summary>Takes the local placement of another, for copies.</summary>
    internal void PlaceLike(Transform other)
    {
        _position = other._position;
        _rotation = other._rotation;
        _scale = other._scale;
        MarkMoved();
    }

    private protected void MarkMoved() => _moved = ++_moves;

    /// <summary>Works out the world matrix again if this or anything above has moved since the last time.</summary>
    private void Refresh()
    {
        if (_checked == _moves)
            return;
        Parent?.Refresh();
        var moved = Math.Max(_moved, Parent?._worldMoved ?? 0);
        if (moved != _worldMoved)
        {
            _worldMoved = moved;
            _world = Matrix4x4.CreateScale(_scale) * Matrix4x4.CreateFromQuaternion(_rotation);
            _world.Translation = _position;
            if (Parent != null)
                _world *= Parent._world;
        }
        _checked = _moves;
    }

    private Matrix4x4 InvertStepwise()
    {
        var own = Matrix4x4.CreateTranslation(-_position)
            * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(_rotation))
            * Matrix4x4.CreateScale(InvertOrFlat(_scale.X), InvertOrFlat(_scale.Y), InvertOrFlat(_scale.Z));
        return Parent == null ? own : Parent.WorldToLocal * own;
    }

    private static float InvertOrFlat(float scale) => scale == 0 ? 0 : 1 / scale;
}
