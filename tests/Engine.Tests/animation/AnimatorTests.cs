/*
 * Tests how an Animator runs the state machine of an AnimatorSetup: transitions, blending, nested
 * machines, triggers, freezing, and errors in the setup text. The constructor writes clips and
 * setups as content files and gives the animator of one object the "Guard" setup; the tests then
 * set parameters, step the host and look at two traces. Place shows which clip is posing the
 * object, and Written shows which states and machines were entered or left, as noted by the Diary
 * behaviours named in the setup.
 */
using System.Collections.Generic;
using Engine.Animation;
using Xunit;

namespace Engine.Tests.Animation;

using Assets = Engine.Assets;

public class AnimatorTests : ContentFixture
{
    private readonly SceneObject _unit;
    private readonly Animator _animator;

    public AnimatorTests()
    {
        // The list is static and outlives the test instance, so pages of an earlier test would
        // otherwise show up in this one.
        Diary.Pages.Clear();
        // Every clip can be told by the position it gives: Idle moves nothing, Walk sets X to 10,
        // Stab sets Y to 1 and Slash sets Y to 2. Walk has no Length, so its last key at 0.5
        // decides.
        Write("assets/clips.json", """
            {
              "Idle": { "$type": "Clip", "Length": 1, "Wrap": "Loop" },
              "Walk": { "$type": "Clip", "Wrap": "Loop", "Tracks": { "": { "Position.X": [[0, 10], [0.5, 10]] } } },
              "Stab": { "$type": "Clip", "Length": 0.5, "Tracks": { "": { "Position.Y": [[0, 1], [0.5, 1]] } } },
              "Slash": { "$type": "Clip", "Length": 0.5, "Tracks": { "": { "Position.Y": [[0, 2], [0.5, 2]] } } }
            }
            """);
        // Attack is a machine within the layer. Stab stands first in it, and only Pick = 1 leads
        // to Slash instead. Guarding has neither clip nor Diary, so it leaves no trace of its own.
        Write("assets/animators.json", """
            {
              "Guard": { "$type": "AnimatorSetup", "Triggers": ["Attack", "Reset"], "Values": { "Forward": 0, "Defend": false, "Pick": 0 },
                "Layers": [{
                  "States": [
                    { "Name": "Idle", "Clip": "Idle", "Behaviours": [{ "$type": "Diary", "Title": "idle" }] },
                    { "Name": "Walk", "Clip": "Walk", "Speed": 2 },
                    { "Name": "Attack", "Behaviours": [{ "$type": "Diary", "Title": "attack", "Picks": 1 }],
                      "States": [{ "Name": "Stab", "Clip": "Stab" }, { "Name": "Slash", "Clip": "Slash", "Behaviours": [{ "$type": "Diary", "Title": "slash" }] }],
                      "Transitions": ["enter > Slash if Pick = 1", "Stab > exit", "Slash > exit"] },
                    { "Name": "Guarding" }],
                  "Transitions": [
                    "any > Attack if Attack", "any > Idle if Reset", "any > Guarding if Defend and Forward < 1", "Guarding > Idle if not Defend",
                    "Attack > Idle", "Idle > Walk if Forward > 0.1 blend 0.2", "Walk > Idle if Forward <= 0.1"] }] },
              "Plain": { "$type": "AnimatorSetup", "Layers": [{ "States": [{ "Name": "Only", "Clip": "Stab" }] }] }
            }
            """);
        _unit = new("Unit");
        _animator = _unit.Add<Animator>();
        _animator.Setup = Assets.Load<AnimatorSetup>("Guard");
    }

    private (float X, float Y) Place => (System.MathF.Round(_unit.Transform.LocalPosition.X, 2), System.MathF.Round(_unit.Transform.LocalPosition.Y, 2));

    /// <summary>
    /// Reading empties the diary, so each assertion sees only what happened since the last reading.
    /// </summary>
    private string Written
    {
        get
        {
            var pages = string.Join(" ", Diary.Pages);
            Diary.Pages.Clear();
            return pages;
        }
    }

    [Fact]
    public void It_changes_state_by_its_parameters_and_blends_the_movements()
    {
        Host.Step();
        _animator.SetFloat("Forward", 6);
        // The blend begins in this frame with no weight yet; 0.1 of its 0.2 seconds later X is
        // halfway to 10.
        Host.Step();
        Assert.Equal((0, 0), Place);
        Host.StepSeconds(0.1f);
        Assert.Equal((5, 0), Place);
        Host.StepSeconds(0.2f);
        // Walk lasts 0.5 seconds and runs at speed 2, hence a state length of 0.25.
        Assert.Equal((10, 0, 0.25f), (Place.X, Place.Y, _animator.StateLength(0)));

        _animator.SetFloat("Forward", 0);
        // This way back names no blend, so it is done in one frame, and X returns to its resting
        // value because Idle has no track for it.
        Host.Step();
        Assert.Equal((0, 0), Place);
    }

