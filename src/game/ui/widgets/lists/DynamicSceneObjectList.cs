namespace Tavu.CustomUI.DynamicObjectList;

/// <summary>A growing list of copies of one template. A shorter list hides the surplus and uses it again the next time.</summary>
/// <typeparam name="T">A component on the root of the template, by which the copies are known.</typeparam>
public class DynamicSceneObjectList<T> : IDisposable where T : class
{
    public SceneObject? Prefab;
    public Transform? ParentTransform;

    /// <summary>In the order in which they were made; none before the first is needed.</summary>
    protected List<T>? Controllers;

    public DynamicSceneObjectList() { }
    public DynamicSceneObjectList(SceneObject prefab, Transform parentTransform) => (Prefab, ParentTransform) = (prefab, parentTransform);

    public int Count => Controllers?.Count ?? 0;

    public T this[int index] => GetObjectAt(index)!;

    /// <summary>Makes what is missing up to there. A new copy is as active as the template. Null below 0.</summary>
    public T? GetObjectAt(int index)
    {
        if (index < 0)
            return null;
        Controllers ??= [];
        while (index >= Controllers.Count)
            InstantiateNewObject();
        return Controllers[index];
    }

    /// <summary>Shows one copy for each item and hides the rest. A copy may have shown another item before.</summary>
    public void Fill<TItem>(IReadOnlyList<TItem> items, Action<T, TItem> show)
    {
        for (var i = 0; i < items.Count; i++)
        {
            ObjectOf(this[i])?.SetActive(true);
            show(this[i], items[i]);
        }
        DeactivateRest(items.Count);
    }

    public void ActivateAll() => ActivateFirstXItems(Count, createMissingItems: false);

    public void ActivateFirstXItems(int count, bool createMissingItems)
    {
        for (var i = 0; i < (createMissingItems ? count : Math.Min(Count, count)); i++)
            ObjectOf(GetObjectAt(i))?.SetActive(true);
    }

    public void DeactivateAll() => DeactivateRest(0);
    public void DeactivateRest(int fromIndex) => CallOnRest(fromIndex, static item => ObjectOf(item)?.SetActive(false));

    public void CallOnRest(int fromIndex, Action<T> action)
    {
        for (var i = fromIndex; i < Count; i++)
            action(Controllers![i]);
    }

    /// <summary>Forgets the copies; they go with their parent.</summary>
    public virtual void Dispose() => (Controllers, Prefab, ParentTransform) = (null, null, null);

    protected virtual T InstantiateNewObject()
    {
        var item = EngineObject.Copy(Prefab!, ParentTransform).Require<T>();
        (Controllers ??= []).Add(item);
        return item;
    }

    private static SceneObject? ObjectOf(T? item) => item is Component component && component.Exists() ? component.SceneObject : null;
}
