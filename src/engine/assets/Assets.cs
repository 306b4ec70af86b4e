using System.Collections.Generic;

namespace Engine;

/// <summary>Finds authored content by kind and name.</summary>
public static class Assets
{
    public static T? Load<T>(string name) where T : EngineObject => throw new System.NotImplementedException();
    public static AssetRequest<T> LoadAsync<T>(string name) where T : EngineObject => throw new System.NotImplementedException();
    public static void GetAll<T>(List<T> into) where T : EngineObject => throw new System.NotImplementedException();
    public static void ReleaseUnused() => throw new System.NotImplementedException();
}
