/*
 * Checks that a TransformAnimatorUltimate moves, turns and scales its object over time, and checks
 * the MathHelper functions for paths, rectangles and periods by themselves. The animator tests set
 * up an animator through Start, let the host run for a while and read the transform. Start keeps
 * the object inactive until its settings are complete and gives it linear easing, so that half the
 * time means half the way.
 */
using Wendamar.Framework.Animation.TransformAnimator;
using Xunit;
using Ease = Wendamar.Framework.Animation.TimeControler.TimeControler.EaseFunctions;
using MathHelper = Wendamar.Framework.Core.Helpers.MathHelper;
using PlayMode = Wendamar.Framework.Animation.TimeControler.TimeControler.PlayMode;

namespace Larkmere.Tests.Visuals;

public class TransformAnimatorTests : HostFixture
{
    /// <summary>
    /// Null until a test calls Start, which must therefore come first.
    /// </summary>
    private TransformAnimatorUltimate _animator = null!;

    [Fact]
    public void It_turns_once_a_second_clockwise()
    {
        Start(animator => animator.Rotation = true);
        Host.StepSeconds(0.25f);
        // A quarter of a second turns it by -90 degrees, which is read back as 270. The range
        // leaves room for a frame more or less.
        Assert.InRange(_animator.Transform.EulerAngles.Z, 268, 272);
    }

    [Fact]
    public void It_swells()
    {
        Start(animator => animator.Scale = true);
        Host.StepSeconds(0.5f);
        // The scale grows from 1 to 1.25, so half the time gives 1.125.
        Assert.InRange(_animator.Transform.LocalScale.X, 1.12f, 1.13f);
        Assert.Equal(_animator.Transform.LocalScale.X, _animator.Transform.LocalScale.Z);
    }

    /// <summary>
    /// Each row gives the place after half a second. Position is halfway from (0, 2) to (10, 0),
    /// which is (5, 1). Path has covered 10 of its 20 units and stands at the middle point.
    /// Rectangle is at a corner of the 4 by 2 range. PositionByTransform gets no transforms here
    /// and stays at the origin.
    /// </summary>
    [Theory]
    [InlineData(PositionSettings.Shape.Range, 0, 0.5f)]
    [InlineData(PositionSettings.Shape.Position, 5, 1)]
    [InlineData(PositionSettings.Shape.Circle, 0, -1)]
    [InlineData(PositionSettings.Shape.Rectangle, 2, -1)]
    [InlineData(PositionSettings.Shape.PositionByTransform, 0, 0)]
    [InlineData(PositionSettings.Shape.Path, 10, 0)]
    public void It_moves_along_a_shape(PositionSettings.Shape shape, float x, float y)
    {
        Start(animator =>
        {
            animator.Position = true;
            animator.PositionSettings._Shape = shape;
            // Only the Range row starts off the origin; the other expected places are measured
            // from zero.
            animator.PositionSettings.StartPosition = shape == PositionSettings.Shape.Range ? new(1, 1) : default;
            animator.PositionSettings.Range = new(4, 2);
            animator.PositionSettings._StartPosition = new(0, 2);
            animator.PositionSettings._EndPosition = new(10, 0);
            animator.PositionSettings._PathEditor.Path = [new(0, 0, 0), new(10, 0, 0), new(10, 10, 0)];
        });
        Host.StepSeconds(0.5f);
        var place = _animator.Transform.LocalPosition;
        Assert.True(Vector3.Distance(new Vector3(x, y, 0), place) < 0.4f, $"It is at {place}");
    }

    [Fact]
    public void It_looks_where_it_goes()
    {
        Start(animator =>
        {
            animator.Position = true;
            animator.PositionSettings._RotationByDirection = true;
            animator.PositionSettings._Shape = PositionSettings.Shape.Position;
            animator.PositionSettings._EndPosition = new(0, 10);
        });
        Host.StepSeconds(0.5f);
        // The way leads straight up, and the angle is counted from the X axis, hence 90.
        Assert.Equal(90, _animator.Transform.EulerAngles.Z, 1);
    }

