namespace Engine.Audio;

/// <summary>Mono samples, 44,100 a second, rendered from a recipe.</summary>
public sealed class Sound : EngineObject
{
    public string Name { get; internal set; } = "";
    public float Length => throw new System.NotImplementedException();
}
