using System.IO;

namespace Tavu.TurnBasedGame.Research;

/// <summary>Makes the saved records of a player's researches and joins them to the player's tree at every load.</summary>
public static class ResearchSaveHelper
{
    /// <summary>For a new player. The given tree stays linked to the records until the next call.</summary>
    public static IResearchData[] InitializeTreePersistentData(ResearchTree researchTree) => Link(researchTree, []);

    /// <summary>
    /// Records find their research by its preset, whatever their order; those without one stay as they are. A saved match may be older
    /// than a research or technology: that gets a new record. Answers all records, which the match must keep.
    /// </summary>
    public static IResearchData[] LinkTreePersistentData(ResearchTree researchTree, IResearchData[]? researchData)
    {
        var records = Link(researchTree, researchData ?? []);
        researchTree.UpdateResearchAvailability();
        return records;
    }

    private static IResearchData[] Link(ResearchTree researchTree, IResearchData[] records)
    {
        foreach (var research in researchTree.ResearchItems)
        {
            research.Data = Array.Find(records, data => data.Preset == research.Preset);
            if (research.Data == null)
                records = [.. records, research.Data = research.Preset!.CreateResearchData()];
            foreach (var technology in research.Technologies)
                technology.Data = Array.Find(research.Data.Technologies ?? [], data => data.Preset == technology.Preset) ?? AddRecord(technology, research.Data);
        }
        return records;
    }

    /// <summary>Nobody can research it once more, so it is known where its research is.</summary>
    private static ITechnologyData AddRecord(Technology technology, IResearchData research)
    {
        var record = technology.Preset.OrNull()?.CreateTechnologyData() ?? throw new InvalidDataException("Technology preset missing");
        record.IsUnlocked = research.IsUnlocked;
        research.Technologies = [.. research.Technologies ?? [], record];
        return record;
    }
}
