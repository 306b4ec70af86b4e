using InventorySystem;
using Tavu.TurnBasedGame.Research;

namespace Map.World;

/// <summary>Trains the unit whose card the current player has brought for a slot, such as its archers.</summary>
public sealed class BuildUnitFromSlotTechnologyPreset : ABuildUnitTechnologyPreset
{
    [Authored] private ItemTypeDefinition _itemTypeDefinition = null!;
    /// <summary>For players without such a card, and outside matches.</summary>
    [Authored] private BaseUnitPreset _defaultUnit = null!;

    public override BaseUnitPreset UnlockedUnitPreset =>
        AGame.TryGetService(out IGameWorldState? world) && world.CurrentPlayer is HexPlayer { Data.UnitsData: { } units } && units.TryGetUnitForSlot(_itemTypeDefinition, out var unit)
            ? unit
            : _defaultUnit;
}
