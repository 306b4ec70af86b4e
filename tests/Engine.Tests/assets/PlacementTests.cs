/*
 * Checks how the short rect notation of interface templates, and the interface components in them,
 * end up as RectTransforms. The first test writes a panel with one child, loads it and measures
 * the child's corner and size in the panel's space. The second looks at which transforms and
 * components a label and its neighbours have after loading.
 */
using System.Numerics;
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Assets;

using Assets = Engine.Assets;

public class PlacementTests : ContentFixture
{
    /// <summary>Inside a parent of 200 by 100 whose lower left corner is the origin.</summary>
    [Theory]
    [InlineData("center 5 6 20 10", 95, 51, 20, 10)]
    [InlineData("top 0 -20 50 30", 75, 50, 50, 30)]
    [InlineData("bottomright -1 2 10 10", 189, 2, 10, 10)]
    [InlineData("fill 10 20 30 40", 10, 20, 160, 40)]
    [InlineData("wide-top 10 30 -5 20", 10, 75, 160, 20)]
    [InlineData("wide-center 0 0 0 20", 0, 40, 200, 20)]
    [InlineData("tall-left 10 20 5 30", 5, 10, 30, 70)]
    [InlineData("tall-right 0 0 -5 30", 165, 0, 30, 100)]
    public void A_rectangle_is_written_as_a_place_and_four_numbers(string rect, float x, float y, float width, float height)
    {
        // With "wide-top 10 30 -5 20" the margins 10 and 30 leave 160 of the 200, and 100 - 5 - 20
        // puts the lower edge at 75.
        Write("templates/Panel.xml", $"""
            <object name="Panel" anchors="0 0 0 0" pivot="0 0" size="200 100"><object name="Inside" rect="{rect}"/></object>
            """);

        var inside = (RectTransform)Assets.Load<SceneObject>("Panel")!.Transform.Child(0);
        // LocalPosition leads to the child's pivot and Rect.Min from there to its lower left
        // corner, so the sum does not depend on the pivot.
        var corner = new Vector2(inside.LocalPosition.X, inside.LocalPosition.Y) + inside.Rect.Min;

        Assert.Equal(new Rect(x, y, width, height), new Rect(corner, inside.Rect.Size));
    }

    [Fact]
    public void An_interface_component_brings_a_rectangle_and_what_it_needs()
    {
        Write("texts/en-US.json", """{ "@name": "English", "A": "a" }""");
        Write("templates/Label.xml", """<object name="Root"><object name="Label"><LocalizedText Term="A"/><object/></object></object>""");

        var root = Assets.Load<SceneObject>("Label")!;
        var label = root.Transform.Child(0);

        Assert.IsNotType<RectTransform>(root.Transform);
        Assert.IsType<RectTransform>(label);
        // The innermost object has no component of its own and gets a rectangle all the same.
        Assert.IsType<RectTransform>(label.Child(0));
        Assert.NotNull(label.Get<Text>());
        Assert.Equal("", label.Require<Text>().Value);
    }
}
