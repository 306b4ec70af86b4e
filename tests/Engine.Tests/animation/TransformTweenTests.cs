/*
 * Checks how transform tweens on one card add up while they overlap and where they leave it. The
 * constructor hangs the card under a table that stands at Z 100, so its local and world positions
 * differ. A test starts tweens on the card, moves time on with Host.StepSeconds and compares the
 * transform with places worked out by hand.
 */
using System;
using System.Numerics;
using Engine.Animation;
using Xunit;

namespace Engine.Tests.Animation;

public class TransformTweenTests : HostFixture
{
    private readonly Transform _card;

    public TransformTweenTests()
    {
        var table = new SceneObject("Table").Transform;
        table.LocalPosition = new(0, 0, 100);
        _card = new SceneObject("Card", table).Transform;
        _card.LocalPosition = new(1, 2, 3);
        _card.LocalScale = new(1.1f);
    }

    [Fact]
    public void A_card_can_be_punched_and_shaken_while_it_flies_and_lands_where_it_should()
    {
        // After 0.2 s the card is at X = 1 + 0.2 * 10 = 3 and Y = 2 + 0.2 * 5 = 3, so neither
        // tween may undo the axis the other one moves. Punch and shake push along Z alone and
        // leave both sums as they are.
        _card.TweenLocalPosition(new(11, 2, 3), 1).Eased(Ease.Linear);
        _card.TweenPositionY(7, 1).Eased(Ease.Linear);
        _card.TweenPunchPosition(new(0, 0, 5), 0.6f, 2, 0);
        _card.TweenShake(0.8f, new(0, 0, 2));
        _card.TweenPunchScale(new(0.5f), 0.5f);
        _card.TweenPunchScale(new(0.3f), 0.3f);
        _card.TweenPunchRotation(new(0, 90, 0), 0.5f);
        _card.TweenPunchRotation(new(45, 0, 0), 0.7f);
        Host.StepSeconds(0.2f);
        Assert.Equal(new Vector2(3, 3), new Vector2(_card.LocalPosition.X, _card.LocalPosition.Y), Within(1e-3f));
        Assert.NotEqual(3, _card.LocalPosition.Z, 1f);
        Assert.NotEqual(new Vector3(1.1f), _card.LocalScale);
        Assert.NotEqual(Quaternion.Identity, _card.LocalRotation);

        Host.StepSeconds(1);
        Assert.Equal(new(11, 7, 3), _card.LocalPosition, Within3(1e-4f));
        // No tolerance here: overlapping punches must take back exactly what they added.
        Assert.Equal((new Vector3(1.1f), Quaternion.Identity), (_card.LocalScale, _card.LocalRotation));
    }

    [Fact]
    public void What_a_killed_punch_has_moved_stays_moved()
    {
        var punch = _card.TweenPunchPosition(new(10, 0, 0), 1, 2, 0);
        _card.TweenPunchPosition(new(0, 10, 0), 1, 2, 0);
        Host.StepSeconds(0.3f);
        var x = _card.LocalPosition.X;
        punch.Kill();
        Host.StepSeconds(1);
        // The card began at X 1, so the punch had carried it more than 4 when it was killed.
        Assert.True(x > 5);
        Assert.Equal(new(x, 2, 3), _card.LocalPosition, Within3(1e-4f));
    }

    /// <summary>
    /// The short way from 0 to 340 is -20 degrees; half of it is -10, which reads as 350. Counted
    /// out, half is 170.
    /// </summary>
    [Theory]
    [InlineData(RotateMode.Shortest, 350)]
    [InlineData(RotateMode.FullTurns, 170)]
    public void It_turns_the_short_way_or_counts_the_angle_out(RotateMode mode, float halfWay)
    {
        _card.TweenLocalRotation(new Vector3(0, 340, 0), 1, mode).Eased(Ease.Linear);
        Host.StepSeconds(0.5f);
        Assert.Equal(halfWay, _card.LocalEulerAngles.Y, 0.01f);
        Host.StepSeconds(0.5f);
        Assert.Equal(340, _card.LocalEulerAngles.Y, 0.01f);
    }

    [Fact]
    public void A_jump_hops_to_its_end()
    {
        // Two hops in one second: the first peaks at 0.25 s, 2 above the ground, and lands at 0.5
        // s halfway along X.
        _card.TweenJump(new(9, 2, 103), 2, 2, 1);
        Host.StepSeconds(0.25f);
        Assert.Equal(new(3, 4, 103), _card.Position, Within3(1e-3f));
        Host.StepSeconds(0.25f);
        Assert.Equal(new(5, 2, 103), _card.Position, Within3(1e-3f));
        Host.StepSeconds(0.5f);
        Assert.Equal(new Vector3(9, 2, 103), _card.Position);
    }

    [Fact]
    public void Tweens_end_with_the_object_they_move()
    {
        var tweens = new[] { _card.TweenScale(3, 1), _card.TweenPunchScale(Vector3.One, 1) };
        var calls = 0;
        foreach (var tween in tweens)
            tween.OnKill(() => calls++).OnComplete(() => calls++);
        Host.StepSeconds(0.5f);
        EngineObject.Destroy(_card.SceneObject);
        Host.StepSeconds(1);
        Assert.Equal(0, calls);
        Assert.All(tweens, t => Assert.False(t.IsActive));
    }

    /// <summary>
    /// Measures the distance between the points, not the error of single components.
    /// </summary>
    private static Func<Vector2, Vector2, bool> Within(float distance) => (a, b) => Vector2.Distance(a, b) < distance;
    private static Func<Vector3, Vector3, bool> Within3(float distance) => (a, b) => Vector3.Distance(a, b) < distance;
}
