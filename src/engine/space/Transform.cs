using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Place, turn and scale of a scene object, and its place in the tree.</summary>
public class Transform : Component
{
    public Transform? Parent => throw new System.NotImplementedException();
    public void SetParent(Transform? parent, bool keepWorld = true) => throw new System.NotImplementedException();
    public int ChildCount => throw new System.NotImplementedException();
    public int SiblingIndex { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public Transform Child(int index) => throw new System.NotImplementedException();
    public Transform? FindChild(string name) => throw new System.NotImplementedException();

    /// <summary>A copy of the children, safe to walk while they change.</summary>
    public IEnumerable<Transform> Children => throw new System.NotImplementedException();
    public void MoveFirst() => throw new System.NotImplementedException();
    public void MoveLast() => throw new System.NotImplementedException();

    public Vector3 Position { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public Vector3 LocalPosition { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public Vector3 LocalScale { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public Vector3 LossyScale => throw new System.NotImplementedException();
    public Quaternion Rotation { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public Quaternion LocalRotation { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public Vector3 EulerAngles { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public Vector3 LocalEulerAngles { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public Vector3 Right => throw new System.NotImplementedException();
    public Vector3 Up => throw new System.NotImplementedException();
    public Vector3 Forward => throw new System.NotImplementedException();
    public Matrix4x4 LocalToWorld => throw new System.NotImplementedException();
    public Matrix4x4 WorldToLocal => throw new System.NotImplementedException();

    /// <summary>True after any move of this object or one above it, until a caller clears it.</summary>
    public bool HasChanged { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }

    public Vector3 ToWorld(Vector3 localPoint) => throw new System.NotImplementedException();
    public Vector3 ToLocal(Vector3 worldPoint) => throw new System.NotImplementedException();
    public Vector3 VectorToWorld(Vector3 local) => throw new System.NotImplementedException();
    public Vector3 VectorToLocal(Vector3 world) => throw new System.NotImplementedException();
    public Vector3 DirectionToWorld(Vector3 local) => throw new System.NotImplementedException();
    public Vector3 DirectionToLocal(Vector3 world) => throw new System.NotImplementedException();

    /// <summary>Grows with every move of this object or one above it: the interface looks here for what to redraw.</summary>
    internal int Moves => throw new System.NotImplementedException();

    /// <summary>Called by <see cref="SetParent"/> after the local placement was set or kept; rectangles then find their place in the new parent.</summary>
    private protected virtual void WhenPutUnderParent(bool keptWorld) { }

    /// <summary>Called when a child came, left, was switched on or off, or took another place in the order; layouts wait for it.</summary>
    private protected virtual void WhenChildrenChanged() { }
}
