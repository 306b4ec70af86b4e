using Engine.Ui;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Technologies;

public class PlayerAttributeTests : GameFixture
{
    [Fact]
    public void A_number_adds_what_is_flat_before_the_percentages()
    {
        var attribute = Assets.Load<FloatPlayerAttribute>("AttrStartingCoins")!;
        var told = 0;
        attribute.AttributeRecalculated.AddListener(() => told++);

        attribute.SetValueModifier("card", 7, FloatAttributeModifierType.Flat);
        attribute.SetValueModifier("card", 10, FloatAttributeModifierType.Flat);
        attribute.SetValueModifier("talent", 10, FloatAttributeModifierType.Flat);
        attribute.SetValueModifier("card", 50, FloatAttributeModifierType.Percentage);
        attribute.SetValueModifier("season", -10, FloatAttributeModifierType.Percentage);
        Assert.Equal((28f, 5), (attribute.TotalValue, told));

        attribute.RemoveModifier("card");
        Assert.Equal((9f, 6), (attribute.TotalValue, told));
        attribute.RemoveModifier("talent", FloatAttributeModifierType.Percentage);
        Assert.Equal(6, told);
        Assert.Throws<ArgumentOutOfRangeException>("type", () => attribute.GetModifierList((FloatAttributeModifierType)2));
    }

    [Theory]
    [InlineData(BoolAttributeEvaluation.Any, false, "", false)]
    [InlineData(BoolAttributeEvaluation.Any, false, "no yes", true)]
    [InlineData(BoolAttributeEvaluation.Any, true, "no", true)]
    [InlineData(BoolAttributeEvaluation.All, true, "yes no", false)]
    [InlineData(BoolAttributeEvaluation.All, true, "yes yes", true)]
    [InlineData(BoolAttributeEvaluation.All, false, "yes", false)]
    public void A_switch_asks_all_or_any(BoolAttributeEvaluation evaluation, bool defaultValue, string modifiers, bool expected)
    {
        var attribute = DataAsset.Make<BoolPlayerAttribute>("Switch");
        (attribute.Evaluation, attribute.DefaultValue) = (evaluation, defaultValue);
        attribute.Recalculate();
        foreach (var (index, modifier) in modifiers.Split(' ', StringSplitOptions.RemoveEmptyEntries).Index())
            attribute.SetModifier($"{index}", modifier == "yes");
        Assert.Equal(expected, attribute.CurrentValue);
    }

    [Fact]
    public void A_display_follows_its_attribute_while_it_is_seen()
    {
        var attribute = Assets.Load<FloatPlayerAttribute>("AttrWealthyCities")!;
        var root = new SceneObject("Display", rect: true);
        root.SetActive(false);
        var display = root.Add<FloatPlayerAttributeDisplay>();
        (display.Attribute, display.Value) = (attribute, new SceneObject("Value", root.Transform).Add<Text>());
        root.SetActive(true);

        display.OnShowView();
        attribute.SetValueModifier("talent", 3, FloatAttributeModifierType.Flat);
        Assert.Equal("03", display.Value.Value);
        display.OnHideView();
        attribute.SetValueModifier("talent", 5, FloatAttributeModifierType.Flat);
        Assert.Equal("03", display.Value.Value);
    }

    [Fact]
    public void A_new_match_takes_the_talents_along()
    {
        SceneManager.Load("Services");
        Host.StepUntil(() => AGame.TryGetService(out PlayerAttributesManager? _), 5);
        var manager = AGame.Service<PlayerAttributesManager>();
        manager.AttributeRefreshRequested.AddListener(() => Assets.Load<FloatAttributeModifierPreset>("ModDefenseSkill")!.ApplyValue("talent", 6));
        Assets.Load<FloatPlayerAttribute>("AttrAttackPower")!.SetValueModifier("old", 5, FloatAttributeModifierType.Flat);

        manager.RequestAllAttributesRefresh();
        var talents = manager.GetAttributeCollectionForLocalPlayer();
        Assert.Equal((0f, 6f, 0), (talents.AttackPower, talents.DefenseSkill, talents.GetTotalLevel()));

        talents.IncrementTalent("DefenseSkillTalent", 2.5f);
        talents.IncrementTalent("NoTalent", 9);
        var saved = JsonNetDataStorageUtils.Deserialize<HexPlayerPersistentData>(JsonNetDataStorageUtils.Serialize(new HexPlayerPersistentData(1) { Attributes = talents }))!.Attributes;
        Assert.Equal((8.5f, 1, 1), (saved.DefenseSkill, saved.GetTalentValuePairByID("DefenseSkillTalent").Level, saved.GetTotalLevel()));
        Assert.Equal(default, saved.GetTalentValuePairByID(null));
    }
}
