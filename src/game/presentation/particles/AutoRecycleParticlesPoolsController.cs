/*
 * Sets up one self-emptying pool for each kind of particle burst and removes those pools again
 * with the component. Initialize picks the templates and passes each through CreatePool, which
 * registers an AutoRecycleParticlesPoolObject under a string ID. That pool starts its countdown as
 * a routine on this component, so the controller has to be active when a burst is taken out. The
 * IDs are the link to the callers: GetHitParticleTypeID turns a kind of hit into one, and the
 * burst is then taken from the shared SceneObjectPools.
 */
using Tavu.Utils.Pools;

namespace Map.Presentation;

/// <summary>Keeps bursts of particles ready, three of a kind. Whoever takes one out need not bring it back: it returns when its time is over.</summary>
public sealed class AutoRecycleParticlesPoolsController : Component
{
    /// <summary>
    /// The IDs are keys in a SceneObjectPools that others may fill too, so each must be unique
    /// there: a second pool under a taken ID is not created.
    /// </summary>
    public const string HitClassicParticleID = "classicHitParticle";
    public const string HitRangedParticleID = "rangedHitParticle";
    public const string HitExplosionParticleID = "explosionHitParticle";
    public const string HitCriticalParticleID = "criticalHitParticle";
    public const string RevealShadowParticleID = "RevealShadowParticle";
    public const string DestroyObjectParticleID = "DestroyObjectParticle";
    public const string DiscoverRuinsParticleID = "DiscoverRuinsParticle";
    public const string CaptureCityParticleID = "CaptureCityParticle";
    public const string ExpandTerritoryParticleID = "ExpandTerritoryParticle";
    public const string SpawnUnitParticleID = "SpawnUnitParticle";
    public const string HealUnitParticleID = "HealUnitParticle";
    public const string MoveUnitParticleID = "MoveUnitParticle";

    private const int PoolSize = 3;

    /// <summary>
    /// Holds the IDs of pools that CreatePool really added, not of those it found, so that
    /// WhenDestroyed leaves pools made elsewhere alone.
    /// </summary>
    private readonly List<string> _poolIds = [];
    /// <summary>
    /// Null until Initialize has run.
    /// </summary>
    private SceneObjectPools? _pools;

    [Authored] public SceneObject? HitClassicParticles;
    [Authored] public SceneObject? HitExplosionParticles;
    [Authored] public SceneObject? HitRangedParticles;
    [Authored] public SceneObject? HitCriticalParticles;
    /// <summary>Seconds until the burst goes back into its pool.</summary>
    [Authored] public float HitParticlesRecycleAfterSec = 2;
    [Authored] public SceneObject? RevealShadowParticles;
    /// <summary>In the hard campaign.</summary>
    [Authored] public SceneObject? RevealShadowParticlesHardMode;
    [Authored] public float RevealShadowRecycleAfterSec = 2;
    [Authored] public SceneObject? DestroyObjectParticles;
    [Authored] public float DestroyObjectRecycleAfterSec = 2;
    [Authored] public SceneObject? DiscoverRuinsParticles;
    [Authored] public float DiscoverRuinsRecycleAfterSec = 2;
    [Authored] public SceneObject? CaptureCityParticles;
    [Authored] public float CaptureCityRecycleAfterSec = 2;
    [Authored] public SceneObject? ExpandTerritoryParticles;
    [Authored] public float ExpandTerritoryRecycleAfterSec = 2;
    [Authored] public SceneObject? SpawnUnitParticles;
    [Authored] public float SpawnUnitRecycleAfterSec = 2;
    [Authored] public SceneObject? HealUnitParticles;
    [Authored] public float HealUnitRecycleAfterSec = 2;
    [Authored] public SceneObject? MoveUnitParticles;
    [Authored] public float MoveUnitRecycleAfterSec = 2;

