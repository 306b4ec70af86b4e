/*
 * Checks the rules that lock and unlock things: conditions read from JSON, an evaluator that asks
 * registered functions, value modifiers, and requirements that count from a starting point. The
 * small condition classes at the end take part in the JSON tests, where "$type" names them by
 * their JsonTypeName. Their answers are fixed, and testBroken throws when asked, which shows
 * whether a compound rule stops as soon as its result is certain.
 */
using Tavu.Modules.Unlocking;
using Xunit;

namespace Larkmere.Tests.Modules;

public class ConditionTests : GameFixture
{
    /// <summary>
    /// Without an operator all conditions must hold, so an empty list is true; with operator 1 a
    /// single one is enough, so an empty list is false. In the fourth row the level 5 fails its
    /// rule, which settles the matter before testBroken is asked. The last row has a fitting value,
    /// but the condition reports that it could not get one.
    /// </summary>
    [Theory]
    [InlineData("""{ "$type": "CompoundCondition" }""", true)]
    [InlineData("""{ "$type": "CompoundCondition", "operator": 1 }""", false)]
    [InlineData("""{ "$type": "CompoundCondition", "conditions": [{ "$type": "testLevel", "activationRule": 3, "activationVal": 5 }] }""", true)]
    [InlineData("""{ "$type": "CompoundCondition", "conditions": [{ "$type": "testLevel", "activationRule": 4, "activationVal": 5 }, { "$type": "testBroken" }] }""", false)]
    [InlineData("""{ "$type": "CompoundCondition", "operator": 1, "conditions": [{ "$type": "testLevel", "activationVal": 5 }, { "$type": "testBroken" }] }""", true)]
    [InlineData("""{ "$type": "CompoundCondition", "operator": 1, "conditions": [{ "$type": "testRaining", "activationRule": 1 }, { "$type": "testRaining" }] }""", true)]
    [InlineData("""{ "$type": "testUnknownLevel", "activationVal": 5 }""", false)]
    public void Conditions_can_come_as_text_and_ask_no_more_than_they_need(string json, bool expected) =>
        Assert.Equal(expected, JsonNetDataStorageUtils.Deserialize<ICondition>(json)!.Evaluate());

    [Fact]
    public void An_evaluator_asks_code_first_and_falls_back_when_something_fails()
    {
        var evaluator = new ConditionEvaluator();
        static bool Never() => false;
        static bool Fails() => throw new InvalidOperationException("no answer");
        Assert.False(evaluator.Evaluate());

        evaluator = JsonNetDataStorageUtils.Deserialize<ConditionEvaluator>("{}")!;
        // Never stands before Fails, so the first evaluation is settled by its false and does not
        // get to the exception.
        evaluator.RegisterCondition(Never);
        evaluator.RegisterCondition(Fails);
        Assert.False(evaluator.Evaluate());
        // Two delegates of the same static method are equal, so the registration is found without
        // keeping the first one.
        evaluator.UnregisterCondition(Never);
        Host.Expect("Evaluation of condition failed, returning default value!");
        Host.Expect("no answer");
        Assert.False(evaluator.Evaluate());
        // One message and one exception in the whole log confirm that only the second evaluation
        // reached Fails.
        Assert.Equal(2, Host.Log.Count(entry => entry.Kind is LogKind.Error or LogKind.Exception));
    }

    [Fact]
    public void An_object_is_active_only_while_its_condition_is_met()
    {
        var offer = new SceneObject("Offer");
        var disabler = offer.Add<ConditionalDisabler>();
        // With no condition set, the object is switched off as soon as the component is added.
        Assert.False(offer.Active);
        // An empty compound is met, so the object survives the next step once it is switched on by
        // hand.
        disabler.EnabledIfTrue = new CompoundCondition();
        offer.SetActive(true);
        Host.Step(1);
        Assert.True(offer.Active);
    }

    [Theory]
    [InlineData(ModificationType.Addition, 7)]
    [InlineData(ModificationType.Subtraction, 3)]
    [InlineData(ModificationType.Multiplication, 10)]
    [InlineData(ModificationType.Division, 2.5f)]
    public void Modifiers_calculate(ModificationType type, float expected)
    {
        Assert.Equal(expected, new FloatModifier { Modification = type, Value = 2 }.ApplyModification(5));
        Assert.Equal((Fixed64)expected, new Fixed64Modifier { Modification = type, Value = new(2) }.ApplyModification(new(5)));
        // A modifier whose type was not set matches none of the four operations and throws instead
        // of returning 5 unchanged.
        Assert.Throws<ArgumentOutOfRangeException>(() => new FloatModifier().ApplyModification(5));
    }

    [Fact]
    public void What_was_unlocked_stays_unlocked()
    {
        // Counting starts at 10, so 14 wins are 4 of 5, a ratio of 0.8. At 17 the progress is 7,
        // but the display stops at 5.
        var wins = new Wins(10) { Count = 14 };
        Assert.False(wins.CheckUnlocked());
        Assert.Equal((0.8f, "4", "5"), (wins.GetUnlockedRatio(), wins.GetCurrentDisplayValue(), wins.GetActivationDisplayValue()));
        wins.Count = 17;
        Assert.True(wins.CheckUnlocked());
        Assert.Equal("5", wins.GetCurrentDisplayValue());
        // The count drops below the start, yet the requirement remembers that it was met and still
        // reports a full ratio.
        wins.Count = 0;
        Assert.True(wins.CheckUnlocked());
        Assert.Equal(1, wins.GetUnlockedRatio());
    }

    private sealed class Wins(int start) : AIntRequirement(ComparisonActivationRule.GreaterOrEqualsTo, 5, start)
    {
        public int Count { get; set; }
        protected override int SourceValue => Count;
    }
}

[JsonTypeName("testLevel")]
public sealed class LevelCondition : AIntCondition
{
    /// <summary>
    /// The assignment yields 5, so one expression sets the value and reports success.
    /// </summary>
    protected override bool TryGetValue(out int value) => (value = 5) > 0;
}

[JsonTypeName("testUnknownLevel")]
public sealed class UnknownLevelCondition : AIntCondition
{
    /// <summary>
    /// Sets the same 5 but reports failure, so the value must be ignored.
    /// </summary>
    protected override bool TryGetValue(out int value) => (value = 5) < 0;
}

[JsonTypeName("testRaining")]
public sealed class RainingCondition : ABoolCondition
{
    protected override bool GetValue() => true;
}

[JsonTypeName("testBroken")]
public sealed class BrokenCondition : ABoolCondition
{
    protected override bool GetValue() => throw new InvalidOperationException("asked in vain");
}
