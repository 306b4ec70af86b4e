/*
 * Checks sequence actions that wrap tweens: their order on a track, track speed, early completion,
 * destruction of the target and reuse of one action. The tests queue actions on the sequencer, let
 * the host play frames or seconds, then read the position of the shared unit and the entries in
 * Played. Go builds a plain linear move to x = 1, while the nested March makes its own move to x =
 * 5 and reports its end through the test that owns it.
 */
using Engine.Animation;
using Engine.Ui;
using Xunit;

namespace Larkmere.Tests.Modules;

public class TweenActionTests : SequenceFixture
{
    private readonly Transform _unit;

    public TweenActionTests() => _unit = new SceneObject("Unit").Transform;

    [Fact]
    public void Tweens_take_their_turn_and_follow_the_speed_of_their_track()
    {
        Sequencer.Append([new TweenSequenceAction(Go(1)), new March(this), Say("arrived")], "Map");
        Host.StepSeconds(0.5f);
        // The move is linear, so half of its second gives x = 0.5, within the tolerance.
        Assert.Equal(0.5f, _unit.LocalPosition.X, 0.05f);

        // At double speed 0.3 s count as 0.6 s, which makes 1.1 s on the track: the first tween is
        // over and the march is 0.1 s on its way, near x = 1.4.
        Sequencer.GetTrackSequence("Map")!.LocalTimeScale = 2;
        Host.StepSeconds(0.3f);
        Assert.InRange(_unit.LocalPosition.X, 1, 1.6f);
        Assert.Empty(Played);
        Host.StepSeconds(0.6f);
        Assert.Equal(["marched", "arrived"], Played);
        Assert.Equal(5, _unit.LocalPosition.X);
    }

    [Fact]
    public void A_unit_that_is_destroyed_on_its_way_holds_up_nobody()
    {
        Sequencer.Append([new TweenSequenceAction(Go(1)), Say("next")], "Map");
        Sequencer.Append([new March(this), Say("after the march")], "Fog");
        Host.Step(5);
        // Both tracks are moving this unit when it goes. Each must still run its next action, and
        // the march still reports its end.
        EngineObject.Destroy(_unit.SceneObject);
        Host.Step(3);
        Assert.Equal(["next", "marched", "after the march"], Played);
    }

    [Theory]
    [InlineData(true, "tween tells, arrived")]
    [InlineData(false, "")]
    public void Completing_jumps_to_the_end_and_tells_only_if_wanted(bool withCallbacks, string expected)
    {
        Sequencer.Append([new TweenSequenceAction(Go(9).OnComplete(() => Played.Add("tween tells"))), Say("arrived")]);
        Host.Step(2);
        Sequencer.MainSequence.Complete(withCallbacks);
        Assert.Equal(1, _unit.LocalPosition.X);
        Assert.Equal(expected, string.Join(", ", Played));
    }

    [Fact]
    public void A_march_that_is_skipped_before_it_began_still_ends_where_it_leads_once()
    {
        // The march cannot begin before the long wait ends, so Complete has to run it from the
        // start. Its end calls Complete again from within, and the single entry proves that this
        // does not finish it twice.
        Sequencer.Append([Steps("wait", 99), new March(this) { Skips = Sequencer }]);
        Host.Step(1);
        Sequencer.MainSequence.Complete();
        Assert.Equal(5, _unit.LocalPosition.X);
        Assert.Single(Played, "marched");
    }

    [Fact]
    public void One_action_can_be_used_again_for_every_repetition()
    {
        var action = new TweenSequenceAction(Go(0.1f));
        Sequencer.Append(action);
        Host.Step(2);
        // Reset returns false while the action is still running, yet it brings the active tween to
        // its end, hence x = 1 at once.
        Assert.False(action.Reset(Go(0.1f), 0, completeActiveTween: true, withCallbacks: false));
        Assert.Equal(1, _unit.LocalPosition.X);

        _unit.LocalPosition = Vector3.Zero;
        Host.StepSeconds(0.3f);
        Assert.Equal(1, _unit.LocalPosition.X);
        Assert.False(action.IsActive);

        _unit.LocalPosition = Vector3.Zero;
        // Once the action is no longer active, Reset returns true, and the action has to be
        // appended again to play.
        Assert.True(action.Reset(Go(0.1f), 0, completeActiveTween: true, withCallbacks: false));
        Sequencer.Append(action);
        Host.StepSeconds(0.3f);
        Assert.Equal(1, _unit.LocalPosition.X);
    }

    [Fact]
    public void A_graphic_fades_to_a_colour_and_goes()
    {
        var cloud = new SceneObject("Cloud", rect: true).Add<Image>();
        Sequencer.Append(new GraphicColorSequenceAction(cloud, Color.Clear, 1, disableOnComplete: true) { Delay = 0.5f });
        Host.StepSeconds(1);
        // The delay takes the first 0.5 s, so after 1 s half of the fade is done. It ends at 1.5
        // s, before the last check at 1.6 s.
        Assert.Equal(0.5f, cloud.Alpha, 0.05f);
        Assert.True(cloud.IsEnabled);
        Host.StepSeconds(0.6f);
        Assert.Equal(Color.Clear, cloud.Color);
        Assert.False(cloud.IsEnabled);
    }

    private Tween Go(float seconds) => _unit.TweenLocalPosition(new Vector3(1, 0, 0), seconds).Eased(Ease.Linear);

    private sealed class March(TweenActionTests test) : CustomTweenSequenceAction
    {
        /// <summary>Skips everything when it has arrived, from inside its own end.</summary>
        public Sequencer? Skips { get; init; }

        protected override bool TryGetAnimation([NotNullWhen(true)] out Tween? tween)
        {
            tween = test._unit.TweenLocalPosition(new Vector3(5, 0, 0), 1).Eased(Ease.Linear);
            return true;
        }

        protected override void HandleActionCompleted()
        {
            test.Played.Add("marched");
            Skips?.MainSequence.Complete();
        }
    }
}
