namespace Tavu.Utils.Pools;

/// <summary>Copies of one template that are put away and taken out again instead of being destroyed and made anew.</summary>
public class PooledObjects
{
    private SceneObject? _template;
    private List<SceneObject>? _objectPool;
    private bool _initialized;

    public string ObjectID { get; private set; } = "";

    /// <summary>Where new objects are made unless the taker names another parent.</summary>
    public Transform? ParentTransform { get; set; }

    /// <summary>Brings objects back under the parent when they are put away.</summary>
    public bool RecycleToParentTransform { get; set; }

    /// <summary>Nothing can be taken out any more.</summary>
    public bool IsDestroyed => _initialized && _objectPool == null;

    /// <summary>Whoever made the pool and those who share it.</summary>
    internal int Users { get; set; } = 1;

    /// <summary>Works once.</summary>
    /// <param name="count">How many objects the pool is expected to hold.</param>
    /// <param name="instantiate">Makes them all at once.</param>
    public void Initialize(string objectID, SceneObject template, int count, bool instantiate, Transform? parentTransform)
    {
        if (_initialized)
            return;
        ObjectID = objectID;
        ParentTransform = parentTransform;
        _template = template;
        _objectPool = new List<SceneObject>(count);
        _initialized = true;
        for (var i = 0; instantiate && i < count; i++)
            _objectPool.Add(Create(ParentTransform));
    }

    /// <summary>Leaves a used object where it was.</summary>
    public SceneObject TakeOut() => HandOver(TakeIdle() ?? Create(ParentTransform));

    public SceneObject TakeOut(Transform parent, bool worldPositionStays)
    {
        var obj = TakeIdle();
        if (obj == null)
            obj = Create(parent);
        else if (parent != obj.Transform)
            obj.Transform.SetParent(parent, worldPositionStays);
        return HandOver(obj);
    }

    public SceneObject TakeOut(Transform parent, Vector3 position, Quaternion rotation)
    {
        var obj = TakeIdle();
        if (obj == null)
            return HandOver(Create(position, rotation, parent));
        obj.Transform.SetParent(parent);
        Place(obj, position, rotation);
        return HandOver(obj);
    }

    public SceneObject TakeOut(Transform parent, Quaternion rotation)
    {
        var obj = TakeIdle();
        if (obj == null)
            obj = Create(parent);
        else
            obj.Transform.SetParent(parent, keepWorld: false);
        obj.Transform.Rotation = rotation;
        return HandOver(obj);
    }

    public SceneObject TakeOut(Vector3 position) => TakeOut(position, Quaternion.Identity);

    public SceneObject TakeOut(Vector3 position, Quaternion rotation)
    {
        var obj = TakeIdle();
        if (obj == null)
            return HandOver(Create(position, rotation, ParentTransform));
        Place(obj, position, rotation);
        return HandOver(obj);
    }

    /// <summary>Puts an object away. After the pool's end it stays as it is and belongs to its user.</summary>
    public void Recycle(SceneObject obj)
    {
        RequireInitialized();
        if (_objectPool == null)
            return;
        if (RecycleToParentTransform)
            obj.Transform.SetParent(ParentTransform, keepWorld: false);
        _objectPool.Add(obj);
        OnRecycled(obj);
    }

    /// <summary>Destroys what is put away; objects in use stay with their users.</summary>
    public void Destroy()
    {
        foreach (var obj in _objectPool ?? [])
            EngineObject.Destroy(obj);
        _objectPool = null;
        _template = null;
    }

    protected virtual void OnCreated(SceneObject obj) => obj.SetActive(false);
    protected virtual void OnTakenOut(SceneObject obj) => obj.SetActive(true);
    protected virtual void OnRecycled(SceneObject obj) => obj.SetActive(false);

    private SceneObject? TakeIdle()
    {
        RequireInitialized();
        while (_objectPool is { Count: > 0 })
        {
            var obj = _objectPool[^1];
            _objectPool.RemoveAt(_objectPool.Count - 1);
            // One that lay in an unloaded scene is gone.
            if (obj.Exists())
                return obj;
        }
        return null;
    }

    private SceneObject Create(Transform? parent) => Created(EngineObject.Copy(_template!, parent));
    private SceneObject Create(Vector3 position, Quaternion rotation, Transform? parent) => Created(EngineObject.Copy(_template!, position, rotation, parent));

    private SceneObject Created(SceneObject obj)
    {
        OnCreated(obj);
        return obj;
    }

    private SceneObject HandOver(SceneObject obj)
    {
        OnTakenOut(obj);
        return obj;
    }

    private static void Place(SceneObject obj, Vector3 position, Quaternion rotation)
    {
        obj.Transform.Position = position;
        obj.Transform.Rotation = rotation;
    }

    private void RequireInitialized()
    {
        if (!_initialized)
            throw new InvalidOperationException("Pool not initialized!");
    }
}
