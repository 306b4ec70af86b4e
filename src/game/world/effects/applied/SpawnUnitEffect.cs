using Map.Presentation;
using Newtonsoft.Json;

namespace Map.World;

/// <summary>Brings a new unit to the cell of its unit. The unit belongs to the player of whoever has laid the effect.</summary>
[JsonTypeName("UnitSpawn")]
public sealed class SpawnUnitEffect : AApplyToUnitEffect, IPlayerUnitContextEffect, IVisualStatusEffect, IUnitBringingEffect
{
    [JsonProperty] private int playerNumber;
    [Authored, JsonProperty] public HexUnitPreset? UnitToSpawnPreset { get; private set; }
    [Authored, JsonProperty("visualEffectPreset")] public UnitBuffDebuffEffectPreset? VisualEffectPreset { get; private set; }

    public override IEffect GetCopy() => CopyTo(new SpawnUnitEffect());

    public void SetUnit(BaseHexUnit unit) => playerNumber = unit.GetOwnerPlayer()!.PlayerNumber;

    /// <summary>At the end of all that is to be seen, so that a unit that has fallen is gone by then. Somebody else may stand there instead.</summary>
    public override void Apply(ABaseUnit targetUnit, object? source)
    {
        if (targetUnit.ContainerLocation is not ABaseCell cell || UnitToSpawnPreset is not { } preset
            || !AGame.TryGetService(out IGameWorldState? world) || world.GetPlayerByItsNumber(playerNumber) is not HexPlayer player)
            return;
        world.MapSequencer.AppendMapEvent(() =>
        {
            if (!cell.IsTaken)
                MapEvents.Raise(new CreateFreeUnitPAEvent(preset, cell, player, player.PlayerNumber));
        });
    }

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        if (targetEffect is not SpawnUnitEffect target)
            return;
        target.playerNumber = playerNumber;
        target.UnitToSpawnPreset = UnitToSpawnPreset;
        target.VisualEffectPreset = VisualEffectPreset;
    }
}
