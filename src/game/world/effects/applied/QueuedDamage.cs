using Map.Presentation;

namespace Map.World;

/// <summary>Damage that nobody strikes.</summary>
internal static class QueuedDamage
{
    /// <summary>Done right after the action that plays now, if the unit is still there.</summary>
    /// <param name="sight">What is seen where it hits; null for nothing.</param>
    public static void Add(ABaseUnit unit, Damage damage, HitParticleType? sight = null)
    {
        if (AGame.TryGetService(out IMapSequencer? sequencer))
            sequencer.PrependMapEvent(() => Hurt(unit, damage, sight), afterPlayingAction: true);
    }

    private static void Hurt(ABaseUnit unit, Damage damage, HitParticleType? sight)
    {
        if (!unit.Exists())
            return;
        if (sight is { } type && unit.IsGraphicVisible() && AGame.TryGetService(out IGameWorldState? world) && world is IGameWorld { Graphics: WorldGraphics graphics })
            graphics.PlayHitParticle(unit.GetPosition(), -Vector3.UnitZ, type);
        unit.TakeDamage(new AttackResult(unit, null, damage, isImmune: false, isCritical: false), dispatchDeathEvents: true);
    }
}
