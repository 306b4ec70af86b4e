namespace Tavu.Rewards;

/// <summary>Something that objects are made from, and kept for.</summary>
public interface IPooledObject
{
    int GetPoolID();

    /// <summary>How many objects are kept.</summary>
    int GetMaxPoolSize();
}

/// <summary>The service that keeps displays of rewards for the next time. They wait below its object.</summary>
public sealed class RewardDisplaysPool : AServiceManager<RewardDisplaysPool>
{
    /// <summary>Displays of these are made when the game starts.</summary>
    [Authored] public ARewardDisplayPreset[] RewardDisplayPresets = [];

    private readonly Dictionary<int, Stack<SceneObject>> _pools = [];

    public ABaseRewardDefinitionDisplay? GetDisplay(RewardDefinitionDisplayPreset preset, Transform? parent, bool worldPositionStays) =>
        TakeDisplay<ABaseRewardDefinitionDisplay>(preset, parent, worldPositionStays) ?? preset.GetNewRewardDefinitionDisplay(parent, worldPositionStays);

    public ABaseRewardInstanceDisplay? GetDisplay(RewardInstanceDisplayPreset preset, Transform? parent, bool worldPositionStays) =>
        TakeDisplay<ABaseRewardInstanceDisplay>(preset, parent, worldPositionStays) ?? preset.GetNewRewardInstanceDisplay(parent, worldPositionStays);

    public void ReleaseDisplay(ABaseRewardDefinitionDisplay display) => Release(display.DisplayPreset, display.SceneObject);
    public void ReleaseDisplay(ABaseRewardInstanceDisplay display) => Release(display.Preset, display.SceneObject);

    /// <summary>False when enough of them are kept already.</summary>
    public bool ReleaseDisplay(IPooledObject pooledObject, SceneObject root)
    {
        if (!_pools.TryGetValue(pooledObject.GetPoolID(), out var pool))
            _pools.Add(pooledObject.GetPoolID(), pool = new Stack<SceneObject>());
        if (pool.Contains(root))
            return true;
        if (pool.Count >= pooledObject.GetMaxPoolSize())
            return false;
        pool.Push(root);
        root.SetActive(false);
        root.Transform.SetParent(Transform, keepWorld: false);
        return true;
    }

    /// <summary>The object that was put away last; null when none is left. It is still inactive.</summary>
    public T? GetPooledObject<T>(IPooledObject pooledObject) where T : Component
    {
        if (_pools.TryGetValue(pooledObject.GetPoolID(), out var pool))
            while (pool.TryPop(out var root))
                if (root.Exists())
                    return root.Get<T>();
        return null;
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        foreach (var preset in RewardDisplayPresets)
            for (var i = 0; preset.Pooled && i < Math.Min(preset.InitInstances, preset.MaxPoolSize); i++)
                if (preset.CreateForPool() is { } root)
                    ReleaseDisplay(preset, root);
    }

    private void Release(ARewardDisplayPreset? preset, SceneObject root)
    {
        if (!preset.Exists() || !ReleaseDisplay(preset, root))
            Destroy(root);
    }

    private T? TakeDisplay<T>(ARewardDisplayPreset preset, Transform? parent, bool worldPositionStays) where T : Component
    {
        if (!preset.Pooled || GetPooledObject<T>(preset) is not { } display)
            return null;
        display.Transform.SetParent(parent, worldPositionStays);
        // An animation may have been cut short.
        display.Transform.LocalScale = Vector3.One;
        display.SceneObject.SetActive(true);
        return display;
    }
}
