using System.Text;

namespace Tavu.TurnBasedGame.Units;

/// <summary>An attacker that need not stand on the map: computer players weigh attacks from cells that a unit has yet to reach.</summary>
/// <param name="BaseData">The numbers with which it fights.</param>
/// <param name="OnCell">From where it attacks.</param>
public readonly record struct CombatParticipant(IBaseUnitData? BaseData, IOwnerEntity? Owner, AHexagonCell? OnCell, int EntityID)
{
    public bool TryGetPlayerOwner([NotNullWhen(true)] out IPlayer? player) => TryCastPlayerOwner(out player);
    public bool TryCastPlayerOwner<T>([NotNullWhen(true)] out T? player) where T : class, IPlayer => Owner.TryCastRootOwnerOrSelf(out player);
}

/// <summary>What became of one piece of damage from such an attacker.</summary>
public class ParticipantAttackResult(CombatParticipant attacker, ABaseUnit? target, Damage damage, bool isImmune, bool isCritical)
    : BaseAttackResult(damage, isImmune, isCritical)
{
    public CombatParticipant Attacker { get; } = attacker;
    public ABaseUnit? Target { get; } = target;
    public bool IsAttackFromBack { get; set; }

    /// <summary>What the types of the two make of it.</summary>
    public float BonusDamageMultiplier { get; set; }

    public override void GetInfo(StringBuilder text)
    {
        base.GetInfo(text);
        var attackerName = Attacker.BaseData is { } data ? data.BaseUnitPersistentData.UnitPreset.OrNull()?.AssetName : "No attacker";
        text.Append($"({attackerName}=>{Target.OrNull()?.PresetName ?? "No target"})");
    }
}
