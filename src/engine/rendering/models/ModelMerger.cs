using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Ui;

namespace Engine.Rendering;

/// <summary>Bakes the solids of one model; see <see cref="Model"/> for its rules.</summary>
internal sealed class ModelMerger(Model model, bool atOnce)
{
    /// <summary>Kept for the next model: its lists have grown already.</summary>
    [ThreadStatic] private static MeshBuilder? _builder;

    private readonly List<Part> _parts = [];
    private readonly List<Transform> _joints = [];

    public void Merge(SceneObject root)
    {
        AddJoint(root.Transform);
        if (_parts.Count == 0)
            return;
        var mesh = new Mesh { Name = root.Name };
        if (atOnce)
            Write(mesh);
        else
        {
            // The objects of thousands of solids would stay with them.
            _parts.ForEach(static part => part.Solid.SceneObject = null!);
            mesh.FillWhenNeeded(() => TryToWrite(mesh));
        }
        Renderer renderer;
        if (_joints.Count > 1)
        {
            var skinned = root.Add<SkinnedRenderer>();
            (skinned.SharedMesh, skinned.Joints) = (mesh, [.. _joints]);
            renderer = skinned;
        }
        else
        {
            root.GetOrAdd<MeshFilter>().SharedMesh = mesh;
            renderer = root.GetOrAdd<MeshRenderer>();
        }
        if (model.Material.Exists())
            renderer.SharedMaterials = [model.Material];
        renderer.CastShadows = model.CastShadows;
    }

    /// <summary>The root is always a joint, others only with solids of their own.</summary>
    private void AddJoint(Transform joint)
    {
        var before = _parts.Count;
        var named = new List<Transform>();
        Bake(joint, Matrix4x4.Identity, named, isJoint: true);
        if (_joints.Count == 0 || _parts.Count > before)
            _joints.Add(joint);
        foreach (var child in named)
        {
            if (child.SceneObject.Tag != "")
                new ModelMerger(model, atOnce).Merge(child.SceneObject);
            else
                AddJoint(child);
        }
    }

    /// <summary>
    /// Adds the solids of an object and of the nameless ones below it; what is named there is left for later. Where nothing
    /// else is in a branch, it says so and leaves it as it was, to be taken away as a whole.
    /// </summary>
    private bool Bake(Transform from, Matrix4x4 place, List<Transform> named, bool isJoint = false)
    {
        var isBaked = !isJoint;
        using var baked = TempList<Component>.GetList();
        foreach (var component in from.SceneObject.Components)
        {
            if (component is Solid solid)
                _parts.Add(new Part(solid, place, _joints.Count));
            if (component is Solid || component is Model && component != model)
                baked.Add(component);
            else if (component is not Transform)
                isBaked = false;
        }
        using var empty = TempList<SceneObject>.GetList();
        for (var i = 0; i < from.ChildCount; i++)
        {
            var child = from.Child(i);
            var isNamed = child.SceneObject.Name != "" || child.SceneObject.Tag != "";
            if (isNamed && child.Get<Model>() == null)
                named.Add(child);
            if (!isNamed && Bake(child, child.MatrixIn(from) * place, named))
                empty.Add(child.SceneObject);
            else
                isBaked = false;
        }
        if (isBaked)
            return true;
        baked.ForEach(EngineObject.DestroyNow);
        empty.ForEach(Destruction.Discard);
        return false;
    }

    /// <summary>A mistake in the content must not end the frame that shows it.</summary>
    private void TryToWrite(Mesh into)
    {
        try
        {
            Write(into);
        }
        catch (ArgumentException error)
        {
            EngineLog.Exception(error);
        }
    }

    private void Write(Mesh into)
    {
        var mesh = _builder ??= new MeshBuilder();
        mesh.Clear();
        foreach (var part in _parts)
        {
            mesh.Joint = part.Joint;
            part.Solid.AddTo(mesh, part.Place);
        }
        mesh.Write(into, withJoints: _joints.Count > 1);
    }

    /// <summary>A solid that has left its object, and the joint that it follows.</summary>
    private readonly record struct Part(Solid Solid, Matrix4x4 Place, int Joint);
}
