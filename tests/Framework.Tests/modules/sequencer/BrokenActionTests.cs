using Engine.Animation;
using Xunit;

namespace Larkmere.Tests.Modules;

/// <summary>The rules of a match take effect inside actions, so whatever fails in one, the effect and all others still come.</summary>
public class BrokenActionTests : SequenceFixture
{
    public static IEnumerable<object[]> PlacesAndWays =>
        from place in new[] { "pace", "start", "tween", "OnPlay", "effect", "completion", "OnComplete", "disposal", "OnDisposed" }
        from way in new[] { "plays", "is skipped before its turn", "is skipped while it plays" }
        select new object[] { place, way };

    [Theory]
    [MemberData(nameof(PlacesAndWays))]
    public void An_attack_that_fails_anywhere_has_its_effect_once_and_its_neighbours_play(string place, string way)
    {
        Host.Expect("no sword");
        var ended = 0;
        var attack = new Attack(this, place);
        attack.OnPlay += _ => attack.Fail("OnPlay");
        attack.OnComplete += _ => attack.Fail("OnComplete");
        attack.OnComplete += _ => ended++;
        attack.OnDisposed += _ => attack.Fail("OnDisposed");
        Sequencer.Append(Steps("fog", 4), "Fog");
        Sequencer.Append([Say("move"), attack, Say("death"), Say("next turn")], "Map");

        if (way == "is skipped before its turn")
            Sequencer.MainSequence.Complete();
        Host.Step(1);
        if (way == "is skipped while it plays")
            Sequencer.MainSequence.CompleteOnlyPlayingSequences();
        Host.StepUntil(() => Sequencer.IsCompleted, 5);

        Assert.Equal(["move", "effect", "death", "next turn"], Played.Where(word => !word.StartsWith("fog")));
        Assert.Equal(way == "plays", Played.Contains("fog4"));
        Assert.Equal((1, false), (ended, attack.IsActive));
        Assert.InRange(Host.Log.Count(entry => entry.Kind == LogKind.Exception), way == "plays" ? 1 : 0, 1);
    }

    [Fact]
    public void A_sequence_whose_own_start_fails_still_plays_what_it_holds()
    {
        Host.Expect("no city");
        var capture = new Capture { Prepares = () => throw new InvalidOperationException("no city") };
        capture.Append([Steps("village goes", 2), Say("city comes")]);
        Sequencer.Append([capture, Say("next turn")], "Map");
        Host.StepUntil(() => Sequencer.IsCompleted, 5);
        Assert.Equal(["village goes1", "village goes2", "village goes over", "city comes", "next turn"], Played);
    }

    [Fact]
    public void A_pause_does_not_prepare_a_start_twice()
    {
        var starts = 0;
        var capture = new Capture { Prepares = () => starts++ };
        capture.Append(Steps("village goes", 3));
        Sequencer.Append(capture, "Map");
        Host.Step(1);
        Sequencer.Pause(true);
        Host.Step(1);
        Sequencer.Pause(false);
        Host.StepUntil(() => Sequencer.IsCompleted, 5);
        Assert.Equal(1, starts);
        Assert.Equal("village goes over", Played[^1]);
    }

    private sealed class Capture : Sequence
    {
        public required Action Prepares { get; init; }

        public override void Play()
        {
            Prepares();
            base.Play();
        }
    }

    private sealed class Attack(BrokenActionTests test, string place) : CustomTweenSequenceAction
    {
        private readonly Transform _unit = new SceneObject("Unit").Transform;
        private bool _hasFailed;

        public void Fail(string here)
        {
            if (here != place || _hasFailed)
                return;
            _hasFailed = true;
            throw new InvalidOperationException("no sword");
        }

        public override void Play()
        {
            Fail("start");
            base.Play();
        }

        public override void Dispose()
        {
            base.Dispose();
            Fail("disposal");
        }

        protected override bool TryGetAnimation([NotNullWhen(true)] out Tween? tween)
        {
            Fail("tween");
            tween = _unit.TweenLocalPosition(Vector3.One, 0.1f);
            return true;
        }

        protected override void HandleActionCompleted()
        {
            test.Played.Add("effect");
            Fail("effect");
        }

        protected override void SetAsComplete()
        {
            Fail("completion");
            base.SetAsComplete();
        }

        protected override void OnTimeScaleChanged()
        {
            base.OnTimeScaleChanged();
            Fail("pace");
        }
    }
}
