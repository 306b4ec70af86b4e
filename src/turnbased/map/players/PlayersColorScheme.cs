namespace Tavu.TurnBasedGame.Map;

/// <summary>The colours that the players of a match get.</summary>
public sealed class PlayersColorScheme : DataAsset
{
    [Authored] private List<Color> playerColors = [];

    public Color GetColor(int index) => playerColors[index];
}