    [Fact]
    public void What_waits_for_its_cue_starts_when_it_is_played()
    {
        Start(animator =>
        {
            animator.Scale = true;
            animator.GlobalTimeSettings._PlayMode = PlayMode.OnPlay;
            animator.GlobalTimeSettings.Loops = 1;
        });
        Host.StepSeconds(0.5f);
        // Before its cue the animator already shows its end scale of 1.25, not the 1 it starts
        // from.
        Assert.Equal(1.25f, _animator.Transform.LocalScale.X, 3);

        _animator.Play();
        Host.Step();
        // Play goes back to the start, so the first frame is hardly larger than 1.
        Assert.InRange(_animator.Transform.LocalScale.X, 1, 1.01f);
        Host.StepSeconds(0.5f);
        _animator.Stop();
        Host.Step(3);
        // Stop leads to the end scale; staying where it was would leave about 1.125.
        Assert.Equal(1.25f, _animator.Transform.LocalScale.X, 3);
    }

    [Fact]
    public void Actions_run_at_their_moment_while_their_part_is_animated()
    {
        // A second animator beside the animator itself in the reset list, so that the list still
        // has someone to reset when the animator leaves itself out.
        var mark = new SceneObject("Mark").Add<TransformAnimatorUltimate>();
        Start(animator =>
        {
            animator.Scale = true;
            animator.GlobalTimeSettings.Loops = 2;
            animator.Actions =
            [
                new() { Event = TransformAction.Events.End, Target = TransformAction.Targets.Scale, ActionType = TransformAction.ActionTypes.Position, Position = new(7, 0) },
                new() { Event = TransformAction.Events.Start, Target = TransformAction.Targets.Rotation, ActionType = TransformAction.ActionTypes.Position, Position = new(9, 0) },
                // Would start itself over for ever.
                new() { Event = TransformAction.Events.Enable, Target = TransformAction.Targets.Scale, AnimatorToReset = [animator, mark] },
            ];
        });
        Host.StepSeconds(1.5f);
        // At 1.5 seconds the second loop is still running. X would be 7 if End came after each
        // loop, and 9 if the Rotation action ran although Rotation is off.
        Assert.Equal(0, _animator.Transform.LocalPosition.X);
        Host.StepSeconds(1);
        Assert.Equal(7, _animator.Transform.LocalPosition.X);
    }

    /// <summary>
    /// A whole multiple gives the divisor instead of 0, so a finished period reads as its end: 2 by
    /// 1 is 1. Zero stays 0, and a divisor of 0 gives 0 too.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 1)]
    [InlineData(2.5f, 1, 0.5f)]
    [InlineData(0, 1, 0)]
    [InlineData(1, 0, 0)]
    public void Whole_periods_end_at_their_end(float number, float divisor, float rest) => Assert.Equal(rest, MathHelper.Modulo(number, divisor));

    [Fact]
    public void Ways_go_on_beyond_their_end_or_start_again()
    {
        Vector3[] path = [Vector3.Zero, new(10, 0, 0)];
        // The path is 10 long, so 1.5 lies at 15 when it goes on in a straight line, and at 5 when
        // it starts again with the remaining 0.5.
        Assert.Equal(15, MathHelper.GetLinePosition(path, 1.5f, outTGoToStart: false).X);
        Assert.Equal(5, MathHelper.GetLinePosition(path, 1.5f, outTGoToStart: true).X);
        Assert.Equal(new Vector2(2, -1), MathHelper.GetRectPosition(2, 1, 0.5f));
        Assert.Equal(new Vector2(2, -1), MathHelper.GetRectPositionUniform(2, 1, 0.5f));
        Assert.Equal(new Vector2(2, -0.5f), MathHelper.GetRectPositionUniform(2, 1, 0.375f));
    }

    private void Start(Action<TransformAnimatorUltimate> set)
    {
        var holder = new SceneObject("Holder");
        // Under an inactive holder the animator is not enabled when it is added. Otherwise it
        // would be enabled with default settings, before set has run.
        holder.SetActive(false);
        _animator = new SceneObject("Badge", holder.Transform).Add<TransformAnimatorUltimate>();
        // Set before the callback, so that a test can still choose another easing.
        _animator.GlobalTimeSettings.EaseFunction = Ease.Linear;
        set(_animator);
        holder.SetActive(true);
    }
}
