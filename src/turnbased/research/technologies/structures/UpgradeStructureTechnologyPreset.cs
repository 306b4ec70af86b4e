/*
 * Offers the upgrade on a cell where the base building stands, by default only on land of the
 * player's cities. IsValidFor asks GetUpgradableBuilding, so a valid cell is one where that method
 * finds a building. Result hands the upgraded building to the base class, which registers it and
 * takes the growth for its texts from it.
 */
using Tavu.I2Utils.UniversalTranslation;

namespace Tavu.TurnBasedGame.Research;

/// <summary>Turns a building into a better one, which looks the same way.</summary>
public sealed class UpgradeStructureTechnologyPreset : AStructureTechnologyPreset
{
    /// <summary>Only on the land of the player's cities.</summary>
    [Authored] public bool OnlyOnOwnedCell = true;
    [Authored] public ABuildablePreset? BaseBuilding;
    [Authored] public ABuildablePreset? UpgradedBuilding;

    protected override ABuildablePreset? Result => UpgradedBuilding;

    public override bool IsValidFor(IGameWorld gameWorld, ABaseCell cell, int playerNumber) =>
        (!OnlyOnOwnedCell || cell.IsOnLandOf(playerNumber)) && GetUpgradableBuilding(cell) != null;

    /// <summary>The building that will be replaced.</summary>
    public IMapEntity? GetUpgradableBuilding(ABaseCell cell) => cell.FindMapObject(BaseBuilding);

    public override I2UniversalTranslation GetTitleTranslation() =>
        base.GetTitleTranslation() with { LocalizeParams = [new TermLocalizeParam("Building", UpgradedBuilding!.TitleTerm)] };

    public override I2UniversalTranslation GetDescriptionTranslation() => base.GetDescriptionTranslation() with
    {
        LocalizeParams = [new TermLocalizeParam("BaseBuilding", BaseBuilding!.TitleTerm), new TermLocalizeParam("UpgradedBuilding", UpgradedBuilding!.TitleTerm)],
    };

    /// <summary>
    /// Enters nothing in the dictionary; the base class still gives its info for an object through
    /// GetCurrentInfoForObject.
    /// </summary>
    public override bool GetTechnologyWithInfo(Technology technology, TechnologyInfoDictionary dictionary) => false;
}
