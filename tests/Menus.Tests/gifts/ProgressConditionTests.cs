/*
 * Checks conditions written as JSON: that they can be read by their type name, and that they give
 * the right answer for the player's current state. Read turns the text into a condition and Asks
 * evaluates it at once, so a test can change the save data between two calls and see the answer
 * turn.
 */
using Larkmere.Tests.Levels;
using Xunit;

namespace Larkmere.Tests.Gifts;

/// <summary>What content and values from outside ask about the player.</summary>
public sealed class ProgressConditionTests : LevelFixture
{
    [Fact]
    public void Values_from_outside_can_name_every_condition_of_the_game()
    {
        // Finds the conditions by reflection, so a new one in that namespace is tested without
        // being listed here. Each must come back as exactly its own type.
        foreach (var type in typeof(ProgressConditionTests).Assembly.GetReferencedAssemblies().Select(System.Reflection.Assembly.Load).SelectMany(assembly => assembly.GetTypes())
                     .Where(type => type is { Namespace: "Conditions", IsAbstract: false } && type.IsAssignableTo(typeof(ICondition))))
            Assert.IsType(type, Read($$"""{ "$type": "{{type.Name}}" }"""));
    }

    [Fact]
    public void Levels_count_over_all_isles_and_the_first_match_is_one_of_them()
    {
        const string AtLeastTwo = """{ "$type": "CompletedLevelsCondition", "activationVal": 2 }""";
        // One level on the first isle is not enough for two; the finished first match adds the
        // missing one.
        World("World01").WorldData.LevelsCompleted = 1;
        Assert.False(Asks(AtLeastTwo));
        SaveData.PlayerProfileData.InitialLevelTutorialFinished = true;
        Assert.True(Asks(AtLeastTwo));
    }

    [Fact]
    public void A_slot_can_be_asked_to_be_free()
    {
        const string HeroIsMissing = """{ "$type": "EquippedInSlotsCondition", "requirements": [{ "slot": "Hero", "equipped": false }] }""";
        Assert.False(Asks(HeroIsMissing));
        // Empties the slots, including the hero's that a new player has filled.
        SaveData.EquipmentData.WriteDefaults();
        Assert.True(Asks(HeroIsMissing));
    }

    [Theory]
    [InlineData("""{ "Maj": 1 }""", true)]
    [InlineData("""{ "Maj": 99 }""", false)]
    public void A_version_is_asked_for_with_all_later_ones(string version, bool expected) =>
        Assert.Equal(expected, Asks($$"""{ "$type": "MinimalGameVersionCondition", "_minimalVersion": {{version}} }"""));

    private static bool Asks(string json) => Read(json).Evaluate();
    /// <summary>
    /// Read as the interface, so "$type" alone decides which class is made.
    /// </summary>
    private static ICondition Read(string json) => JsonNetDataStorageUtils.Deserialize<ICondition>(json)!;
}