    [Fact]
    public void A_machine_chooses_its_state_when_it_is_entered_and_tells_when_it_is_left()
    {
        Host.Step();
        // Throws away the page about entering Idle at the start.
        _ = Written;
        _animator.SetTrigger("Attack");
        Host.Step(2);
        // Slash is reached only if the machine's behaviour sets Pick to 1 before the "enter"
        // transition is tested; with Pick still 0 the pages and a Y of 1 would tell of Stab.
        Assert.Equal(("idle left, attack machine entered, slash entered,", (0, 2)), (Written, Place));
        // One second outlasts the 0.5 of Slash, whose exit leaves the machine and lets "Attack >
        // Idle" follow.
        Host.StepSeconds(1);
        Assert.Equal(("slash left, attack machine left, idle entered,", (0, 0)), (Written, Place));
        // The transition has used the trigger up; otherwise "any > Attack" would start it again.
        Assert.False(_animator.GetBool("Attack"));
    }

    [Fact]
    public void A_trigger_starts_a_state_anew_but_a_flag_does_so_only_once()
    {
        _animator.SetTrigger("Reset");
        // Set twice before a frame has run, the trigger still restarts Idle only once.
        _animator.SetTrigger("Reset");
        Host.Step(3);
        Assert.Equal("idle entered, idle left, idle entered,", Written);

        _animator.SetBool("Defend", true);
        // Defend stays up for twenty frames, yet the diary gains just one departure from Idle and,
        // once the flag is down, one return.
        Host.Step(20);
        _animator.SetBool("Defend", false);
        Host.Step(2);
        Assert.Equal("idle left, idle entered,", Written);
    }

    [Fact]
    public void Frozen_it_stands_still_but_still_plays_what_is_asked()
    {
        _animator.Speed = 0;
        _animator.SetTrigger("Attack");
        Host.StepSeconds(1);
        Assert.Equal((0, 0), Place);
        // Play shows the pose at once, without a step, and finds a state inside a machine by its
        // bare name.
        _animator.Play("Stab");
        Assert.Equal((0, 1), Place);
        Host.StepSeconds(1);
        Assert.Equal((0, 1), Place);
    }

    [Fact]
    public void Each_activation_starts_it_anew_and_another_setup_from_where_the_object_rested()
    {
        _animator.Play("Stab");
        _animator.SetFloat("Forward", 6);
        _unit.SetActive(false);
        _unit.SetActive(true);
        // Switching off and on drops both the played state and the parameter, which goes back to
        // the 0 given in the setup.
        Assert.Equal(((0, 0), 0), (Place, _animator.GetFloat("Forward")));

        _animator.Play("Slash");
        _animator.Setup = Assets.Load<AnimatorSetup>("Plain");
        Assert.Equal((0, 1), Place);
        _animator.WriteDefaults();
        // Y rests at 0, not at the 2 that Slash had given when the setup was exchanged: poses must
        // not be mistaken for the resting place.
        Assert.Equal((0, 0), Place);
        Assert.Equal((false, 0), (_animator.HasParameter("Forward"), _animator.GetBehaviours<Diary>().Count));
    }

    [Fact]
    public void Every_animator_has_behaviours_of_its_own()
    {
        var other = new SceneObject("Other").Add<Animator>();
        other.Setup = _animator.Setup;
        var mine = _animator.GetBehaviours<Diary>();
        // The order is that of the setup, with a machine's own behaviours before those of its
        // states.
        Assert.Equal(["idle", "attack", "slash"], mine.ConvertAll(d => d.Title));
        Assert.All(other.GetBehaviours<Diary>(), d => Assert.True(!mine.Contains(d) && d.Animator == other));
    }

    /// <summary>
    /// The cases are an unknown word after the target, a limit that is no number, a missing arrow
    /// and a state that does not exist.
    /// </summary>
    [Theory]
    [InlineData("Idle > Walk at half")]
    [InlineData("Idle > Walk if Forward > fast")]
    [InlineData("Idle Walk")]
    [InlineData("Idle > Wlak")]
    public void A_wrong_transition_is_told_with_its_line(string transition)
    {
        Write("assets/broken.json", $$"""
            { "Broken": { "$type": "AnimatorSetup",
                "Layers": [{ "States": [{ "Name": "Idle" }, { "Name": "Walk" }],
                  "Transitions": ["{{transition}}"] }] } }
            """);
        // The constructor has already loaded a setup, so a new file of this kind counts only for a
        // new host. The objects made before belong to the old one and are not used again.
        Restart();
        // Announces the error, which would otherwise fail the test; the transition stands in the
        // third line of the file.
        Host.Expect("broken.json:3");
        Assets.Load<AnimatorSetup>("Broken");
        Assert.Single(Host.Log, e => e.Kind == LogKind.Error);
    }

    public sealed class Diary : AnimatorBehaviour
    {
        public static List<string> Pages { get; } = [];

        [Authored] public string Title { get; private set; } = "";
        [Authored] public int Picks { get; private set; }

        public override void StateEntered(float normalizedTime) => Pages.Add($"{Title} entered,");
        public override void StateLeft(float normalizedTime) => Pages.Add($"{Title} left,");
        public override void MachineLeft() => Pages.Add($"{Title} machine left,");

        /// <summary>
        /// Runs before the machine chooses its first state, so the choice can depend on the value
        /// set here.
        /// </summary>
        public override void MachineEntered()
        {
            Pages.Add($"{Title} machine entered,");
            Animator.SetInt("Pick", Picks);
        }
    }
}
