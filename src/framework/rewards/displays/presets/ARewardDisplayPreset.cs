namespace Tavu.Rewards;

/// <summary>What a preset does to the list of presets that is used inside its display.</summary>
public enum DisplayListModificationType { Unmodified, Replace, AddAndRemove }

/// <summary>One way to show rewards. Lists of them are tried in order.</summary>
public abstract class ARewardDisplayPreset : DataAsset, IPooledObject
{
    /// <summary>Its root carries the display.</summary>
    [Authored] public SceneObject? DisplayTemplate;
    [Authored] public DisplayListModificationType DisplayListModification;

    /// <summary>Takes displays that were used before.</summary>
    [Authored] public bool Pooled;
    /// <summary>Displays that are made in advance.</summary>
    [Authored] public int InitInstances = 4;
    /// <summary>Displays that are kept.</summary>
    [Authored] public int MaxPoolSize = 8;

    public virtual int GetPoolID() => InstanceId;
    public virtual int GetMaxPoolSize() => MaxPoolSize;

    /// <summary>The root of a new display; null without a template.</summary>
    public abstract SceneObject? CreateForPool();

    private protected T? GetNewDisplay<T>(Transform? parent, bool worldPositionStays) where T : Component =>
        DisplayTemplate.Exists() ? Copy(DisplayTemplate, parent, worldPositionStays).Get<T>() : null;

    private protected RewardDisplaysPool? FindPool()
    {
        if (!Pooled)
            return null;
        if (!AGame.TryGetService<RewardDisplaysPool>(out var pool))
            Debug.LogError($"[{GetType().Name}] RewardDisplaysPool not found while Pooled is set to true. New instance will be created");
        return pool;
    }

    private protected static List<T> GetNestedPresets<T>(DisplayListModificationType modification, List<T> presets, List<T> replacing, List<T> removed, List<T> added) =>
        modification switch
        {
            DisplayListModificationType.Unmodified => presets,
            DisplayListModificationType.Replace => replacing,
            DisplayListModificationType.AddAndRemove => AddAndRemove([.. presets], removed, added),
            _ => throw new ArgumentOutOfRangeException(nameof(modification), modification, null),
        };

    private static List<T> AddAndRemove<T>(List<T> presets, List<T> removed, List<T> added)
    {
        removed.ForEach(preset => presets.Remove(preset));
        foreach (var preset in added)
            if (!presets.Contains(preset))
                presets.Add(preset);
        return presets;
    }
}
