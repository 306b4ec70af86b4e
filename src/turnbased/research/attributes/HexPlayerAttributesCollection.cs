/*
 * Carries six talent values, each with a level, as one value that is saved as JSON. The
 * constructor takes the starting values at level 0; from then on IncrementTalent raises a talent
 * found by its id, and GetTalentValuePairByID reads it by the same id. As these are structs,
 * assigning or returning one copies it, so a change must be made on the stored collection itself
 * and not on a copy.
 */
using Newtonsoft.Json;

namespace Tavu.TurnBasedGame.Research;

/// <summary>A player with talents.</summary>
public interface IPlayerWithAttributes
{
    HexPlayerAttributesCollection Attributes { get; }
}

/// <summary>The talents of one player in a match, as they were at its start. Computer players have some too.</summary>
[JsonTypeName("_HexPlaAttCol"), JsonObject(MemberSerialization.OptIn)]
public struct HexPlayerAttributesCollection(float attackPower, float defenseSkill, float effectiveArmy, float amazingScientists, float greatArchitects, float wealthyCities)
{
    /// <summary>
    /// OptIn saves only the members marked with JsonProperty, under these short names. Changing a
    /// name means that older saved data no longer fills the field.
    /// </summary>
    [JsonProperty("attPow")] private AttributesCollectionValueLevelPair _attackPower = new(attackPower, 0);
    [JsonProperty("defSki")] private AttributesCollectionValueLevelPair _defenseSkill = new(defenseSkill, 0);
    [JsonProperty("effArm")] private AttributesCollectionValueLevelPair _effectiveArmy = new(effectiveArmy, 0);
    [JsonProperty("amaSci")] private AttributesCollectionValueLevelPair _amazingScientists = new(amazingScientists, 0);
    [JsonProperty("greArc")] private AttributesCollectionValueLevelPair _greatArchitects = new(greatArchitects, 0);
    [JsonProperty("weaCit")] private AttributesCollectionValueLevelPair _wealthyCities = new(wealthyCities, 0);

    public readonly float AttackPower => _attackPower.Value;
    public readonly float DefenseSkill => _defenseSkill.Value;
    public readonly float EffectiveArmy => _effectiveArmy.Value;
    public readonly float AmazingScientists => _amazingScientists.Value;
    public readonly float GreatArchitects => _greatArchitects.Value;
    public readonly float WealthyCities => _wealthyCities.Value;

    /// <summary>
    /// Counts only the levels gained through IncrementTalent or loaded from saved data; a high
    /// starting value adds nothing. A further talent needs its term here as well as its case in
    /// both switches on the id.
    /// </summary>
    public readonly int GetTotalLevel() =>
        _attackPower.Level + _defenseSkill.Level + _effectiveArmy.Level + _amazingScientists.Level + _greatArchitects.Level + _wealthyCities.Level;

    /// <summary>One more level. An unknown id changes nothing.</summary>
    public void IncrementTalent(string? id, float increment)
    {
        // Each case calls Increment on the field itself. Going through GetTalentValuePairByID
        // instead would raise a copy and lose the change.
        switch (id)
        {
            case "AttackPowerTalent": _attackPower.Increment(increment); break;
            case "DefenseSkillTalent": _defenseSkill.Increment(increment); break;
            case "EffectiveArmyTalent": _effectiveArmy.Increment(increment); break;
            case "AmazingScientistsTalent": _amazingScientists.Increment(increment); break;
            case "GreatArchitectsTalent": _greatArchitects.Increment(increment); break;
            case "WealthyCitiesTalent": _wealthyCities.Increment(increment); break;
        }
    }

    /// <summary>Level 0 for an unknown id.</summary>
    public readonly AttributesCollectionValueLevelPair GetTalentValuePairByID(string? id) => id switch
    {
        "AttackPowerTalent" => _attackPower,
        "DefenseSkillTalent" => _defenseSkill,
        "EffectiveArmyTalent" => _effectiveArmy,
        "AmazingScientistsTalent" => _amazingScientists,
        "GreatArchitectsTalent" => _greatArchitects,
        "WealthyCitiesTalent" => _wealthyCities,
        _ => default,
    };
}

[JsonTypeName("_AttColValPair"), JsonObject(MemberSerialization.OptIn)]
public struct AttributesCollectionValueLevelPair(float value, int level)
{
    [JsonProperty("val")] public float Value = value;
    [JsonProperty("lvl")] public int Level = level;

    public void Increment(float increment)
    {
        // The increment is added to the value, not multiplied by the level: value 4 at level 0,
        // raised by 2 and then by 3, ends as value 9 at level 2.
        Level++;
        Value += increment;
    }
}
