using System.Collections.Generic;

namespace Engine;

/// <summary>Finds authored content by kind and name. Each is one shared object, loaded at first use with all it refers to.</summary>
public static class Assets
{
    /// <summary>A data asset, template (a <see cref="SceneObject"/> or a component on it), picture or sound; null when missing.</summary>
    public static T? Load<T>(string name) where T : EngineObject => (T?)AssetsModule.Current.Library.Load(name, typeof(T));

    /// <summary>Loads at the start of the next frame.</summary>
    public static AssetRequest<T> LoadAsync<T>(string name) where T : EngineObject => AssetsModule.Current.Request<T>(name);

    /// <summary>Adds all of a kind in the order of their files; loads them.</summary>
    public static void GetAll<T>(List<T> into) where T : EngineObject
    {
        foreach (var found in AssetsModule.Current.Library.LoadAll(typeof(T)))
            into.Add((T)found);
    }

    /// <summary>Lets go of pictures and sounds that can be made again. Data assets stay, with what code wrote into them.</summary>
    public static void ReleaseUnused()
    {
        foreach (var source in AssetsModule.Current.Sources)
            source.ReleaseUnused();
    }
}
