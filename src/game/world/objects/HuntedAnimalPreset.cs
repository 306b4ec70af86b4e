namespace Map.World;

/// <summary>An animal that stays where it is until somebody hunts it.</summary>
public sealed class HuntedAnimalPreset : MapObjectPreset
{
    /// <summary>How much a city grows by it.</summary>
    [Authored] public CurrencyAmountInt Population = null!;
    /// <summary>What a unit earns by it. The first amount is paid.</summary>
    [Authored] public CurrencyAmountInt[] CurrencyReward = [];
}
