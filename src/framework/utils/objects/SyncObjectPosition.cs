/*
 * Copies the target's position late in a frame if the target exists and reports a change; SyncNow
 * skips both checks and needs TargetTransform set.
 */
namespace Tavu.Utils;

/// <summary>Keeps its object where another one is.</summary>
public sealed class SyncObjectPosition : Component
{
    [Authored] public Transform? TargetTransform;

    public void SyncNow() => Transform.Position = TargetTransform!.Position;

    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        if (TargetTransform.Exists() && TargetTransform.HasChanged)
            SyncNow();
    }
}
