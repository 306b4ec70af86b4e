/*
 * Keeps waiting until AssetsModule has finished the load; Asset stays null when nothing was found.
 */
namespace Engine;

public sealed class AssetRequest<T> : WaitCondition where T : EngineObject
{
    public bool Done { get; internal set; }
    public float Progress { get; internal set; }
    public T? Asset { get; internal set; }
    public override bool KeepWaiting => !Done;
}
