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
    [JsonProperty("attPow")] private AttributesCollectionValueLevelPair attackPower = new(attackPower, 0);
    [JsonProperty("defSki")] private AttributesCollectionValueLevelPair defenseSkill = new(defenseSkill, 0);
    [JsonProperty("effArm")] private AttributesCollectionValueLevelPair effectiveArmy = new(effectiveArmy, 0);
    [JsonProperty("amaSci")] private AttributesCollectionValueLevelPair amazingScientists = new(amazingScientists, 0);
    [JsonProperty("greArc")] private AttributesCollectionValueLevelPair greatArchitects = new(greatArchitects, 0);
    [JsonProperty("weaCit")] private AttributesCollectionValueLevelPair wealthyCities = new(wealthyCities, 0);

    public readonly float AttackPower => attackPower.Value;
    public readonly float DefenseSkill => defenseSkill.Value;
    public readonly float EffectiveArmy => effectiveArmy.Value;
    public readonly float AmazingScientists => amazingScientists.Value;
    public readonly float GreatArchitects => greatArchitects.Value;
    public readonly float WealthyCities => wealthyCities.Value;

    public readonly int GetTotalLevel() =>
        attackPower.Level + defenseSkill.Level + effectiveArmy.Level + amazingScientists.Level + greatArchitects.Level + wealthyCities.Level;

    /// <summary>One more level. An unknown id changes nothing.</summary>
    public void IncrementTalent(string? id, float increment)
    {
        switch (id)
        {
            case "AttackPowerTalent": attackPower.Increment(increment); break;
            case "DefenseSkillTalent": defenseSkill.Increment(increment); break;
            case "EffectiveArmyTalent": effectiveArmy.Increment(increment); break;
            case "AmazingScientistsTalent": amazingScientists.Increment(increment); break;
            case "GreatArchitectsTalent": greatArchitects.Increment(increment); break;
            case "WealthyCitiesTalent": wealthyCities.Increment(increment); break;
        }
    }

    /// <summary>Level 0 for an unknown id.</summary>
    public readonly AttributesCollectionValueLevelPair GetTalentValuePairByID(string? id) => id switch
    {
        "AttackPowerTalent" => attackPower,
        "DefenseSkillTalent" => defenseSkill,
        "EffectiveArmyTalent" => effectiveArmy,
        "AmazingScientistsTalent" => amazingScientists,
        "GreatArchitectsTalent" => greatArchitects,
        "WealthyCitiesTalent" => wealthyCities,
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
        Level++;
        Value += increment;
    }
}
