/*
 * Submits the mesh of a neighbouring MeshFilter with the object's matrix, reading SharedMesh anew
 * at each use so that a swapped mesh shows at once.
 */
namespace Engine.Rendering;

/// <summary>Draws the mesh of the filter beside it.</summary>
[Requires(typeof(MeshFilter))]
public class MeshRenderer : Renderer
{
    private MeshFilter? _filter;

    public override Bounds Bounds => Mesh is { } mesh ? mesh.Bounds.Under(Transform.LocalToWorld) : new Bounds(Transform.Position, default);

    /// <summary>
    /// The filter is looked up again only when the cached one no longer exists.
    /// </summary>
    private Mesh? Mesh => (_filter.Exists() ? _filter : _filter = Get<MeshFilter>())?.SharedMesh.OrNull();

    internal override void Collect(PassBuilder pass)
    {
        if (Mesh is { VertexCount: > 0 } mesh)
            CollectMesh(pass, mesh, Transform.LocalToWorld);
    }
}
