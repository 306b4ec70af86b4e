/*
 * Rewrites texture coordinates in two settings: on a mesh of its own, or on a piece just appended
 * to the arrays of a merged mesh. Both run each coordinate of channel 0 through Change and then
 * spread the constants of SecondChannel and ThirdChannel over all vertices, if there are any.
 * Subclasses supply these three and need not know how the data is stored.
 */
using System.Runtime.InteropServices;
using Engine.Rendering;
using Tavu.Render.MeshMerge;

namespace Tavu.Render.MeshModification;

/// <summary>The ways of all modifications. They say only what the coordinates become, and never add vertices.</summary>
public abstract class AMeshModification : IMeshModification
{
    /// <summary>
    /// Both counts hold for merging too, as MeshArrays.Add takes over each vertex and the triangles
    /// of submesh 0 unchanged.
    /// </summary>
    public int GetFinalVertexCount(Mesh mesh) => mesh.VertexCount;
    public int GetFinalIndexCount(Mesh mesh) => mesh.IndexCount(0);

    public virtual void Apply(Mesh srcMesh, Mesh destMesh, Matrix4x4? meshLocalToWorld)
    {
        using var uvs = TempList<Vector2>.GetList();
        srcMesh.GetUv(0, uvs);
        // The span looks into the list itself, so changes made through it are what SetUv gets. The
        // list must not grow meanwhile.
        var all = CollectionsMarshal.AsSpan(uvs);
        foreach (ref var uv in all)
            uv = Change(uv, merging: false);
        destMesh.SetUv(0, uvs);
        if (SecondChannel(meshLocalToWorld is { } place ? OriginOf(place) : Vector2.Zero) is { } second)
        {
            // The same list serves again, overwritten only after channel 0 was set from it.
            all.Fill(second);
            destMesh.SetUv(1, uvs);
        }
        if (ThirdChannel is { } third)
        {
            all.Fill(third);
            destMesh.SetUv(2, uvs);
        }
    }

    public void Apply(Mesh mesh, Matrix4x4? meshLocalToWorld) => Apply(mesh, mesh, meshLocalToWorld);

    public void Apply(MeshFilter meshFilter)
    {
        var original = meshFilter.SharedMesh!;
        // Without a place, SecondChannel is given the origin (0, 0).
        Apply(original, meshFilter.Mesh, null);
    }

    public virtual void Reset(MeshFilter meshFilter)
    {
        var original = meshFilter.SharedMesh!;
        Reset(original, meshFilter.Mesh);
    }

    /// <summary>Gives a mesh the first coordinates of the original back.</summary>
    public void Reset(Mesh srcMesh, Mesh destMesh)
    {
        using var uvs = TempList<Vector2>.GetList();
        srcMesh.GetUv(0, uvs);
        destMesh.SetUv(0, uvs);
    }

    public void Apply(Mesh mesh, SubMeshDetail subMeshDetail, MeshArrays meshArrays, Matrix4x4 meshLocalToWorld, Matrix4x4 containerWorldToLocal) =>
        Apply(mesh, subMeshDetail, meshArrays, meshLocalToWorld * containerWorldToLocal);

    public void Apply(Mesh mesh, SubMeshDetail subMeshDetail, MeshArrays meshArrays, Matrix4x4 meshTransform)
    {
        // Add comes first: it sets VertexStart and puts the piece last, so the slice from there to
        // the end covers this piece alone.
        meshArrays.Add(mesh, subMeshDetail, meshTransform);
        foreach (ref var uv in CollectionsMarshal.AsSpan(meshArrays.Uvs)[subMeshDetail.VertexStart..])
            uv = Change(uv, merging: true);
        // The origin is in the space of the container if one was given, otherwise in the world. A
        // piece at x 5, z 3 in an unrotated, unscaled container at x 2, z 1 yields (3, 2).
        if (SecondChannel(OriginOf(meshTransform)) is { } second)
            AddToEach(meshArrays.Uvs2, subMeshDetail, second);
        if (ThirdChannel is { } third)
            AddToEach(meshArrays.Uvs3, subMeshDetail, third);
    }

    /// <summary>
    /// Called once for each coordinate; merging is true for a piece in the arrays, false for a
    /// separate mesh.
    /// </summary>
    protected abstract Vector2 Change(Vector2 uv, bool merging);

    /// <summary>One value for all vertices; null leaves the channel alone.</summary>
    /// <param name="origin">Where the model stands on the ground.</param>
    protected virtual Vector2? SecondChannel(Vector2 origin) => null;
    protected virtual Vector2? ThirdChannel => null;

    /// <summary>
    /// The fourth row holds the translation; its height, M42, is left out.
    /// </summary>
    private static Vector2 OriginOf(in Matrix4x4 place) => new(place.M41, place.M43);

    private static void AddToEach(List<Vector2> channel, SubMeshDetail piece, Vector2 value)
    {
        // Earlier pieces may have skipped this channel. For a piece of 4 vertices starting at 10,
        // an empty channel first gets ten zeros, then the value at 10 to 13.
        MeshArrays.FillUp(channel, piece.VertexStart, Vector2.Zero);
        MeshArrays.FillUp(channel, piece.VertexStart + piece.VertexCount, value);
    }
}
