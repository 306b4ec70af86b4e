using Engine.Rendering;
using Engine.Ui;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.Map;

public interface ITechPlayerPreset
{
    ResearchTree? ResearchTree { get; }
}

/// <summary>A people that a player leads.</summary>
public class PlayerPreset : DataAsset, ITechPlayerPreset
{
    /// <summary>All its cities, captured ones too.</summary>
    [Authored] public CityPreset? CityPreset;
    /// <summary>Where it settles on a new map.</summary>
    [Authored] public CityGeneratorSettings? CityGenSettings;
    [Authored] public ResearchTree? ResearchTree;
    [Authored, Term] public string RaceTitle = "";
    [Authored, Term] public string RaceDescription = "";
    [Authored] public Color RaceColor;
    [Authored] public Sprite? RaceIcon;

    ResearchTree? ITechPlayerPreset.ResearchTree => ResearchTree;
}
