/*
 * Checks the tween that counts a text from one number to another, with colour, scale and an object
 * hidden meanwhile. The constructor puts the text, its transform and an "Arrow" object into the
 * tween's fields, which it needs before the first call. Tests start a count with Tween and look at
 * the text part of the way and after its end.
 */
using Engine.Ui;
using Tavu.View;
using Xunit;

namespace Larkmere.Tests.Views;

public class ValueTweenTests : GameFixture
{
    private readonly Text _text;
    private readonly ValueTween _number;

    public ValueTweenTests()
    {
        _text = new SceneObject("Value", rect: true).Add<Text>();
        _number = _text.Add<ValueTween>();
        (_number.value, _number.scaleRoot, _number.hideWhenTweening) = (_text, _text.Transform, new SceneObject("Arrow"));
    }

    [Fact]
    public void A_number_counts_to_its_new_value_in_the_colour_of_its_way()
    {
        Tween(10);
        // The first value appears at once, with no step of the host in between.
        Assert.Equal("10", _text.Value);

        Tween(15);
        Assert.False(_number.hideWhenTweening!.ActiveSelf);
        Host.StepSeconds(0.3f);
        // Both ends, 10 and 15, are left out of the range, so this passes only while the number is
        // on its way.
        Assert.InRange(int.Parse(_text.Value), 11, 14);
        Assert.Equal(_number.tweeningUpColorText, _text.Color);
        Assert.Equal(1.3f, _text.Transform.LocalScale.X, 3);

        // On its way it turns round.
        Tween(0);
        Host.StepSeconds(0.1f);
        Assert.Equal(_number.tweeningDownColorText, _text.Color);
        Host.StepSeconds(1.6f);
        // After 1.7 seconds from the turn the number has arrived, and colour, scale and the hidden
        // object are all back to normal.
        Assert.Equal(("0", Color.White, Vector3.One), (_text.Value, _text.Color, _text.Transform.LocalScale));
        Assert.True(_number.hideWhenTweening.ActiveSelf);

        Tween(7);
        Host.StepSeconds(1.7f);
        Assert.Equal("7", _text.Value);
    }

    [Fact]
    public void A_number_that_is_hidden_while_it_counts_comes_back_with_its_value()
    {
        Tween(10);
        Tween(15);
        Host.StepSeconds(0.3f);
        // SetValue ends a running count at its target; the two seconds below show that no leftover
        // tween changes the text afterwards.
        _number.SetValue();
        Assert.Equal(("15", Color.White, Vector3.One), (_text.Value, _text.Color, _text.Transform.LocalScale));
        Assert.True(_number.hideWhenTweening!.ActiveSelf);
        Host.StepSeconds(2);
        Assert.Equal("15", _text.Value);
    }

    private void Tween(float value) => _number.TweenValue(value, reenableHiddenObject: true, levelup: true);
}
