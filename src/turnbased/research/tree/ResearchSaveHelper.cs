using System.IO;

namespace Tavu.TurnBasedGame.Research;

/// <summary>Makes the saved records of a player's researches and joins them to the player's tree at every load.</summary>
public static class ResearchSaveHelper
{
    /// <summary>For a new player. The given tree stays linked to the records until the next call.</summary>
    public static IResearchData[] InitializeTreePersistentData(ResearchTree researchTree) =>
        Array.ConvertAll(researchTree.ResearchItems, research =>
        {
            var technologies = Array.ConvertAll(research.Technologies, technology =>
                technology.Data = technology.Preset.OrNull()?.CreateTechnologyData() ?? throw new InvalidDataException("Technology preset missing"));
            research.Data = research.Preset!.CreateResearchData();
            research.Data.Technologies = technologies;
            return research.Data;
        });

    /// <summary>Records find their research by its preset, whatever their order; those without one stay as they are.</summary>
    public static void LinkTreePersistentData(ResearchTree researchTree, IResearchData[]? researchData)
    {
        foreach (var research in researchTree.ResearchItems)
        {
            research.Data = Array.Find(researchData ?? [], data => data.Preset == research.Preset)
                ?? throw new InvalidDataException("Loaded research tree is missing research data");
            foreach (var technology in research.Technologies)
                technology.Data = Array.Find(research.Data.Technologies ?? [], data => data.Preset == technology.Preset)
                    ?? throw new InvalidDataException("Loaded research tree is missing technology data");
        }
        researchTree.UpdateResearchAvailability();
    }
}
