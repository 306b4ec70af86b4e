/*
 * Words the building technology for the player, from the same fields that decide where it may
 * build. Title and description take the building's name. The extra lines follow the conditions:
 * one per city, each required object with a title, then the growth. GetTechnologyWithInfo lists
 * the technology under its required objects, so that it can be found from them.
 */
using Engine.Ui;
using Tavu.I2Utils.UniversalTranslation;

namespace Tavu.TurnBasedGame.Research;

public sealed partial class BuildStructureTechnologyPreset
{
    [Authored, Term] public string OnePerCityTerm = "";
    /// <summary>Names what must be there.</summary>
    [Authored, Term] public string BuildOnTerm = "";
    /// <summary>Names what must stand beside it.</summary>
    [Authored, Term] public string BuildNextToTerm = "";
    /// <summary>Tells how much the city grows by each of those.</summary>
    [Authored, Term] public string AdditionalPopulationTerm = "";

    public override I2UniversalTranslation GetTitleTranslation() => base.GetTitleTranslation() with { LocalizeParams = [GetBuildingParam(BuildablePreset!.TitleTerm)] };
    public override I2UniversalTranslation GetDescriptionTranslation() => base.GetDescriptionTranslation() with { LocalizeParams = [GetBuildingParam(BuildablePreset!.TitleTerm)] };

    public override bool GetTechnologyWithInfo(Technology technology, TechnologyInfoDictionary dictionary)
    {
        // With required objects it still needs something to tell: HasInfo, or a LockedInfo while
        // the technology is locked. Without HasInfo, a LockedInfo counts no longer once it is
        // unlocked.
        if (RequiredMapObjectPresets.Length == 0 || !HasInfo && (LockedInfo == null || technology.IsUnlocked))
            return false;
        foreach (var preset in RequiredMapObjectPresets)
            dictionary.GetTechList(preset).Add(technology);
        return true;
    }

    public override List<I2UniversalTranslation> GetAdditionalInfo(List<I2UniversalTranslation>? additionalInfo)
    {
        additionalInfo ??= new(1);
        if (OnlyOnePerCity)
            additionalInfo.Add(new(OnePerCityTerm));
        foreach (var preset in RequiredMapObjectPresets)
            if (TryGetTitleTerm(preset, out var resourceTerm))
                additionalInfo.Add(new(BuildOnTerm, 0, [new TermLocalizeParam("Resource", resourceTerm)]));

        // Growth that depends on neighbours is told below instead of by the base class, whose line
        // would give only the flat amount.
        if (BuildablePreset is not (ICityDevelopmentSourcePreset and IAggregationBMOPreset aggregation))
            return base.GetAdditionalInfo(additionalInfo);
        // Tells only the first entry, the one that IsBesideAggregatedBuilding also checks; with no
        // entry, growth or title both lines are left out.
        if (aggregation.GetAggregatedObjects() is [{ CityDevelopment: { } growth } entry, ..] && TryGetTitleTerm(entry.AggregatedObject, out var buildingTerm))
        {
            additionalInfo.Add(new(BuildNextToTerm, 0, [GetBuildingParam(buildingTerm)]));
            additionalInfo.Add(new(AdditionalPopulationTerm, 0, [GetRewardParam(growth), GetBuildingParam(buildingTerm)]));
        }
        return additionalInfo;
    }

    private static bool TryGetTitleTerm(AMapObjectPreset? preset, out string term)
    {
        // Null and other kinds of preset give an empty term, hence false, and the caller skips its
        // line.
        term = preset is MapObjectPreset or ABuildablePreset ? ((ISelectableMapObjectPreset)preset).TitleTerm : "";
        return term.Length > 0;
    }

    private static TermLocalizeParam GetBuildingParam(string term) => new("Building", term);
}
