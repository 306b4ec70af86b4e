/*
 * Describes damage by amount, type and element; of the factories only Elemental sets an element,
 * while Melee and Ranged leave it null.
 */
using Tavu.Modules;

namespace Tavu.TurnBasedGame.Units;

/// <summary>
/// Melee comes first, so a default Damage equals Damage.Melee(0).
/// </summary>
public enum DamageType { Melee, Ranged, Effect }

/// <param name="Element">Only of effects, such as a sting.</param>
public record struct Damage([property: Authored] int Amount, [property: Authored] DamageType Type, [property: Authored] ElementalDamageDefinition? Element = null)
{
    public static Damage Melee(int amount) => new(amount, DamageType.Melee, null);
    public static Damage Ranged(int amount) => new(amount, DamageType.Ranged, null);
    public static Damage Elemental(int amount, ElementalDamageDefinition element) => new(amount, DamageType.Effect, element);
}
