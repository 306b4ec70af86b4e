using Newtonsoft.Json;

namespace Tavu.Services;

/// <summary>What the other game shows of an account before it takes it over.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed record SaveDataPreviewSelection(
    [property: JsonProperty] CurrencyAmountInt PremiumCurrencyStanding,
    [property: JsonProperty] CurrencyAmountInt SoftCurrencyStanding,
    [property: JsonProperty] int AccountLevel,
    [property: JsonProperty] int NumberOfCompletedWorlds,
    [property: JsonProperty] int TotalArmyPower);
