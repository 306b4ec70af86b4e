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

    /// <summary>
    /// A copy of a template, live object or asset; of a component, the same one on a copy of its object. The copy
    /// keeps its place below the new parent, or its place in the world.
    /// </summary>
    public static T Copy<T>(T original, Transform? parent = null, bool keepWorld = false) where T : EngineObject =>
        Copier.Copy(original, new(parent, keepWorld));

    /// <summary>A copy that stands at a place in the world.</summary>
    public static T Copy<T>(T original, Vector3 position, Quaternion rotation, Transform? parent = null) where T : EngineObject =>
        Copier.Copy(original, new(parent, Placement: (position, rotation)));

    /// <summary>Whether both are the same object; two missing ones count as equal.</summary>
    public static bool Same(EngineObject? a, EngineObject? b) => ReferenceEquals(a.OrNull(), b.OrNull());

    /// <summary>A copy of an asset that holds more than its authored members; null leaves it to those.</summary>
    internal virtual EngineObject? CopyWhole() => null;

    /// <summary>The last hooks of an asset that code has made, or what else must be freed with it.</summary>
    internal virtual void End() { }
}
