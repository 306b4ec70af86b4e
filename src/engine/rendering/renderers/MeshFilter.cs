namespace Engine.Rendering;

/// <summary>Holds the mesh that the renderer beside it draws.</summary>
public class MeshFilter : Component
{
    private Mesh? _own;

    [Authored] public Mesh? SharedMesh { get; set; }

    /// <summary>A copy of its own, made at first access.</summary>
    public Mesh Mesh
    {
        get
        {
            if (_own == null || _own != SharedMesh)
            {
                _own = new Mesh();
                if (SharedMesh.Exists())
                    _own.CopyFrom(SharedMesh);
                SharedMesh = _own;
            }
            return _own;
        }
        set => SharedMesh = _own = value;
    }
}
