using System;
using Engine.Hosting;

namespace Engine;

/// <summary>One shared object of authored content, loaded at first use. What code writes into it lasts for the run.</summary>
public abstract class DataAsset : EngineObject
{
    public string AssetName { get; set; } = "";

    /// <summary>A blank asset of its own; any thread may make one.</summary>
    public static T Make<T>(string name) where T : DataAsset
    {
        var asset = (T)New(typeof(T), name);
        asset.Begin();
        return asset;
    }

    /// <summary>All that a loaded asset refers to is filled by now; a copy or blank one runs it inside the call that makes it.</summary>
    protected virtual void WhenCreated() { }
    protected virtual void WhenEnabled() { }
    protected virtual void WhenDisabled() { }
    protected virtual void WhenDestroyed() { }

    /// <summary>An asset whose hooks have not run yet.</summary>
    internal static DataAsset New(Type type, string name)
    {
        var asset = (DataAsset)Activator.CreateInstance(type, true)!;
        asset.AssetName = name;
        return asset;
    }

    internal void Begin()
    {
        Guard.Call(WhenCreated);
        Guard.Call(WhenEnabled);
    }

    internal override void End()
    {
        Guard.Call(WhenDisabled);
        Guard.Call(WhenDestroyed);
    }
}
