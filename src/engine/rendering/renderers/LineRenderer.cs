/*
 * Turns a list of local points into a band that faces the camera. Collect lets Place move the
 * points into world space, has Ribbon.Build write them into the private mesh for that pass's
 * camera, and submits it. Bounds measures the same placed points without building a mesh.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine.Rendering;

/// <summary>Draws a band through points in the object's space.</summary>
public class LineRenderer : Renderer
{
    private readonly Mesh _mesh = new() { Name = "Line" };
    private Ribbon.Point[] _band = [];

    [Authored] public List<Vector3> Points { get; set; } = [];
    [Authored] public float Width { get; set; } = 0.1f;
    /// <summary>Whether the last point is joined to the first.</summary>
    [Authored] public bool Loop { get; set; }
    [Authored] public Color Color { get; set; } = Color.White;
    public override Bounds Bounds => Ribbon.Measure(Place(), Transform.Position);

    internal override Material DefaultMaterial => RenderingModule.Current.BandMaterial;

    internal override void Collect(PassBuilder pass)
    {
        if (Points.Count < 2)
            return;
        Ribbon.Build(_mesh, Place(), Loop, pass.Camera);
        // Place has already applied LocalToWorld, so passing the object's matrix here would
        // transform the points twice.
        CollectMesh(pass, _mesh, Matrix4x4.Identity);
    }

    private ReadOnlySpan<Ribbon.Point> Place()
    {
        // The buffer only grows; the span cuts off entries left from a longer list.
        if (_band.Length < Points.Count)
            _band = new Ribbon.Point[Points.Count];
        var toWorld = Transform.LocalToWorld;
        for (var i = 0; i < Points.Count; i++)
            _band[i] = new Ribbon.Point(Vector3.Transform(Points[i], toWorld), Width, Color);
        return _band.AsSpan(0, Points.Count);
    }
}
