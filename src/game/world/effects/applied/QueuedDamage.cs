using Tavu.Modules;

namespace Map.World;

/// <summary>Damage that nobody strikes.</summary>
internal static class QueuedDamage
{
    /// <summary>Done right after the action that plays now, if the unit is still there.</summary>
    public static void Add(ABaseUnit unit, Damage damage)
    {
        if (AGame.TryGetService(out IMapSequencer? sequencer))
            sequencer.PrependMapEvent(() => unit.OrNull()?.TakeDamage(new AttackResult(unit, null, damage, isImmune: false, isCritical: false), dispatchDeathEvents: true),
                afterPlayingAction: true);
    }
}
