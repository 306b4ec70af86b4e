/*
 * Bursts are started by name: each method hands the ID of its effect to Play, which takes one out
 * of the pools shared with the marks. Those pools are filled by the particle controller when the
 * graphics are created. Walking, sailing and the growth of a city use single scene objects
 * instead, which are moved about. Where an effect or its pool is missing, nothing is shown and the
 * caller is not told.
 */
namespace Map.Presentation;

/// <summary>Short bursts where something happens. Each comes from the pool of its name and goes back by itself.</summary>
public sealed partial class WorldGraphics
{
    private const float MoveHeight = 0.25f;

    /// <summary>Fills the pools.</summary>
    [Authored] private AutoRecycleParticlesPoolsController? _particlePools;

    /// <summary>These three are moved to where they are needed.</summary>
    [Authored] public SceneObject? CityLevelUpParticles;
    [Authored] public SceneObject? WalkParticles;
    [Authored] public SceneObject? SailParticles;

    public override void PlayOnCellActionParticles(Vector3 position) => Play(AutoRecycleParticlesPoolsController.DestroyObjectParticleID, position);
    public void PlayShadowRemovedParticles(Vector3 position) => Play(AutoRecycleParticlesPoolsController.RevealShadowParticleID, position);
    public void PlayRuinsDiscoveredParticles(Vector3 position) => Play(AutoRecycleParticlesPoolsController.DiscoverRuinsParticleID, position);
    public void PlayCityCapturedParticles(Vector3 position) => Play(AutoRecycleParticlesPoolsController.CaptureCityParticleID, position);
    public void PlayExpandTerritoryParticles(Vector3 position) => Play(AutoRecycleParticlesPoolsController.ExpandTerritoryParticleID, position);
    public void PlaySpawnUnitParticles(Vector3 position) => Play(AutoRecycleParticlesPoolsController.SpawnUnitParticleID, position);
    public void PlayHealUnitParticles(Vector3 position) => Play(AutoRecycleParticlesPoolsController.HealUnitParticleID, position);
    public void PlayMoveUnitParticles(Vector3 position) => Play(AutoRecycleParticlesPoolsController.MoveUnitParticleID, position);

    /// <summary>
    /// The length of the direction counts too: (0, 0, 0.5) puts the burst half a unit away from the
    /// position, turned along +Z.
    /// </summary>
    public void PlayHitParticle(Vector3 position, Vector3 direction, HitParticleType type) =>
        Play(AutoRecycleParticlesPoolsController.GetHitParticleTypeID(type), position + direction, Maths.LookRotation(direction, Vector3.UnitY));

    /// <summary>
    /// Only moves the object and does not switch it on. From height 1 it goes to 1.25 on ground and
    /// to 0.75 on water.
    /// </summary>
    public override void PlayMoveParticles(Vector3 position, bool ground)
    {
        if ((ground ? WalkParticles : SailParticles).OrNull() is { } particles)
            particles.Transform.Position = position + new Vector3(0, ground ? MoveHeight : -MoveHeight, 0);
    }

    public void ShowCityLevelUpParticles(Vector3 position)
    {
        if (CityLevelUpParticles.OrNull() is not { } particles)
            return;
        // Moved before it is switched on, so that it does not appear at its last place.
        particles.Transform.Position = position;
        particles.SetActive(true);
    }

    public void HideCityLevelUpParticles() => CityLevelUpParticles.OrNull()?.SetActive(false);

    /// <summary>
    /// A null name, pools already destroyed or an unknown pool all end quietly. Without a rotation
    /// the burst is not turned.
    /// </summary>
    private void Play(string? pool, Vector3 position, Quaternion? rotation = null)
    {
        if (pool != null)
            _pools?.GetPool(pool)?.TakeOut(position, rotation ?? Quaternion.Identity);
    }
}
