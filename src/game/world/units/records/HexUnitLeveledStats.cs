using Newtonsoft.Json;

namespace Map.World;

/// <summary>The numbers of a unit that its card can raise.</summary>
public enum UnitAttributeEnum { Hitpoints, Attack, CounterAttack, AttackRange, Defense, MovementPts }

/// <summary>
/// The numbers with which one unit is born: those of its kind, raised by the card of its player. They are saved with the
/// unit, so a match that has begun does not change when the card grows.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public struct HexUnitLeveledStats
{
    [JsonProperty("HP")] public int MaxHitPoints;
    [JsonProperty("R")] public int AttackRange;
    [JsonProperty("A")] public int AttackFactor;
    [JsonProperty("CA")] public int CounterAttack;
    [JsonProperty("D")] public int DefenceFactor;
    [JsonProperty("V")] public int ViewDistance;
    [JsonProperty("AP")] public int ActionPoints;
    [JsonProperty("RP")] public int RetaliatePoints;
    [JsonProperty("LvlUpK")] public int LevelUpKills;
    [JsonProperty("MP")] public int MovementPts;
    [JsonProperty("MAP")] public int MaxMovementActionPts;
    [JsonProperty("abilities")] private List<ABaseHexUnitAbilityPreset>? _abilities;

    public HexUnitLeveledStats(IEnumerable<ABaseHexUnitAbilityPreset> abilities) => _abilities = [.. abilities];

    /// <summary>Those that the card brings; the unit has the ones of its kind as well.</summary>
    public readonly IReadOnlyList<ABaseHexUnitAbilityPreset> Abilities => _abilities ?? [];

    /// <summary>The numbers of a kind of unit at its first rank, without any card.</summary>
    public static void GetBaseStats(BaseUnitPreset preset, ref HexUnitLeveledStats stats, float maxHitPointsMultiplier)
    {
        var first = preset.GetStats(0);
        stats = new HexUnitLeveledStats
        {
            MaxHitPoints = MathHelper.RoundToInt(first.MaxHitPoints * maxHitPointsMultiplier, MathHelper.RoundingMode.Nearest),
            AttackRange = first.AttackRange,
            AttackFactor = first.AttackFactor,
            CounterAttack = first.CounterAttack,
            DefenceFactor = first.DefenceFactor,
            ViewDistance = first.ViewDistance,
            ActionPoints = first.ActionPoints,
            RetaliatePoints = first.RetaliatePoints,
            LevelUpKills = first.LevelUpKills,
            MovementPts = first.MaxMovementPoints,
            MaxMovementActionPts = first.MaxMovementActionPoints,
        };
    }

    /// <summary>Copies of these numbers made before keep their own list.</summary>
    public void AddAbility(ABaseHexUnitAbilityPreset ability) => _abilities = [.. Abilities, ability];

    public readonly bool HasAbility<T>() where T : ABaseHexUnitAbilityPreset => _abilities?.Exists(ability => ability is T) ?? false;

    public readonly int GetValue(UnitAttributeEnum attribute) => attribute switch
    {
        UnitAttributeEnum.Hitpoints => MaxHitPoints,
        UnitAttributeEnum.Attack => AttackFactor,
        UnitAttributeEnum.CounterAttack => CounterAttack,
        UnitAttributeEnum.AttackRange => AttackRange,
        UnitAttributeEnum.Defense => DefenceFactor,
        UnitAttributeEnum.MovementPts => MovementPts,
        _ => throw new ArgumentOutOfRangeException(nameof(attribute), attribute, null),
    };

    public void SetValue(UnitAttributeEnum attribute, int value)
    {
        switch (attribute)
        {
            case UnitAttributeEnum.Hitpoints: MaxHitPoints = value; break;
            case UnitAttributeEnum.Attack: AttackFactor = value; break;
            case UnitAttributeEnum.CounterAttack: CounterAttack = value; break;
            case UnitAttributeEnum.AttackRange: AttackRange = value; break;
            case UnitAttributeEnum.Defense: DefenceFactor = value; break;
            case UnitAttributeEnum.MovementPts: MovementPts = value; break;
            default: throw new ArgumentOutOfRangeException(nameof(attribute), attribute, null);
        }
    }
}
