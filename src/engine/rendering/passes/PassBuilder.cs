using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Hosting;

namespace Engine.Rendering;

/// <summary>
/// Brings what a camera or the sun sees into drawing order: opaque things so that equal ones follow each other, then
/// blended ones by sort order and from far to near. Equal things in a row are drawn in one call.
/// </summary>
internal sealed class PassBuilder
{
    private readonly SortedItems _opaque = new(), _blended = new();
    private List<DrawItem>? _canvas;
    private bool _isShadow;
    private Matrix4x4 _view;

    /// <summary>The camera whose picture is made; for shadows too.</summary>
    public Camera Camera { get; private set; } = null!;

    public void Begin(DrawPass pass)
    {
        Forget();
        Camera = pass.Camera;
        _isShadow = pass.IsShadow;
        _view = pass.View;
    }

    public void Forget()
    {
        Camera = null!;
        _opaque.Clear();
        _blended.Clear();
    }

    /// <summary>Adds what one renderer draws at once, over all that is there.</summary>
    public void AddTo(List<DrawItem> canvas, Renderer renderer, Camera camera)
    {
        (Camera, _canvas) = (camera, canvas);
        renderer.Collect(this);
        _canvas = null;
    }

    public void Add(Renderer renderer, Mesh mesh, int subMesh, Material material, in Matrix4x4 world, Matrix4x4[]? joints = null)
    {
        if (_isShadow && material.Info.IsBlended)
            return;
        var item = new DrawItem
        {
            Mesh = mesh, SubMesh = subMesh, World = world, Material = material, Joints = joints,
            Values = renderer.Values, ReceivesShadows = renderer.ReceiveShadows, IgnoresDepth = _canvas != null || material.Info.IgnoresDepth,
        };
        if (_canvas != null)
            _canvas.Add(item);
        else if (material.Info.IsBlended)
            _blended.Add(BlendedKey(renderer), item);
        else
            _opaque.Add(OpaqueKey(item), item);
    }

    public void Finish(DrawPass pass)
    {
        _opaque.Sort();
        for (var i = 0; i < _opaque.Count;)
            i += AddRun(pass, _opaque, i);
        _blended.Sort();
        for (var i = 0; i < _blended.Count;)
            i += AddRun(pass, _blended, i);
    }

    /// <summary>Adds an item with all equal ones that follow it, and tells how many they are.</summary>
    private int AddRun(DrawPass pass, SortedItems items, int first)
    {
        ref var item = ref items[first];
        var count = 1;
        while (first + count < items.Count && AreEqual(item, items[first + count]))
            count++;
        if (count > 1)
        {
            item.FirstInstance = pass.Instances.Count;
            item.InstanceCount = count;
            for (var i = 0; i < count; i++)
                pass.Instances.Add(items[first + i].World);
        }
        pass.Items.Add(item);
        return count;
    }

    /// <summary>Whether two items differ in nothing but their place.</summary>
    private bool AreEqual(in DrawItem a, in DrawItem b) =>
        a.Mesh == b.Mesh && a.SubMesh == b.SubMesh && a.Joints == null && b.Joints == null
        && (_isShadow || (a.Material == b.Material && a.Material.Info.Blending != Blending.ReadsPicture
            && AreEqual(a.Values, b.Values) && a.ReceivesShadows == b.ReceivesShadows))
        && IsMirrored(a.World) == IsMirrored(b.World);

    private static bool AreEqual(PropertyBlock? a, PropertyBlock? b) => a == null || b == null ? a == b : a.Values.IsSameAs(b.Values);

    /// <summary>Numbers that are too large for their place only put different things side by side.</summary>
    private ulong OpaqueKey(in DrawItem item)
    {
        var place = ((ulong)item.Mesh.SortId & 0xFFFFFF) << 20 | ((ulong)item.SubMesh & 0xF) << 16 | (IsMirrored(item.World) ? 1u : 0);
        if (_isShadow)
            return place;
        var looks = ((ulong)(item.Values?.Values.Hash ?? 0) & 0x3FFF) << 2 | (item.ReceivesShadows ? 2u : 0);
        return ((ulong)item.Material.SortId & 0xFFFFF) << 44 | place | looks;
    }

    private ulong BlendedKey(Renderer renderer)
    {
        var layer = (ulong)(Math.Clamp(renderer.SortOrder, short.MinValue, short.MaxValue) - short.MinValue);
        var distance = MathF.Max(0, -Vector3.Transform(renderer.Bounds.Center, _view).Z);
        return layer << 48 | (ulong)~BitConverter.SingleToUInt32Bits(distance) << 16 | ((ulong)renderer.SortId & 0xFFFF);
    }

    private static bool IsMirrored(in Matrix4x4 m) =>
        Vector3.Dot(Vector3.Cross(new Vector3(m.M11, m.M12, m.M13), new Vector3(m.M21, m.M22, m.M23)), new Vector3(m.M31, m.M32, m.M33)) < 0;
}
