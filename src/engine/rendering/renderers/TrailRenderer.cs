/*
 * Records where the object has been and draws it as a band that fades with age. EachLateFrame
 * drops expired places and appends the present one, so _way stays ordered from oldest to newest
 * with _count valid entries. Collect and Bounds both go through Place, which turns those entries
 * into ribbon points.
 */
using System;
using System.Numerics;

namespace Engine.Rendering;

/// <summary>Draws the way that its object took in the last moments, thinner and fainter towards its end.</summary>
public class TrailRenderer : Renderer
{
    private readonly Mesh _mesh = new() { Name = "Trail" };
    private (Vector3 Position, float Time)[] _way = new (Vector3, float)[32];
    private Ribbon.Point[] _band = [];
    private int _count;

    /// <summary>How long a place stays in the trail.</summary>
    [Authored] public float Seconds { get; set; } = 0.5f;
    [Authored] public float Width { get; set; } = 0.1f;
    [Authored] public Color Color { get; set; } = Color.White;
    public override Bounds Bounds => Ribbon.Measure(Place(), Transform.Position);

    internal override Material DefaultMaterial => RenderingModule.Current.BandMaterial;

    /// <summary>Forgets the way, so that a jump draws no streak.</summary>
    public void Clear() => _count = 0;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        // Without this, a band would join the place where the object was disabled to where it
        // reappears.
        Clear();
    }

    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        var old = 0;
        // Oldest entries come first, so the search can stop at the first one that is young enough.
        while (old < _count && Clock.Time - _way[old].Time > Seconds)
            old++;
        // The last argument lowers _count and is also the length: with 10 entries and 3 old, 7
        // move to the front.
        if (old > 0)
            Array.Copy(_way, old, _way, 0, _count -= old);
        // Moves shorter than 0.001 units add no entry. The last one keeps its time, so the trail
        // of a resting object runs out.
        if (_count > 0 && Vector3.DistanceSquared(_way[_count - 1].Position, Transform.Position) < 1e-6f)
            return;
        if (_count == _way.Length)
            Array.Resize(ref _way, _count * 2);
        _way[_count++] = (Transform.Position, Clock.Time);
    }

    internal override void Collect(PassBuilder pass)
    {
        if (_count < 2)
            return;
        Ribbon.Build(_mesh, Place(), false, pass.Camera);
        CollectMesh(pass, _mesh, Matrix4x4.Identity);
    }

    private ReadOnlySpan<Ribbon.Point> Place()
    {
        if (_band.Length < _count)
            _band = new Ribbon.Point[_way.Length];
        for (var i = 0; i < _count; i++)
        {
            // With Seconds 0.5, a place 0.1 seconds old keeps 0.8 of its width and alpha.
            var left = Math.Clamp(1 - (Clock.Time - _way[i].Time) / Seconds, 0, 1);
            _band[i] = new Ribbon.Point(_way[i].Position, Width * left, Color with { A = Color.A * left });
        }
        return _band.AsSpan(0, _count);
    }
}
