using System.Numerics;

namespace Engine;

/// <summary>Anything that can be destroyed: scene objects, components, assets, meshes, pictures.</summary>
public abstract class EngineObject
{
    public int InstanceId { get; internal set; }
    internal bool IsDestroyed { get; set; }

    public static void Destroy(EngineObject? target) => throw new System.NotImplementedException();
    public static void DestroyNow(EngineObject? target) => throw new System.NotImplementedException();
    public static T Copy<T>(T original, Transform? parent = null, bool keepWorld = false) where T : EngineObject => throw new System.NotImplementedException();
    public static T Copy<T>(T original, Vector3 position, Quaternion rotation, Transform? parent = null) where T : EngineObject => throw new System.NotImplementedException();

    /// <summary>Whether both are the same object; two missing ones count as equal.</summary>
    public static bool Same(EngineObject? a, EngineObject? b) => ReferenceEquals(a.OrNull(), b.OrNull());
}
