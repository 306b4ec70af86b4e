/*
 * Builds the PlayerUnitDefinitions of a match from one of three sources: the equipped cards in the
 * inventory, a list of chosen cards, or a list of unit definitions that share one level, rarity
 * and grade. The two card sources only supply ItemInstances, which their base class filters and
 * converts; the third converts by itself. Definitions are computed at each call from the values of
 * that moment, so a multiplier, level or list must be set before the units are asked for. Call
 * GetCopy before such changes when the source itself has to stay as it is.
 */
using InventorySystem;
using InventorySystem.ZN_Loot.Equipment;

namespace Map.World;

/// <summary>Says which units a player brings into a match.</summary>
public interface IHexPlayerUnitInitializer
{
    List<PlayerUnitDefinition> GetPlayerUnits();
    bool TryGetPlayerHeroUnit(out PlayerUnitDefinition heroUnit);

    /// <summary>Makes all of them tougher or weaker.</summary>
    float MaxHitPointsMultiplier { get; set; }

    /// <summary>To be changed for one match without touching the authored one.</summary>
    IHexPlayerUnitInitializer GetCopy();
}

/// <summary>Takes the units from cards.</summary>
public abstract class AItemUnitsInitializer : IHexPlayerUnitInitializer
{
    [Authored] protected float _maxHitPointsMultiplier = 1;

    public float MaxHitPointsMultiplier { get => _maxHitPointsMultiplier; set => _maxHitPointsMultiplier = value; }

    public abstract AItemUnitsInitializer GetCopy();
    protected abstract List<ItemInstance> GetUnitItems();
    protected abstract ItemInstance? GetHeroUnitItem();

    IHexPlayerUnitInitializer IHexPlayerUnitInitializer.GetCopy() => GetCopy();

    /// <summary>
    /// Cards that are not for units are dropped here, which the cast in ToDefinition relies on.
    /// </summary>
    public List<PlayerUnitDefinition> GetPlayerUnits() => [.. GetUnitItems().Where(item => item.Definition is UnitItemDefinition).Select(ToDefinition)];

    public bool TryGetPlayerHeroUnit(out PlayerUnitDefinition heroUnit)
    {
        // No hero card, or one that is not for a unit, leaves a default definition, and IsValid
        // turns that into false.
        heroUnit = GetHeroUnitItem() is { Definition: UnitItemDefinition } hero ? ToDefinition(hero) : default;
        return heroUnit.IsValid();
    }

    /// <summary>
    /// The multiplier goes into the stats here, so setting it later does not reach definitions
    /// already handed out.
    /// </summary>
    private PlayerUnitDefinition ToDefinition(ItemInstance item) =>
        new((UnitItemDefinition)item.Definition!, item.Rarity, item.Level, item.Grade, _maxHitPointsMultiplier);
}

/// <summary>The cards that the player before the screen has equipped.</summary>
public sealed class MainPlayerInventoryUnitInitializer : AItemUnitsInitializer
{
    /// <summary>All cards count as if they had the authored rarity, level and grade.</summary>
    [Authored] private bool _overrideStats;
    [Authored] private ItemRarityDefinition? _overridenRarity;
    [Authored] private int _overridenLevel;
    [Authored] private int _overridenGrade;

    /// <summary>
    /// A shallow clone is enough to change the multiplier apart, since a float is copied by value.
    /// </summary>
    public override MainPlayerInventoryUnitInitializer GetCopy() => (MainPlayerInventoryUnitInitializer)MemberwiseClone();

    protected override List<ItemInstance> GetUnitItems() => Inventory?.GetEquipedUnits().ConvertAll(AsOverridden) ?? [];
    /// <summary>
    /// Null when there is no inventory or no hero equipped, so TryGetPlayerHeroUnit returns false.
    /// </summary>
    protected override ItemInstance? GetHeroUnitItem() => Inventory?.GetEquippedHero() is { } hero ? AsOverridden(hero) : null;

    /// <summary>Without one the player has units as they are.</summary>
    private static InventoryManager? Inventory => AGame.TryGetService(out InventoryManager? inventory) ? inventory : null;

    /// <summary>
    /// Makes a new instance rather than writing to the equipped card: a level 7 card with
    /// _overridenLevel 3 enters as level 3 and stays 7 in the inventory.
    /// </summary>
    private ItemInstance AsOverridden(ItemInstance item) =>
        _overrideStats ? new ItemInstance(item.Definition, _overridenRarity, _overridenLevel, _overridenGrade) : item;
}

