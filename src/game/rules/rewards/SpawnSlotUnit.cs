using InventorySystem;

namespace Map.Rules;

/// <summary>The unit whose card the player has brought for a slot, such as its archers.</summary>
public class SpawnSlotUnit : ASpawnUnitReward
{
    /// <summary>For players without such a card.</summary>
    [Authored] private BaseUnitPreset _defaultUnit = null!;
    [Authored] private ItemTypeDefinition _slot = null!;

    public override BaseUnitPreset UnitPreset => GetUnitForPlayer(AGame.TryGetService(out IGameWorldState? world) ? world.CurrentPlayer : null);

    public override BaseUnitPreset GetUnitForPlayer(IPlayer? player) =>
        player is HexPlayer { Data.UnitsData: { } units } && units.TryGetUnitForSlot(_slot, out var unit) ? unit : _defaultUnit;
}
