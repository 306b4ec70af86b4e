/*
 * Tests progress bars over simulated time: the delta bar with its main and change images, the
 * percentage text that counts with it, and the smooth bar with its gradient. Bar builds a delta
 * bar around the two images created in the constructor. Tests set Progress, let the host step on
 * and then read the fill amounts, so their numbers depend on the delay and duration of the
 * animation.
 */
using Engine.Ui;
using Larkmere.Tests.Modules;
using Tavu.View;
using Xunit;

namespace Larkmere.Tests.Views;

public class ProgressBarTests : SequenceFixture
{
    private readonly Image _main, _change;

    public ProgressBarTests() => (_main, _change) = (Picture("Main"), Picture("Change"));

    [Theory]
    [InlineData(0.5f, 0.8f, 0.5f, 0.8f)]
    [InlineData(0.8f, 0.5f, 0.5f, 0.8f)]
    public void What_was_won_or_lost_stands_out_before_the_bar_catches_up(float from, float to, float main, float change)
    {
        var bar = Bar(from);
        bar.Add<DeltaProgressBarColorController>();
        bar.Progress = to;
        Host.StepSeconds(0.1f);
        Assert.Equal((main, change), (_main.FillAmount, _change.FillAmount));
        Assert.Equal(to > from ? new Color(0, 1, 0) : new Color(1, 0, 0), _change.Color);
        Host.StepSeconds(0.6f);
        // After 0.7 seconds the image that lags behind must be on its way, strictly between both
        // values; after 1.4 seconds both have arrived.
        Assert.InRange(to > from ? _main.FillAmount : _change.FillAmount, 0.51f, 0.79f);
        Host.StepSeconds(0.7f);
        Assert.Equal((to, to), (_main.FillAmount, _change.FillAmount));
    }

    [Fact]
    public void A_new_value_takes_over_where_the_bar_stands()
    {
        var bar = Bar(0.2f);
        bar.Progress = 0.8f;
        Host.StepSeconds(0.7f);
        var shown = bar.DisplayedProgress;
        bar.Progress = 0.1f;
        // The new value is lower than what is shown, so the main image drops to it at once while
        // the change image stays where the interrupted animation had got to.
        Assert.Equal((0.1f, shown), (_main.FillAmount, _change.FillAmount));

        // A step too small to be seen ends the way that it was on.
        bar.Progress = bar.DisplayedProgress + 0.005f;
        Host.StepSeconds(2);
        Assert.Equal(shown + 0.005f, bar.DisplayedProgress, 5);

        // A value above 1 is limited to 1 and shown on both images without time passing. Animate
        // stays on for later changes.
        bar.StaticProgress = 1.3f;
        Assert.Equal((1, 1, 1), (bar.Progress, _main.FillAmount, _change.FillAmount));
        Assert.True(bar.Animate);
    }

    [Fact]
    public void A_percentage_counts_with_its_bar()
    {
        var bar = Bar(0.2f);
        var display = Picture("Percentage").SceneObject;
        // Picture always adds an Image, which is removed here so that the object can carry a Text
        // instead.
        Engine.EngineObject.DestroyNow(display.Require<Image>());
        var text = display.Add<Text>();
        var percentage = display.Add<ProgressBarPercentageDisplay>();
        (percentage.ProgressBarController, percentage.ValueText) = (bar, text);
        percentage.OnShowView();
        Assert.Equal("20%", text.Value);

        bar.Progress = 0.9f;
        List<int> shown = [];
        // Reads the text after every step: the numbers may never fall and must pass through more
        // than 20 values, so a jump from 20 to 90 would fail.
        for (var i = 0; i < 90; i++)
        {
            Host.Step();
            shown.Add(int.Parse(text.Value.TrimEnd('%')));
        }
        Assert.Equal(shown.Order(), shown);
        Assert.True(shown.Distinct().Count() > 20);
        Assert.Equal(90, shown[^1]);

        percentage.OnHideView();
        // The bar moves while the display is hidden, so showing it again has to fetch the current
        // value and also resume following the bar.
        bar.Progress = 0.3f;
        Host.StepSeconds(2);
        percentage.OnShowView();
        Assert.Equal("30%", text.Value);
        bar.Progress = 0.9f;
        Host.StepSeconds(2);
        Assert.Equal("90%", text.Value);
    }

    [Fact]
    public void A_smooth_bar_stops_when_it_is_set_to_what_it_shows()
    {
        var at = new SceneObject("Bar", rect: true);
        // The object stays inactive until the view and its image are assigned, so the components
        // find them when they start.
        at.SetActive(false);
        var bar = at.Add<AnimatedProgressBarController>();
        bar.ProgressBarView = at.Add<BasicProgressBarView>();
        bar.ProgressBarView.FillImage = _main;
        at.Add<ProgressBarGradientColorController>();
        at.SetActive(true);
        Assert.Equal(1, _main.FillAmount);

        bar.Progress = 0;
        Host.StepSeconds(0.5f);
        var shown = _main.FillAmount;
        Assert.InRange(shown, 0.1f, 0.9f);
        // The green channel is the square of the fill, so a half-full bar would have a green of
        // 0.25.
        Assert.Equal(shown * shown, _main.Color.G, 3);
        // The target is now what the bar already shows, so the running animation towards 0 has to
        // end here and not carry on.
        bar.Progress = shown;
        Host.StepSeconds(1);
        Assert.Equal(shown, _main.FillAmount);
    }

    private DeltaProgressBarController Bar(float progress)
    {
        var at = new SceneObject("Bar", rect: true);
        at.SetActive(false);
        var view = at.Add<DeltaProgressBarView>();
        (view.MainFillImage, view.DeltaFillImage) = (_main, _change);
        var bar = at.Add<DeltaProgressBarController>();
        bar.ProgressBarView = view;
        // Set before activation, so the bar starts at this value and does not animate towards it.
        bar.SetProgress(progress);
        at.SetActive(true);
        return bar;
    }

    private static Image Picture(string name) => new SceneObject(name, rect: true).Add<Image>();
}
