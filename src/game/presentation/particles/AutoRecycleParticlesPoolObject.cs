using Tavu.Utils.Pools;

namespace Map.Presentation;

/// <summary>Takes each burst back by itself.</summary>
/// <param name="timeToRecycle">Seconds until then.</param>
/// <param name="controller">Its end is the end of the waiting.</param>
public sealed class AutoRecycleParticlesPoolObject(float timeToRecycle, AutoRecycleParticlesPoolsController controller) : PooledObjects
{
    protected override void OnTakenOut(SceneObject obj)
    {
        base.OnTakenOut(obj);
        if (controller.IsActiveAndEnabled)
            controller.StartRoutine(RecycleLater(obj));
    }

    private IEnumerator RecycleLater(SceneObject obj)
    {
        for (var left = timeToRecycle; left > 0; left -= Clock.Delta)
            yield return null;
        if (obj.Exists())
            Recycle(obj);
    }
}
