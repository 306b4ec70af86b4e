using InventorySystem;
using Newtonsoft.Json;

namespace Map.Rules;

/// <summary>Whom a type of unit beats, and against whom it is weak. Types are those of the cards.</summary>
public record struct DamagePerUnitModifierSettings(
    [property: Authored] ItemTypeDefinition? AttackingUnit,
    [property: Authored] ItemTypeDefinition[]? BonusDamageUnits,
    [property: Authored] ItemTypeDefinition[]? WeaknessDamageUnits);

/// <summary>The numbers of the combat system from outside. What the text leaves out is null.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class RemoteClassiCombatSystemData
{
    [JsonProperty("damageBonusMultiplier")] public float? DamageBonusMultiplier { get; private set; }
    [JsonProperty("damageWeaknessMultiplier")] public float? DamageWeaknessMultiplier { get; private set; }
    [JsonProperty("backStabBonusMultiplier")] public float? BackStabBonusMultiplier { get; private set; }
    [JsonProperty("bonusesMatrix")] public List<DamagePerUnitModifierSettings>? BonusesMatrix { get; private set; }
}
