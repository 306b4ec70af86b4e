/*
 * Reuses copies of a template: SetCount adds copies only when more are asked for than exist and
 * switches the surplus off instead of destroying it.
 */
namespace UI;

/// <summary>Keeps as many active copies of a template as were asked for.</summary>
public sealed class PrefabInstancer<T> where T : Component
{
    [Authored] private T _Prefab = null!;
    [Authored] private Transform _InstancesParent = null!;

    private readonly List<T> _instances = [];

    public int ActiveCount { get; private set; }

    public void SetCount(int count)
    {
        while (_instances.Count < count)
            _instances.Add(EngineObject.Copy(_Prefab, _InstancesParent));
        for (var i = 0; i < _instances.Count; i++)
            _instances[i].SceneObject.SetActive(i < count);
        ActiveCount = count;
    }

    public void ForEachActive(Action<int, T>? action)
    {
        // Goes by the flag of each copy, so one switched off elsewhere is skipped.
        for (var i = 0; i < _instances.Count; i++)
            if (_instances[i].SceneObject.ActiveSelf)
                action?.Invoke(i, _instances[i]);
    }
}
