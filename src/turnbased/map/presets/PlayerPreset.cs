using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.Map;

/// <summary>A people that a player leads.</summary>
public class PlayerPreset : DataAsset
{
    [Authored] public CityPreset? CityPreset;
    [Authored] public ResearchTree? ResearchTree;
}
