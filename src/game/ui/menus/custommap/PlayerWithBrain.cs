using Tavu.TurnBasedGame.AI;

namespace UI.Menu;

/// <summary>What was chosen for one player of a custom map.</summary>
public sealed class PlayerWithBrain(PlayerBrain? playerAI, PlayerPreset? playerPreset, int teamNumber)
{
    public readonly PlayerBrain? playerAI = playerAI;
    public readonly PlayerPreset? playerPreset = playerPreset;
    public readonly int TeamNumber = teamNumber;
}
