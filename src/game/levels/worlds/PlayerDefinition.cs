namespace Levels;

/// <summary>A player of a new match, with what it brings along.</summary>
public record struct PlayerDefinition
{
    [Authored] public MapGeneratedPlayer mapGenPlayer;
    /// <summary>Without it the player's units are as strong as their kind.</summary>
    [Authored] public IHexPlayerUnitInitializer? overriddenUnits;
    /// <summary>Coins on top of those that every player has.</summary>
    [Authored] public int startingCoinsBonus;

    /// <summary>Its units can be changed without touching the authored ones.</summary>
    public readonly PlayerDefinition GetCopy() => this with { overriddenUnits = overriddenUnits?.GetCopy() };
}
