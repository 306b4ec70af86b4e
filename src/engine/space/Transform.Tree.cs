using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Parents, children and their order.</summary>
public partial class Transform
{
    private readonly record struct WorldPlacement(Vector3 Position, Quaternion Rotation, Matrix4x4 Matrix);

    private static readonly List<Transform> _none = [];

    private List<Transform> _children = _none;
    /// <summary>Where it last stood among its siblings; mostly still right.</summary>
    private int _siblingIndex;

    /// <summary>Still answers while the object is being destroyed.</summary>
    public Transform? Parent { get; private set; }

    public int ChildCount => _children.Count;
    public Transform Child(int index) => _children[index];

    /// <summary>A copy of the children, safe to walk while they change.</summary>
    public IEnumerable<Transform> Children => _children.ToArray();

    /// <summary>The place among the children of the parent, or among the roots of the scene.</summary>
    public int SiblingIndex
    {
        get
        {
            var siblings = Siblings;
            if ((uint)_siblingIndex >= (uint)siblings.Count || siblings[_siblingIndex] != this)
                _siblingIndex = siblings.IndexOf(this);
            return _siblingIndex;
        }
        set
        {
            if (SceneObject.IsEnding)
                return;
            var siblings = Siblings;
            var place = Math.Clamp(value, 0, siblings.Count - 1);
            if (place == SiblingIndex)
                return;
            siblings.RemoveAt(_siblingIndex);
            siblings.Insert(_siblingIndex = place, this);
            Parent?.WhenChildrenChanged();
        }
    }

    private List<Transform> Siblings => Parent?._children ?? SceneObject.Scene.Roots;

    public void MoveFirst() => SiblingIndex = 0;
    public void MoveLast() => SiblingIndex = int.MaxValue;

    /// <summary>A child of that name, inactive ones too; "Row/Icon" goes deeper.</summary>
    public Transform? FindChild(string name)
    {
        foreach (var child in _children)
            if (child.SceneObject.Name == name)
                return child;
        var slash = name.IndexOf('/');
        return slash < 0 ? null : FindChild(name[..slash])?.FindChild(name[(slash + 1)..]);
    }

    /// <summary>Whether it is the other one or stands somewhere below it.</summary>
    public bool IsBelow(Transform other)
    {
        for (var at = this; at != null; at = at.Parent)
            if (at == other)
                return true;
        return false;
    }

    /// <summary>Null makes it a root of its scene.</summary>
    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        parent = parent.OrNull();
        if (SceneObject.IsEnding || parent == Parent)
            return;
        if (parent != null)
            CheckParent(parent);

        var world = keepWorld ? new WorldPlacement(Position, Rotation, LocalToWorld) : default;
        LeaveSiblings();
        JoinSiblings(parent);
        if (keepWorld)
            PlaceInWorld(world);
        WhenPutUnderParent(keepWorld);
        if (parent != null)
            SceneObject.SetScene(parent.SceneObject.Scene);
        SceneObject.RefreshActive();
        SceneObject.TellParentChanged();
    }

    internal void PlaceInWorldLike(Transform other) => PlaceInWorld(new(other.Position, other.Rotation, other.LocalToWorld));

    /// <summary>For roots.</summary>
    internal void MoveTo(Scene scene)
    {
        if (SceneObject.IsEnding || SceneObject.Scene == scene)
            return;
        LeaveSiblings();
        SceneObject.SetScene(scene);
        JoinSiblings(null);
        SceneObject.RefreshActive();
    }

    /// <summary>Called after the local placement was set or kept; rectangles then find their place in the new parent.</summary>
    private protected virtual void WhenPutUnderParent(bool keptWorld) { }

    /// <summary>Called when a child came, left, was switched on or off, or took another place in the order; layouts wait for it.</summary>
    private protected virtual void WhenChildrenChanged() { }

    /// <summary>For a new object whose local placement stands.</summary>
    internal void StartUnder(Transform? parent)
    {
        JoinSiblings(parent);
        WhenPutUnderParent(false);
    }

    internal void NoteSwitched() => Parent?.WhenChildrenChanged();

    /// <summary>Leaves the list but keeps its parent, which hooks of a destroyed object may ask for.</summary>
    internal void LeaveSiblings()
    {
        var siblings = Siblings;
        siblings.RemoveAt(SiblingIndex);
        Parent?.WhenChildrenChanged();
    }

    private void JoinSiblings(Transform? parent)
    {
        Parent = parent;
        if (parent != null && ReferenceEquals(parent._children, _none))
            parent._children = [];
        var siblings = Siblings;
        _siblingIndex = siblings.Count;
        siblings.Add(this);
        Parent?.WhenChildrenChanged();
        MarkMoved();
    }

    /// <summary>Stands where the other transform of the same object stood.</summary>
    internal void TakePlaceOf(Transform other)
    {
        Parent = other.Parent;
        Siblings[other.SiblingIndex] = this;
        _children = other._children;
        foreach (var child in _children)
            child.Parent = this;
        PlaceLike(other);
    }

    private void CheckParent(Transform parent)
    {
        if (parent.IsBelow(this))
            throw new ArgumentException($"'{SceneObject.Name}' cannot go below itself, to '{parent.SceneObject.Name}'.", nameof(parent));
        if (parent.SceneObject.Scene.IsForTemplates != SceneObject.Scene.IsForTemplates)
            throw new ArgumentException($"'{SceneObject.Name}' cannot move to '{parent.SceneObject.Name}': one of them is a template. Copy it.", nameof(parent));
    }

    /// <summary>
    /// Keeps place, turn and size. Where a scale of 0, before or now, leaves no size to keep, the local scale stays:
    /// what is moved out of a window that has shrunk away can be used again.
    /// </summary>
    private void PlaceInWorld(WorldPlacement old)
    {
        (Position, Rotation) = (old.Position, old.Rotation);
        if (old.Matrix.GetDeterminant() == 0 || Parent != null && Parent.LocalToWorld.GetDeterminant() == 0)
            return;
        var own = old.Matrix * (Parent?.WorldToLocal ?? Matrix4x4.Identity)
            * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(LocalRotation));
        LocalScale = new Vector3(own.M11, own.M22, own.M33);
    }
}
