using System.Numerics;

namespace Engine;

/// <summary>Anything that can be destroyed: scene objects, components, assets, meshes, pictures.</summary>
public abstract class EngineObject
{
    /// <summary>0 or more for loaded content, negative for things made at run time.</summary>
    public int InstanceId { get; internal set; } = InstanceIds.Next();

    /// <summary>It reads as missing.</summary>
    internal bool IsDestroyed { get; set; }

    /// <summary>Its end has begun. Stays true while its own last hooks run, although it exists again in them.</summary>
    internal bool IsEnding { get; set; }

    /// <summary>From now on it reads as missing; its last hooks run at the end of the frame.</summary>
    public static void Destroy(EngineObject? target) => ObjectsModule.Current.Destruction.Destroy(target);

    /// <summary>Runs its last hooks inside the call.</summary>
    public static void DestroyNow(EngineObject? target) => ObjectsModule.Current.Destruction.DestroyNow(target);

    public static T Copy<T>(T original, Transform? parent = null, bool keepWorld = false) where T : EngineObject => throw new System.NotImplementedException();
    public static T Copy<T>(T original, Vector3 position, Quaternion rotation, Transform? parent = null) where T : EngineObject => throw new System.NotImplementedException();

    /// <summary>Whether both are the same object; two missing ones count as equal.</summary>
    public static bool Same(EngineObject? a, EngineObject? b) => ReferenceEquals(a.OrNull(), b.OrNull());

    /// <summary>The last hooks of an asset that code has made, or what else must be freed with it.</summary>
    internal virtual void End() { }
}
