using Engine.Rendering;
using Engine.Ui;
using Tavu.Currency;
using Tavu.I2Utils.UniversalTranslation;

namespace Tavu.TurnBasedGame.Research;

/// <summary>Trains units of one kind. Looks, price and name are those of the unit.</summary>
public abstract class ABuildUnitTechnologyPreset : TechnologyPreset, ITechnologyWithAdditionalInfo
{
    /// <summary>Tells which ship the unit becomes on water.</summary>
    [Authored, Term] public string ChangeToShipTerm = "";
    /// <summary>Its place among the units of a tree, lowest first.</summary>
    [Authored] public int Order;
    /// <summary>Of the unit's name in the description.</summary>
    [Authored] public Color UnitColor = Color.White;

    public abstract BaseUnitPreset? UnlockedUnitPreset { get; }

    public override Sprite? Icon => UnlockedUnitPreset!.Icon;
    public override CurrencyAmountInt[]? BaseCost => UnlockedUnitPreset!.BaseCost;
    public override TechnologyType Type => TechnologyType.Unit;

    public override I2UniversalTranslation GetTitleTranslation() =>
        base.GetTitleTranslation() with { LocalizeParams = [new TermLocalizeParam("Unit", UnlockedUnitPreset!.TitleTerm)] };

    public override I2UniversalTranslation GetDescriptionTranslation() =>
        base.GetDescriptionTranslation() with { LocalizeParams = [new ColoredTermLocalizeParam("Unit", UnlockedUnitPreset!.TitleTerm, UnitColor)] };

    public override void RegisterSavedPresets(DataAssetDictionary dictionary) => dictionary.AddEntry(UnlockedUnitPreset!);

    /// <summary>Stays null when there is nothing to add.</summary>
    public virtual List<I2UniversalTranslation>? GetAdditionalInfo(List<I2UniversalTranslation>? additionalInfo)
    {
        additionalInfo = UnlockedUnitPreset!.GetAdditionalInfo(additionalInfo);
        if (UnlockedUnitPreset is ILandUnitPreset { WaterUnitOverride: { } ship })
            (additionalInfo ??= []).Add(new(ChangeToShipTerm, 0, [new TermLocalizeParam("Ship", ship.TitleTerm)]));
        return additionalInfo;
    }
}

public sealed class BuildUnitTechnologyPreset : ABuildUnitTechnologyPreset
{
    [Authored] private BaseUnitPreset? _unlockedUnitPreset;

    public override BaseUnitPreset? UnlockedUnitPreset => _unlockedUnitPreset;
}