    /// <summary>
    /// Gives null for a kind of hit without particles, so callers have to check before they ask for
    /// a pool. A new HitParticleType needs a case here as well as a template and a pool in
    /// Initialize.
    /// </summary>
    public static string? GetHitParticleTypeID(HitParticleType type) => type switch
    {
        HitParticleType.Classic => HitClassicParticleID,
        HitParticleType.Ranged => HitRangedParticleID,
        HitParticleType.Explosion => HitExplosionParticleID,
        HitParticleType.Critical => HitCriticalParticleID,
        _ => null,
    };

    /// <summary>
    /// Has to run before the first burst is wanted. A missing template throws in the middle of the
    /// list: the pools before it exist and are noted for removal, those after it are not created.
    /// </summary>
    public void Initialize(SceneObjectPools pools)
    {
        _pools = pools;
        // Without a WorldManager the normal look is used. The mode is read once, so a later change
        // of difficulty does not swap the template of a pool that exists.
        var isHard = AGame.TryGetService(out WorldManager? worlds) && worlds.CurrentModeDiff == WorldModeDiffType.Hard;
        // The four kinds of hit share one lifetime; the other bursts have their own.
        CreatePool(pools, HitClassicParticleID, HitClassicParticles, HitParticlesRecycleAfterSec);
        CreatePool(pools, HitExplosionParticleID, HitExplosionParticles, HitParticlesRecycleAfterSec);
        CreatePool(pools, HitRangedParticleID, HitRangedParticles, HitParticlesRecycleAfterSec);
        CreatePool(pools, HitCriticalParticleID, HitCriticalParticles, HitParticlesRecycleAfterSec);
        // In hard mode the hard template has to be set, as there is no fallback to the normal one.
        // Both looks use the same ID, so callers need not know the mode.
        CreatePool(pools, RevealShadowParticleID, isHard ? RevealShadowParticlesHardMode : RevealShadowParticles, RevealShadowRecycleAfterSec);
        CreatePool(pools, DestroyObjectParticleID, DestroyObjectParticles, DestroyObjectRecycleAfterSec);
        CreatePool(pools, DiscoverRuinsParticleID, DiscoverRuinsParticles, DiscoverRuinsRecycleAfterSec);
        CreatePool(pools, CaptureCityParticleID, CaptureCityParticles, CaptureCityRecycleAfterSec);
        CreatePool(pools, ExpandTerritoryParticleID, ExpandTerritoryParticles, ExpandTerritoryRecycleAfterSec);
        CreatePool(pools, SpawnUnitParticleID, SpawnUnitParticles, SpawnUnitRecycleAfterSec);
        CreatePool(pools, HealUnitParticleID, HealUnitParticles, HealUnitRecycleAfterSec);
        CreatePool(pools, MoveUnitParticleID, MoveUnitParticles, MoveUnitRecycleAfterSec);
    }

    /// <summary>A pool of that name that is there already stays.</summary>
    /// <param name="lifetime">In seconds.</param>
    public void CreatePool(SceneObjectPools pools, string poolId, SceneObject? template, float lifetime)
    {
        // Comes before the check of the template, so a pool that is there needs none. The first
        // call wins: if a pool was made with 2 seconds, a second call with 5 changes nothing.
        if (pools.GetPool(poolId) != null)
            return;
        // Fails at setup, with the ID in the message, instead of later when a burst is taken out.
        if (!template.Exists())
            throw new ArgumentNullException(nameof(template), $"There are no particles for {poolId}");
        var pool = new AutoRecycleParticlesPoolObject(lifetime, this);
        // The pool is filled before it is registered, so whoever finds it by its ID finds it
        // ready. Its objects are given this Transform as their parent.
        pool.Initialize(poolId, template, PoolSize, instantiate: true, Transform);
        pools.CreatePool(poolId, pool);
        // WhenDestroyed looks for this ID in the pools given to Initialize, so a direct caller of
        // CreatePool has to pass those same ones.
        _poolIds.Add(poolId);
    }

    /// <summary>
    /// The pools belong to a shared service and their countdowns to this component, so the pools
    /// added here are taken out of the service when it goes.
    /// </summary>
    protected override void WhenDestroyed()
    {
        foreach (var id in _poolIds)
            _pools?.DestroyPool(id);
        base.WhenDestroyed();
    }
}
