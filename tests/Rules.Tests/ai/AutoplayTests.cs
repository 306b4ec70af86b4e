/*
 * Checks who ends a turn when a human can hand it to a computer: the button, the slave brain or a
 * stop. The constructor gives each test its own map, its own copy of BrainPlayer and a TestBrain
 * as slave, which ends its turn only when told. Empty events with a delay in MapSequencer stand
 * for an action still being shown, and Settle lets them run out. EndTurnPAEvent is watched from
 * the start, so a turn ended twice or too early is noticed.
 */
using Larkmere.Tests.Flow;
using Larkmere.Tests.Rules;
using Tavu.TurnBasedGame.AI;
using Xunit;

namespace Larkmere.Tests.AI;

/// <summary>The human hands his turns to a computer player, who here just sits at the helm.</summary>
public class AutoplayTests : ThinkingFixture
{
    private readonly HumanWithAutoplayBrain _brain;
    private readonly List<EndTurnPAEvent> _ends;

    public AutoplayTests()
    {
        Play(new PlainMap().City(3, 4, 1).City(9, 4, 2));
        // A copy, because the tests change the slave and AutoplayEnabled, and the loaded asset is
        // shared.
        _brain = EngineObject.Copy(Assets.Load<HumanWithAutoplayBrain>("BrainPlayer")!);
        _brain.Initialize(null);
        _brain.SlavePlayerBrain = DataAsset.Make<TestBrain>("Slave");
        _ends = Watch<EndTurnPAEvent>();
    }

    private PlayerBrain Slave => _brain.SlavePlayerBrain!;

    [Fact]
    public void By_hand_the_button_ends_the_turn()
    {
        _brain.Play(Rules, 1, null);
        Settle();
        Assert.IsType<WaitingForInputState>(Rules.GameState);
        World.MapEventAggregator.Trigger(new EndTurnClickedEvent());
        Assert.Equal((1, false, false), (Assert.Single(_ends).SourcePlayerNumber, _brain.IsPlaying, Slave.IsPlaying));
    }

    [Fact]
    public void A_turn_ended_during_an_action_ends_after_it()
    {
        _brain.Play(Rules, 1, null);
        World.MapSequencer.AppendMapEvent(() => { }, delay: 1);
        Rules.GameState = new WaitingForActionToEndState(Rules);
        World.MapEventAggregator.Trigger(new EndTurnClickedEvent());
        // Half of the one-second delay has passed, so the click is remembered but the turn must
        // not have ended yet.
        Host.StepSeconds(0.5f);
        Assert.Empty(_ends);
        Settle();
        Host.Step(2);
        Assert.Single(_ends);
    }

    [Fact]
    public void Switched_on_in_the_middle_the_computer_waits_for_what_is_shown_and_then_ends_the_turn_alone()
    {
        _brain.Play(Rules, 1, null);
        World.MapSequencer.AppendMapEvent(() => { }, delay: 3);
        Host.Step();
        _brain.AutoplayEnabled = true;
        _brain.AutoplayEnabled = false;
        Assert.False(Slave.IsPlaying);
        Settle();
        Assert.True(Slave.IsPlaying);
        // While the computer plays, the button of the human has no effect; only the slave's own
        // EndTurn ends the turn, and it counts for player 1.
        World.MapEventAggregator.Trigger(new EndTurnClickedEvent());
        Assert.Empty(_ends);

        Slave.EndTurn();
        Assert.Equal((1, false), (Assert.Single(_ends).SourcePlayerNumber, _brain.IsPlaying));
    }

    [Fact]
    public void Whoever_changes_his_mind_before_the_computer_has_begun_keeps_his_turn()
    {
        _brain.Play(Rules, 1, null);
        World.MapSequencer.AppendMapEvent(() => { }, delay: 3);
        Host.Step();
        _brain.AutoplayEnabled = true;
        Host.Step(2);
        // Taken back while the three-second event still runs, so the handover is dropped and the
        // human goes on waiting for input.
        _brain.AutoplayEnabled = false;
        Settle();
        Host.Step(2);
        Assert.Equal((false, true), (Slave.IsPlaying, _brain.IsPlaying));
        Assert.IsType<WaitingForInputState>(Rules.GameState);
    }

    [Fact]
    public void A_turn_that_ends_first_is_not_taken_over()
    {
        _brain.Play(Rules, 1, null);
        World.MapSequencer.AppendMapEvent(() => { }, delay: 3);
        Host.Step();
        _brain.AutoplayEnabled = true;
        // AutoplayEnabled stays on here. It is the stop that must cancel the pending handover, or
        // the slave would begin in a turn that is already over.
        _brain.Stop();
        Settle();
        Assert.False(Slave.IsPlaying);
    }

    [Fact]
    public void Whoever_stops_the_human_stops_the_computer_in_his_place()
    {
        _brain.AutoplayEnabled = true;
        _brain.Play(Rules, 1, null);
        // Autoplay was on before Play and nothing is being shown, so the slave begins at once,
        // without a single frame in between.
        Assert.True(Slave.IsPlaying);
        _brain.Stop();
        Assert.Equal((false, false), (Slave.IsPlaying, _brain.IsPlaying));
        // Stop halts both brains but does not end the turn; no event may be raised.
        Assert.Empty(_ends);
    }

    [Fact]
    public void Without_a_computer_the_human_plays_on()
    {
        // With autoplay on but no slave, Play must fall back to the human's input instead of
        // failing.
        _brain.SlavePlayerBrain = null;
        _brain.AutoplayEnabled = true;
        _brain.Play(Rules, 1, null);
        Settle();
        Assert.IsType<WaitingForInputState>(Rules.GameState);
    }

    [Fact]
    public void A_brain_that_fails_loses_the_rest_of_its_turn()
    {
        // The message has to be announced before the frame in which the exception is thrown.
        Host.Expect("It cannot think");
        var brain = DataAsset.Make<TestBrain>("Fool");
        brain.Turn = Fail;
        brain.Play(Rules, 1, null);
        Host.Step(2);
        Assert.Equal((1, false), (Assert.Single(_ends).SourcePlayerNumber, brain.IsPlaying));

        static IEnumerator Fail()
        {
            // The failure comes from a routine inside the routine, and only after a frame has
            // passed. The brain must therefore catch it while stepping the inner one, and then end
            // the turn of player 1.
            yield return Nested();

            static IEnumerator Nested()
            {
                yield return null;
                throw new InvalidOperationException("It cannot think");
            }
        }
    }
}
