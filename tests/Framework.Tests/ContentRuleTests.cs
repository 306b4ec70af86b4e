/*
 * Lays three extra assets over the game's content and expects ContentCheck to name what they lack.
 * The talent stands in no list, and the juggler's unit has five abilities for four rows; repeated
 * abilities count as well.
 */
using Xunit;

namespace Larkmere.Tests;

/// <summary>Somebody adds to the game, and forgets where players would see it.</summary>
public sealed class ContentRuleTests() : ContentFixture(GameContent.Folder, "assets/new.json", """
    {
      "TalentFlight": { "$type": "TalentDefinition" },
      "CardJuggler": { "$type": "UnitItemDefinition", "UnitPreset": "UnitJuggler" },
      "UnitJuggler": { "$type": "LandHexUnitPreset", "Abilities": ["AbilityMarch", "AbilityForage", "AbilitySting", "AbilityMarch", "AbilityForage"] }
    }
    """)
{
    [Fact]
    public void The_check_names_a_talent_and_a_skill_for_which_there_is_no_place()
    {
        // Compares messages by their full text, and other problems may stand beside them.
        var mistakes = ContentCheck.Run().Select(problem => problem.Message).ToList();
        Assert.Contains("TalentFlight has no place among the talentDisplays", mistakes);
        Assert.Contains("TalentFlight is not in allTalents, so nobody can learn it", mistakes);
        Assert.Contains("CardJuggler has 5 skills, but there are 4 AbilityRows", mistakes);
    }
}
