/*
 * Gathers models of one material into merged meshes, to which pieces are added but from which none
 * is taken singly. EnqueueMesh only picks a container and queues the model there; nothing changes
 * on screen until AddMeshes has each container append its queue to its mesh. Sources are read at
 * that moment, so they must still exist and stand where they should. Clear destroys all the merged
 * meshes and their objects.
 */
using Engine.Rendering;

namespace Tavu.Render;

/// <summary>The models of one material that were merged for good, in as many meshes as they need.</summary>
public sealed class MaterialMergedGroup(Transform parentTransform, Material material)
{
    private readonly List<MaterialGroupContainer> _containers = [];

    public Material Material => material;
    public IReadOnlyList<MaterialGroupContainer> SubMeshContainers => _containers;

    /// <summary>Into the first mesh with room for it.</summary>
    public void EnqueueMesh(MeshFilter meshFilter)
    {
        var count = meshFilter.SharedMesh!.VertexCount;
        // Space already promised to queued models counts as used. With room for 1000 vertices, a
        // model of 600 leaves 400, so one of 500 goes to another mesh, while a later one of 300
        // still fits here.
        var container = _containers.Find(candidate => candidate.GetSpace() >= count);
        if (container == null)
            _containers.Add(container = new MaterialGroupContainer(MakeContainer()));
        container.Enqueue(meshFilter);
    }

    public void AddMeshes(MeshMerge.OnMergeAction onMergeAction)
    {
        foreach (var container in _containers)
            container.Merge(parentTransform.WorldToLocal, onMergeAction);
    }

    internal void Clear()
    {
        foreach (var container in _containers)
        {
            // The mesh is reached through the filter, so it must go before the object that carries
            // the filter.
            EngineObject.Destroy(container.MergedMesh);
            EngineObject.Destroy(container.MeshFilter.SceneObject);
        }
        _containers.Clear();
    }

    private MeshFilter MakeContainer()
    {
        var container = new SceneObject("Merged", parentTransform);
        var filter = container.Add<MeshFilter>();
        filter.SharedMesh = new Mesh { Name = parentTransform.SceneObject.Name };
        container.Add<MeshRenderer>().SharedMaterial = material;
        return filter;
    }
}

/// <summary>One of these meshes, and what waits to come into it.</summary>
public sealed class MaterialGroupContainer(MeshFilter meshFilter)
{
    private readonly List<MeshFilter> _queue = [];
    /// <summary>
    /// Sum of the vertices in _queue. It is set back to 0 when they have moved into the mesh, whose
    /// own count then includes them.
    /// </summary>
    private int _queuedVertices;

    public MeshFilter MeshFilter => meshFilter;
    public Mesh MergedMesh => meshFilter.SharedMesh!;
    public int MeshCount { get; private set; }

    public int GetSpace() => Mesh.MaxVertices - MergedMesh.VertexCount - _queuedVertices;

    internal void Enqueue(MeshFilter source)
    {
        _queue.Add(source);
        _queuedVertices += source.SharedMesh!.VertexCount;
    }

    internal void Merge(Matrix4x4 worldToLocal, MeshMerge.OnMergeAction onMergeAction)
    {
        if (_queue.Count == 0)
            return;
        var mesh = MergedMesh;
        using TempList<Vector3> vertices = TempList<Vector3>.GetList(), normals = TempList<Vector3>.GetList(), piece = TempList<Vector3>.GetList();
        using TempList<Vector2> uvs = TempList<Vector2>.GetList(), pieceUvs = TempList<Vector2>.GetList(), joints = TempList<Vector2>.GetList();
        using TempList<int> triangles = TempList<int>.GetList(), pieceTriangles = TempList<int>.GetList();
        // What was merged before is read back and the new pieces are appended, so earlier pieces
        // keep their vertex numbers.
        mesh.GetVertices(vertices);
        mesh.GetNormals(normals);
        mesh.GetUv(0, uvs);
        mesh.GetUv(3, joints);
        mesh.GetTriangles(0, triangles);
        foreach (var source in _queue)
        {
            // The matrices apply from left to right: from the model to the world, then into the
            // parent's space. The number of vertices so far is taken before this model adds its
            // own, as its triangles are shifted by it.
            var (shape, place, first) = (source.SharedMesh!, source.Transform.LocalToWorld * worldToLocal, vertices.Count);
            for (var i = 0; i < shape.SubMeshCount; i++)
            {
                // All submeshes of the source end up in the single submesh of the merged mesh,
                // which has one material.
                shape.GetTriangles(i, pieceTriangles);
                triangles.AddRange(pieceTriangles.Select(corner => corner + first));
            }
            shape.GetVertices(piece);
            vertices.AddRange(piece.Select(vertex => Vector3.Transform(vertex, place)));
            shape.GetNormals(piece);
            normals.AddRange(piece.Select(normal => Vector3.TransformNormal(normal, place)));
            shape.GetUv(0, pieceUvs);
            uvs.AddRange(pieceUvs);
            // Each vertex carries the number of its model in the fourth texture channel. The
            // numbering goes on over later merges: after three models the next one gets 3.
            joints.AddRange(Enumerable.Repeat(new Vector2(MeshCount++, 0), shape.VertexCount));
            // Comes last, because it may destroy the source that was read above.
            MeshMerge.MaterialMeshGroup.Treat(source, onMergeAction);
        }
        mesh.SetVertices(vertices);
        mesh.SetNormals(normals);
        mesh.SetUv(0, uvs);
        mesh.SetUv(3, joints);
        mesh.SetTriangles(0, triangles);
        _queue.Clear();
        _queuedVertices = 0;
    }
}
