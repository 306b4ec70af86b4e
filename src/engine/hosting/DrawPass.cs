using System.Collections.Generic;
using System.Numerics;
using Engine.Rendering;

namespace Engine.Hosting;

/// <summary>One mesh to draw; the clip is a rectangle in the mesh's space.</summary>
public struct DrawItem
{
    public Mesh Mesh;
    public int SubMesh;
    public Matrix4x4 World;
    public Material Material;
    public PropertyBlock? Values;
    /// <summary>From the mesh's space into the world, for each joint; the vertices name theirs in x of texture coordinate 3.</summary>
    public Matrix4x4[]? Joints;
    public Rect? Clip;
    /// <summary>Drawn over all that is there: interface elements.</summary>
    public bool IgnoresDepth;
    public bool ReceivesShadows;
    /// <summary>
    /// More than 1: the mesh is drawn so often in one call, each time with the next of the pass's <see cref="DrawPass.Instances"/>,
    /// and <see cref="World"/> is not used.
    /// </summary>
    public int InstanceCount;
    public int FirstInstance;
}

/// <summary>Everything that one camera draws, or the depths that the sun sees for it.</summary>
internal sealed class DrawPass
{
    public Camera Camera { get; set; } = null!;
    /// <summary>Only depth, seen from the sun, into the one shadow map; the light's matrix tells where.</summary>
    public bool IsShadow { get; set; }
    /// <summary>From the world (z forward) to the eye (z backward).</summary>
    public Matrix4x4 View { get; set; }
    /// <summary>From the eye to the screen, with depths from -1 to 1.</summary>
    public Matrix4x4 Projection { get; set; }
    /// <summary>The part of the target drawn to, in pixels from the lower left.</summary>
    public Rect Viewport { get; set; }
    public RenderTexture? Target { get; set; }
    public SceneLight Light { get; set; }
    public List<DrawItem> Items { get; } = [];
    /// <summary>Placements for the items that are drawn many times.</summary>
    public List<Matrix4x4> Instances { get; } = [];
}

/// <summary>The light of a pass, ready for the lit program: colours are already multiplied by their strength.</summary>
internal readonly record struct SceneLight(Vector3 ToSun, Color Sun, Color Sky, Color Ground)
{
    public bool HasShadows { get; init; }
    /// <summary>How much of the sun small clouds take that wander over the land.</summary>
    public float Clouds { get; init; }
    /// <summary>From the world to the shadow map: x, y and depth from 0 to 1.</summary>
    public Matrix4x4 ToShadowMap { get; init; }
}
