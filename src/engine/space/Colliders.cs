using Engine.Rendering;

namespace Engine;

public abstract class Collider : Component
{
    public abstract Bounds Bounds { get; }
    [Authored] public bool IsTrigger { get; set; }
}

public class BoxCollider : Collider
{
    [Authored] public System.Numerics.Vector3 Center { get; set; }
    [Authored] public System.Numerics.Vector3 Size { get; set; } = System.Numerics.Vector3.One;
    public override Bounds Bounds => throw new System.NotImplementedException();
}

public class MeshCollider : Collider
{
    public Mesh? SharedMesh { get; set; }
    public override Bounds Bounds => throw new System.NotImplementedException();
}
