namespace Engine;

/// <summary>One shared object of authored content, loaded at first use.</summary>
public abstract class DataAsset : EngineObject
{
    public string AssetName { get; set; } = "";

    public static T Make<T>(string name) where T : DataAsset => throw new System.NotImplementedException();

    protected virtual void WhenCreated() { }
    protected virtual void WhenEnabled() { }
    protected virtual void WhenDisabled() { }
    protected virtual void WhenDestroyed() { }
}
