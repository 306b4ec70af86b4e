using Engine.Rendering;
using Engine.Ui;
using Tavu.Currency;

namespace Tavu.TurnBasedGame.Research;

/// <summary>Something that can be researched; all trees that hold it share the asset.</summary>
public class ResearchPreset : DataAsset
{
    [Authored, Term] public string TitleTerm = "";
    [Authored] public Sprite? Icon;
    [Authored] public Color Color;

    public virtual IResearchData CreateResearchData() => new ResearchPersistentData(this);
}

/// <summary>What a research costs, shared by researches of the same rank.</summary>
public sealed class ResearchCostPreset : DataAsset
{
    /// <summary>With one city.</summary>
    [Authored] public CurrencyAmountInt? BaseCost;
    /// <summary>Added for every further city.</summary>
    [Authored] public int IncrementPerCity;
}
