using Engine.Rendering;
using Tavu.Render.MeshMerge;

namespace Tavu.Render.MeshModification;

/// <summary>
/// Rewrites the texture coordinates of a model, so that one model can show different parts of a picture and tell shaders
/// something about its object. Works on a mesh of its own, or while the model is merged with others.
/// </summary>
public interface IMeshModification
{
    int GetFinalVertexCount(Mesh mesh);
    int GetFinalIndexCount(Mesh mesh);

    /// <summary>Changes a mesh, or takes the coordinates from another one.</summary>
    void Apply(Mesh srcMesh, Mesh destMesh, Matrix4x4? meshLocalToWorld);
    void Apply(Mesh mesh, Matrix4x4? meshLocalToWorld);

    /// <summary>Gives the filter a changed mesh of its own.</summary>
    void Apply(MeshFilter meshFilter);
    void Reset(MeshFilter meshFilter);

    /// <summary>Adds the changed model to a merged mesh.</summary>
    void Apply(Mesh mesh, SubMeshDetail subMeshDetail, MeshArrays meshArrays, Matrix4x4 meshLocalToWorld, Matrix4x4 containerWorldToLocal);
    void Apply(Mesh mesh, SubMeshDetail subMeshDetail, MeshArrays meshArrays, Matrix4x4 meshTransform);
}
