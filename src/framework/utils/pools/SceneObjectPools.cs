namespace Tavu.Utils.Pools;

/// <summary>Pools by their names.</summary>
public sealed class SceneObjectPools
{
    private readonly List<PooledObjects> _pools = new(3);

    /// <summary>Null when the name is taken.</summary>
    public PooledObjects? CreatePool(string objectID, SceneObject template, int capacity, bool instantiate, Transform? initialParent)
    {
        if (!template.Exists())
            throw new ArgumentNullException(nameof(template), "CreatePool - prefab null");
        if (GetPool(objectID) != null)
            return null;
        var pool = new PooledObjects();
        pool.Initialize(objectID, template, capacity, instantiate, initialParent);
        _pools.Add(pool);
        return pool;
    }

    /// <summary>Takes in a pool that was initialised with this name; false when the name is taken.</summary>
    public bool CreatePool(string objectID, PooledObjects pool)
    {
        if (GetPool(objectID) != null)
            return false;
        _pools.Add(pool);
        return true;
    }

    /// <summary>The pool of that name, which its first user makes. Every user releases it once.</summary>
    public PooledObjects SharePool(string objectID, SceneObject template, int capacity, Transform? initialParent)
    {
        if (GetPool(objectID) is not { } pool)
            return CreatePool(objectID, template, capacity, true, initialParent)!;
        pool.Users++;
        return pool;
    }

    /// <summary>Destroys the pool when its last user leaves it.</summary>
    public void ReleasePool(string objectID)
    {
        if (GetPool(objectID) is { } pool && --pool.Users <= 0)
            DestroyPool(objectID);
    }

    public PooledObjects? GetPool(string objectID) => _pools.Find(pool => pool.ObjectID == objectID);

    public void DestroyPool(string objectID)
    {
        if (GetPool(objectID) is not { } pool)
            return;
        pool.Destroy();
        _pools.Remove(pool);
    }

    public void DestroyAllPools()
    {
        foreach (var pool in _pools)
            pool.Destroy();
        _pools.Clear();
    }
}

/// <summary>Makes sure that there is a service of pools, then leaves.</summary>
public sealed class RegisterGlobalSceneObjectPools : Component
{
    protected override void WhenStarted()
    {
        base.WhenStarted();
        if (!AGame.IsServiceRegistered<SceneObjectPools>())
            AGame.RegisterService(new SceneObjectPools());
        Destroy(this);
    }
}
