/*
 * Runs animator behaviours on setups that the constructor writes as JSON assets. One setup picks
 * between two attacks at random and reports their end; the other has four states for a frame rate
 * switch. The tests drive the shared _animator by a trigger or by button clicks and read back
 * parameters, events and the active state.
 */
using Engine.Animation;
using Engine.Ui;
using Tavu.Utils.Animations;
using Tavu.Utils.FrameRateSetting;
using Xunit;

namespace Larkmere.Tests.Utils;

public class AnimationTests : ContentFixture
{
    private readonly SceneObject _object;
    private readonly Animator _animator;

    public AnimationTests()
    {
        // In "Unit" the trigger leads from any state into Attack, where RandomAttack chooses Stab
        // or Slash. The behaviour sits on the outer Attack, so it sees one exit whichever was
        // played. "Switch" has no transitions: its states change only when code plays them.
        Write("assets/animations.json", """
            {
              "Stroke": { "$type": "Clip", "Length": 0.1 },
              "Unit": { "$type": "AnimatorSetup", "Triggers": ["Attack"], "Values": { "RandomAttack": 0 },
                "Layers": [{
                  "States": [
                    { "Name": "Idle" },
                    { "Name": "Attack", "Behaviours": [{ "$type": "RandomAnimationBehaviour", "ParameterName": "RandomAttack", "AnimationsCount": 2 }],
                      "States": [{ "Name": "Stab", "Clip": "Stroke" }, { "Name": "Slash", "Clip": "Stroke" }],
                      "Transitions": ["enter > Stab if RandomAttack = 0", "enter > Slash if RandomAttack = 1", "Stab > exit", "Slash > exit"] }],
                  "Transitions": ["any > Attack if Attack", "Attack > Idle"] }] },
              "Switch": { "$type": "AnimatorSetup", "Layers": [{
                  "States": [
                    { "Name": "To60", "Behaviours": [{ "$type": "Trace" }] }, { "Name": "At60", "Behaviours": [{ "$type": "Trace" }] },
                    { "Name": "To30", "Behaviours": [{ "$type": "Trace" }] }, { "Name": "At30", "Behaviours": [{ "$type": "Trace" }] }] }] }
            }
            """);
        // The assets have to be written before the restart, and the object is made after it.
        Restart();
        _object = new SceneObject("Object", null, rect: true);
        _animator = _object.Add<Animator>();
    }

    [Fact]
    public void An_attack_is_picked_at_random_and_tells_when_it_is_over()
    {
        _animator.Setup = Assets.Load<AnimatorSetup>("Unit");
        var behaviour = Assert.Single(_animator.GetBehaviours<RandomAnimationBehaviour>());
        var ended = 0;
        behaviour.OnStateExitEvent += () => ended++;
        var picked = new HashSet<int>();
        // If both attacks are equally likely, 20 rounds pick the same one throughout about once in
        // 500,000 runs.
        for (var i = 0; i < 20; i++)
        {
            _animator.SetTrigger("Attack");
            Host.Step(2);
            picked.Add(_animator.GetInt("RandomAttack"));
            // Two frames in, the attack of this round still runs, so only the earlier ones have
            // ended.
            Assert.Equal(i, ended);
            // Outlasts the 0.1 second clip, so the animator is back in Idle before the next
            // trigger.
            Host.StepSeconds(0.3f);
        }
        Assert.Equal(20, ended);
        Assert.Equal([0, 1], picked.Order());
    }

    /// <summary>
    /// Remembers whether its state is the active one, which lets Shown find that state.
    /// </summary>
    public sealed class Trace : AnimatorBehaviour
    {
        public bool IsHere { get; private set; }
        public override void StateEntered(float normalizedTime) => IsHere = true;
        public override void StateLeft(float normalizedTime) => IsHere = false;
    }

    [Fact]
    public void A_click_switches_between_both_frame_rates()
    {
        _animator.Setup = Assets.Load<AnimatorSetup>("Switch");
        // Set before the view is shown, so the display starts in At60 without playing the change.
        FrameRateSetter.SetTargetFps(60);
        var display = _object.Add<FrameRateAnimatedToggleDisplay>();
        display.Animator = _animator;
        display.Button = _object.Add<Button>();
        (display.ToggleAnimation1ID, display.ToggleAnimation1EndID) = ("To60", "At60");
        (display.ToggleAnimation2ID, display.ToggleAnimation2EndID) = ("To30", "At30");

        display.OnShowView();
        Assert.Equal(1, Shown());
        display.Button.Clicked.Invoke();
        // No frame passes after the click: rate and state must both have changed within it.
        Assert.Equal((30, 2), (FrameRateSetter.GetTargetFps(), Shown()));
        display.Button.Clicked.Invoke();
        Assert.Equal((60, 0), (FrameRateSetter.GetTargetFps(), Shown()));

        display.OnHideView();
        // A hidden view no longer listens, so this click must leave 60 in place.
        display.Button.Clicked.Invoke();
        Assert.Equal(60, FrameRateSetter.GetTargetFps());
    }

    /// <summary>
    /// Gives the index in the order of the JSON: 0 To60, 1 At60, 2 To30, 3 At30, or -1 if no state
    /// is active.
    /// </summary>
    private int Shown() => _animator.GetBehaviours<Trace>().FindIndex(trace => trace.IsHere);
}
