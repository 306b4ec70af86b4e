namespace Tavu.TurnBasedGame.Map;

/// <summary>Names for the players of a match.</summary>
public sealed class PlayerNamesPool : DataAsset
{
    [Authored] private List<string> playerNames = [];

    /// <summary>Null when all are taken.</summary>
    public string? GetRandomPlayerName(IReadOnlyList<string> excludedNames) => RandomHelper.RandomItem(playerNames.Except(excludedNames).ToList());

    /// <summary>As many different names, in random order.</summary>
    public List<string> GenerateListOfRandomNames(int count) => [.. RandomHelper.RandomItems(playerNames, count)];
}