/// <summary>Cards picked by hand.</summary>
public sealed class ManualSelectUnitInitializer : AItemUnitsInitializer
{
    [Authored] private List<ItemInstance> _unitItems = [];
    [Authored] private bool _hasSpecialHeroUnit;
    [Authored] private ItemInstance? _heroUnitItem;

    public List<ItemInstance> UnitItems => _unitItems;
    public bool HasSpecialHeroUnit => _hasSpecialHeroUnit;
    public ItemInstance? HeroUnitItem => _heroUnitItem;

    /// <summary>
    /// Keeps the given list itself, so cards that its holder adds later count as well.
    /// </summary>
    public void SetUnitItems(List<ItemInstance> unitItems) => _unitItems = unitItems;

    public void SetHeroItem(ItemInstance? heroItem)
    {
        _heroUnitItem = heroItem;
        // Flag and card change together, because GetHeroUnitItem ignores the card while the flag
        // is false.
        _hasSpecialHeroUnit = heroItem != null;
    }

    /// <summary>With cards of its own but the same hero card.</summary>
    public override ManualSelectUnitInitializer GetCopy()
    {
        var copy = (ManualSelectUnitInitializer)MemberwiseClone();
        // MemberwiseClone copies only the reference to the list, so without this step both would
        // share one list and its cards.
        copy._unitItems = _unitItems.ConvertAll(item => new ItemInstance(item.Definition, item.Rarity, item.Level, item.Grade));
        return copy;
    }

    protected override List<ItemInstance> GetUnitItems() => _unitItems;
    protected override ItemInstance? GetHeroUnitItem() => _hasSpecialHeroUnit ? _heroUnitItem : null;
}

/// <summary>Units that are all of one level, rarity and grade.</summary>
public sealed class MultiUnitInitializer : IHexPlayerUnitInitializer
{
    [Authored] private List<UnitItemDefinition> _unitDefinitions = [];
    [Authored] private int _level = 1;
    [Authored] private ItemRarityDefinition? _rarity;
    [Authored] private int _grade;
    [Authored] private float _maxHitPointsMultiplier = 1;
    [Authored] private bool _hasSpecialHeroUnit;
    [Authored] private UnitItemDefinition? _heroUnitDefinition;

    public int Level { get => _level; set => _level = value; }
    public int Grade { get => _grade; set => _grade = value; }
    public ItemRarityDefinition? Rarity { get => _rarity; set => _rarity = value; }
    public float MaxHitPointsMultiplier { get => _maxHitPointsMultiplier; set => _maxHitPointsMultiplier = value; }
    public IReadOnlyList<UnitItemDefinition> UnitItemDefinitions => _unitDefinitions;
    public bool HasSpecialHeroUnit => _hasSpecialHeroUnit;
    public UnitItemDefinition? HeroUnitDefinition => _heroUnitDefinition;

    public void SetUnitDefinitions(List<UnitItemDefinition> unitDefinitions) => _unitDefinitions = unitDefinitions;

    public void SetHeroUnit(UnitItemDefinition? hero)
    {
        _heroUnitDefinition = hero;
        _hasSpecialHeroUnit = hero != null;
    }

    public List<PlayerUnitDefinition> GetPlayerUnits() => _unitDefinitions.ConvertAll(ToDefinition);

    public bool TryGetPlayerHeroUnit(out PlayerUnitDefinition heroUnit)
    {
        // Both are checked because they are authored separately: a set flag without a definition
        // still means no hero.
        heroUnit = _hasSpecialHeroUnit && _heroUnitDefinition != null ? ToDefinition(_heroUnitDefinition) : default;
        return heroUnit.IsValid();
    }

    public IHexPlayerUnitInitializer GetCopy()
    {
        var copy = (MultiUnitInitializer)MemberwiseClone();
        // A new list, so additions to one do not show in the other; the definitions in it stay
        // shared.
        copy._unitDefinitions = [.. _unitDefinitions];
        return copy;
    }

    private PlayerUnitDefinition ToDefinition(UnitItemDefinition definition) => new(definition, _rarity, _level, _grade, _maxHitPointsMultiplier);
}
