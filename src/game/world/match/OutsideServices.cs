using Tavu.TurnBasedGame.Research;

namespace Map.World;

/// <summary>Gives rivals talents that fit their units.</summary>
public interface IRivalTalentsProvider
{
    /// <param name="level">Of the best card that the rival brings.</param>
    HexPlayerAttributesCollection GenerateTalentValuePairForAI(int level);
}
