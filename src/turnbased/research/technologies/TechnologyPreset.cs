using Engine.Rendering;
using Engine.Ui;
using Tavu.Currency;
using Tavu.I2Utils.UniversalTranslation;

namespace Tavu.TurnBasedGame.Research;

/// <summary>What a technology is about, for its colours and filters.</summary>
public enum TechnologyType { NotSpecified, Building, Unit, Movement, Resource, Bonus }

/// <summary>Something that a player can do, or has for good, once it is researched. Every kind of technology is a class of its own.</summary>
public abstract class TechnologyPreset : DataAsset
{
    [Authored, Term] public string TitleTerm = "";
    [Authored, Term] public string DescriptionTerm = "";
    [Authored] private Sprite? _icon;
    /// <summary>The windows of researches list it.</summary>
    [Authored] public bool ShowInResearch = true;

    public virtual Sprite? Icon => _icon;

    /// <summary>The price of every use; null for kinds that have none.</summary>
    public virtual CurrencyAmountInt[]? BaseCost => null;
    public virtual TechnologyType Type => TechnologyType.NotSpecified;

    public virtual I2UniversalTranslation GetTitleTranslation() => new(TitleTerm);
    public virtual I2UniversalTranslation GetDescriptionTranslation() => new(DescriptionTerm);

    public virtual string GetTechDebugInfo() => GetType().Name;
    public virtual ITechnologyData CreateTechnologyData() => new TechnologyPersistentData(this);

    /// <summary>Adds what saved matches may name because of this technology alone.</summary>
    public virtual void RegisterSavedPresets(DataAssetDictionary dictionary) { }
}

/// <summary>Used on a cell of the map.</summary>
public abstract class OnCellTechnologyPreset : TechnologyPreset, IOnCellTechnology
{
    public abstract bool IsValidFor(IGameWorld gameWorld, ABaseCell cell, int playerNumber);
}
