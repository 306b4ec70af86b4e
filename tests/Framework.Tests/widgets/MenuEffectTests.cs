/*
 * Checks effects of menus over time: rewards that pop up in turn, a bar that fills, a picture that
 * is mirrored and cut, and a figure that turns with a drag. The constructor writes one template
 * that holds a part for each test. Make copies the whole template and returns the part that is
 * asked for; the tests then step the host and look at the part at chosen moments.
 */
using Engine.Rendering;
using Engine.Ui;
using UI;
using Xunit;

namespace Larkmere.Tests.Widgets;

/// <summary>What moves in menus and in the windows after a match.</summary>
public class MenuEffectTests : ContentFixture
{
    private static readonly Vector2 Corner = new(5, 5);

    /// <summary>
    /// Experience has the scale 2, unlike its neighbours, so that a test can see whether each
    /// reward gets back its own size.
    /// </summary>
    public MenuEffectTests() : base(GameContent.Folder) => Write("templates/Effects.xml", """
        <object name="Effects" rect="center 0 0 900 600"><Canvas/>
          <object name="Rewards" rect="fill 0 0 0 0"><RewardSummaryRevealer startDelay="0.1"/>
            <object name="Gold"/><object name="Experience" scale="2 2 2"/><object name="Gems"/><object name="Card"/></object>
          <object name="Bar" rect="fill 0 0 0 0"><Image Sprite="BarFill" Mode="Filled"/><FillTween progressFill="#Bar"/></object>
          <object name="Half" rect="fill 0 0 0 0"><ImageWithOverriddenUvs Sprite="IconArrow" MinU="1" MaxU="0.5"/></object>
          <object name="Card" rect="center 0 0 300 300"><Panel/><ScrollView Content="#Handle" Horizontal="true" Vertical="false" Movement="Free"/><OnScrollRotator target="#Figure" rotateHandle="#Handle" sensitivity="1"/>
            <object name="Handle" rect="center 0 0 0 0"/><object name="Figure" rect="center 0 0 0 0"/></object>
        </object>
        """);

    [Fact]
    public void Rewards_pop_up_one_after_the_other_and_faster_after_a_tap()
    {
        var rewards = Make("Rewards").Transform;
        Host.StepSeconds(0.2f);
        Assert.Equal(1, Shown(rewards));
        Host.StepSeconds(0.2f);
        Assert.Equal(2, Shown(rewards));
        Host.Tap(Corner);
        Host.StepSeconds(0.35f);
        // The first two took 0.4 seconds; after the tap the other two are there within 0.35.
        Assert.Equal(4, Shown(rewards));

        _ = new SceneObject("Late", rewards);
        Host.Step();
        // A new object is active when it is made, so the revealer must have hidden it within this
        // frame. It then pops up like the others.
        Assert.Equal(4, Shown(rewards));
        Host.StepSeconds(0.5f);
        Assert.Equal(5, Shown(rewards));
    }

    [Fact]
    public void Rewards_have_their_size_also_when_their_window_closes_while_they_grow()
    {
        var rewards = Make("Rewards");
        Host.StepSeconds(0.4f);
        rewards.SetActive(false);
        rewards.SetActive(true);
        Host.StepSeconds(2);
        // The window closed while a reward was still growing. Taking that half-grown size as the
        // goal after reopening would leave the reward too small.
        Assert.Equal([1, 2, 1, 1], rewards.Transform.Children.Select(reward => reward.LocalScale.Y));
        Assert.Equal(4, Shown(rewards.Transform));
    }

    [Fact]
    public void A_bar_fills_after_a_pause_and_goes_on_from_where_it_is()
    {
        var bar = Make("Bar").Require<FillTween>();
        var ends = 0;
        bar.OnComplete.AddListener(() => ends++);
        // The template binds no text to this bar, so a formatter must do no harm without one.
        bar.SetProgressTextFormatter(share => $"{share}");
        bar.ProgressFillAmount = 0.2f;
        bar.UpdateFill(0.7f);
        Host.StepSeconds(0.45f);
        // Exactly the old value: the pause is not over yet.
        Assert.Equal(0.2f, bar.CurrentValue);
        Host.StepSeconds(0.55f);
        // Halfway from 0.2 to 0.7.
        Assert.Equal(0.45f, bar.CurrentValue, 0.02f);

        // 7 is held at 1, the full bar. The new fill starts at about 0.45 and has its own pause.
        bar.UpdateFill(7);
        Host.StepSeconds(0.45f);
        Assert.Equal(0.45f, bar.CurrentValue, 0.02f);
        Host.StepSeconds(1.3f);
        // One end for two fills, as the first was replaced before it was complete.
        Assert.Equal((1f, 1, false), (bar.CurrentValue, ends, bar.IsPlaying()));
    }

    /// <summary>Icons share a texture: their neighbours must not come into the picture.</summary>
    [Fact]
    public void A_picture_can_be_mirrored_and_cut()
    {
        var image = Make("Half").Require<ImageWithOverriddenUvs>();
        var built = new VertexBuilder();
        image.Build(built);
        // Tangent.X and Tangent.Z serve as start and width of the icon within the shared texture,
        // which turns U into a share of the icon: with start 0.25 and width 0.5, U = 0.5 is share
        // 0.5. Sorted by X, the two left corners come first, so the picture runs from share 1 on
        // the left to 0.5 on the right.
        var shares = Enumerable.Range(0, built.Count).Select(built.Get).OrderBy(vertex => vertex.Position.X)
            .Select(vertex => MathF.Round((vertex.Uv0.X - vertex.Tangent.X) / vertex.Tangent.Z, 3));
        Assert.Equal([1, 1, 0.5f, 0.5f], shares);
    }

    [Fact]
    public void A_figure_turns_with_the_hand_and_looks_at_the_player_again_by_the_shorter_way()
    {
        new SceneObject("Eye").Add<Camera>().Orthographic = true;
        var card = Make("Card");
        var rotator = card.Require<OnScrollRotator>();
        // Close to a whole turn, so that the drag carries it past 360.
        rotator.TargetRotation = 340;
        Host.Step(2);
        var middle = new Vector2(Device.ScreenWidth, Device.ScreenHeight) / 2;
        Host.Drag(middle, middle + new Vector2(60, 0), 4);
        Host.StepSeconds(1.9f);
        Assert.InRange(rotator.TargetRotation, 361, 2000);
        Host.StepSeconds(0.2f);
        // Whole turns are taken off before it turns back: 400 would become 40 and go back by 40
        // instead of 400.
        Assert.InRange(rotator.TargetRotation, -180, 180);
        Host.StepSeconds(1.1f);
        Assert.Equal(0, rotator.TargetRotation, 0.01f);
        // A quaternion and its negative are the same rotation, so W may be 1 or -1.
        Assert.Equal(1, Math.Abs(rotator.target!.LocalRotation.W), 0.001f);
    }

    /// <summary>
    /// Two objects in the template are called Card, one of them a reward. The caller needs the
    /// outer one, which has the OnScrollRotator.
    /// </summary>
    private static SceneObject Make(string part) => EngineObject.Copy(Assets.Load<SceneObject>("Effects")!).Transform.FindChild(part)!.SceneObject;
    private static int Shown(Transform things) => things.Children.Count(thing => thing.SceneObject.Active);
}
