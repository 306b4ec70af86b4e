namespace Engine;

/// <summary>A scene load or unload under way; a routine can wait for it.</summary>
public sealed class SceneOperation : WaitCondition
{
    public bool Done { get; internal set; }
    public float Progress { get; internal set; }
    public bool Failed { get; internal set; }
    public Scene? Scene { get; internal set; }
    public override bool KeepWaiting => !Done;
}
