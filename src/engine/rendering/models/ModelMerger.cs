using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Ui;

namespace Engine.Rendering;

/// <summary>Bakes the solids of one model; see <see cref="Model"/> for its rules.</summary>
internal sealed class ModelMerger(Model model, bool atOnce)
{
    private readonly List<Part> _parts = [];
    private readonly List<Transform> _joints = [];
    private readonly List<Solid> _solids = [];
    private readonly List<Component> _others = [];

    public void Merge(SceneObject root)
    {
        AddJoint(root.Transform);
        if (_parts.Count == 0)
            return;
        var mesh = new Mesh { Name = root.Name };
        if (atOnce)
            Write(mesh);
        else
            mesh.FillWhenNeeded(() => TryToWrite(mesh));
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
        Bake(joint, Matrix4x4.Identity, named);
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

    /// <summary>Adds the solids of an object and of the nameless ones below it; what is named there is left for later.</summary>
    private void Bake(Transform from, Matrix4x4 place, List<Transform> named)
    {
        _solids.Clear();
        from.GetAll(_solids);
        foreach (var solid in _solids)
        {
            _parts.Add(new Part(solid, place, _joints.Count));
            EngineObject.DestroyNow(solid);
        }
        foreach (var child in from.Children)
        {
            if (child.SceneObject.Name != "" || child.SceneObject.Tag != "")
            {
                if (child.Get<Model>() == null)
                    named.Add(child);
                continue;
            }
            Bake(child, child.MatrixIn(from) * place, named);
            RemoveIfEmpty(child);
        }
    }

    private void RemoveIfEmpty(Transform part)
    {
        EngineObject.DestroyNow(part.Get<Model>());
        _others.Clear();
        part.GetAll(_others);
        if (_others.Count == 1 && part.ChildCount == 0)
            Destruction.Discard(part.SceneObject);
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
        var mesh = new MeshBuilder();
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
