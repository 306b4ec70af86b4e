using System.Collections.Generic;

namespace Engine;

public sealed class Scene
{
    public string Name { get; internal set; } = "";
    public string Path { get; internal set; } = "";
    public int Id { get; internal set; }
    public bool IsLoaded { get; internal set; }
    public void GetRoots(List<SceneObject> into) => throw new System.NotImplementedException();
}
