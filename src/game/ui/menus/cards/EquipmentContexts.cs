using InventorySystem;

namespace UI.Menu.EquipView;

/// <summary>The window of a card is opened with it.</summary>
public sealed record EquipItemContext(ItemInstance Item, bool Equipped = false);

/// <summary>Answers of that window: the army screen lets the card fly to its place, or away from it.</summary>
public sealed record CloseEquipWindowEquipRequestContext(ItemInstance Item);
public sealed record CloseEquipWindowUnEquipRequestContext(ItemInstance Item);
