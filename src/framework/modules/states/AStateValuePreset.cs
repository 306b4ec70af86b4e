namespace Tavu.StateControls.StateChange;

/// <summary>One value that a look gives to one property of its target.</summary>
public abstract class AStateValuePreset
{
    /// <summary>A target of another kind is left alone.</summary>
    public abstract void ApplyTo(object? targetObject);
    public abstract bool IsValidFor(object? targetObject);
    public abstract bool IsValidForType(Type targetType);

    internal static void ApplyAll(List<AStateValuePreset?>? presets, EngineObject? target)
    {
        foreach (var preset in presets ?? [])
            if (preset != null)
                preset.ApplyTo(target);
            else
                Debug.LogError("Value preset is null!");
    }
}

public abstract class AStateValuePreset<T> : AStateValuePreset where T : EngineObject
{
    /// <summary>Called with a target that exists.</summary>
    public abstract void ApplyTo(T target);

    public override void ApplyTo(object? targetObject)
    {
        if (Find(targetObject) is { } target && target.Exists())
            ApplyTo(target);
    }

    public override bool IsValidFor(object? targetObject) => Find(targetObject) != null;
    public override bool IsValidForType(Type targetType) => targetType.IsAssignableTo(typeof(T));

    /// <summary>An object of the scene stands for its component.</summary>
    private static T? Find(object? target) => target as T ?? (target as SceneObject)?.Get<T>();
}

public abstract class AStateValuePreset<T, V> : AStateValuePreset<T> where T : EngineObject
{
    [Authored] protected V _presetState = default!;

    protected AStateValuePreset() { }
    protected AStateValuePreset(V presetState) => _presetState = presetState;

    public V PresetState => _presetState;
}
