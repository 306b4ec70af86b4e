/*
 * Describes one player, where the choice of constructor settles the colour: the short one leaves
 * OverrideColor false, the long one sets flag and colour together.
 */
using Tavu.TurnBasedGame.AI;

namespace Tavu.TurnBasedGame.Map;

/// <summary>A player of a new match.</summary>
public record struct MapGeneratedPlayer
{
    [Authored] public int PlayerNumber;
    [Authored] public int TeamNumber;
    [Authored] public PlayerBrain Brain;
    /// <summary>
    /// Neither constructor sets this, so it stays null until it is assigned.
    /// </summary>
    [Authored] public PlayerBrainParams? BrainParams;
    [Authored] public PlayerPreset PlayerPreset;
    /// <summary>Takes the colour below instead of one of the match's colours.</summary>
    [Authored] public bool OverrideColor;
    [Authored] public Color Color;

    public MapGeneratedPlayer(int playerNumber, int teamNumber, PlayerBrain brain, PlayerPreset playerPreset)
    {
        PlayerNumber = playerNumber;
        TeamNumber = teamNumber;
        Brain = brain;
        PlayerPreset = playerPreset;
    }

    public MapGeneratedPlayer(int playerNumber, int teamNumber, PlayerBrain brain, PlayerPreset playerPreset, Color color)
        : this(playerNumber, teamNumber, brain, playerPreset)
    {
        // Has to go with the colour, which does not count without this flag.
        OverrideColor = true;
        Color = color;
    }
}
