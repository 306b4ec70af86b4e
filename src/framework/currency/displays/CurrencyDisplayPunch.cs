/*
 * Answers each change of the controller with a punch in rotation and a punch in position that
 * start together in one sequence. The subscription is made at creation and does not depend on
 * being enabled, so the handler itself ignores changes while inactive. At most one shake runs at a
 * time, kept in _shakeTweener.
 */
using Engine.Animation;
using Tavu.DataStructures.MinMax;
using Tavu.ExtensionMethods;

namespace Tavu.Currency;

/// <summary>Shakes a counter whenever the controller beside it reports a change.</summary>
public sealed class CurrencyDisplayPunch : Component
{
    [Authored] public Transform AnimatedTransform = null!;
    [Authored] public float PunchRotationDuration = 0.3f;
    [Authored] public Vector3 PunchRotationAngle = new(0, 0, 3);
    [Authored] public int PunchRotationVibrato = 10;
    [Authored] public float PunchRotationElasticity = 1;
    [Authored] public float PunchPositionDuration = 0.2f;

    /// <summary>In units of the world.</summary>
    [Authored] public float PunchPositionStrength = 0.1f;
    [Authored] public int PunchPositionVibrato = 10;
    [Authored] public float PunchPositionElasticity = 1;

    /// <summary>Direction of the blow in degrees from upright, to the left below 0.</summary>
    [Authored] public MinMaxPair PunchPositionAngle = new(-45, -10);

    private TweenSequence? _shakeTweener;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Require<ACurrencyController>().OnCurrencyChange += OnCurrencyChange;
    }

    protected override void WhenDisabled()
    {
        EndShake();
        // The animated transform has to rest at local zero without rotation, because an authored
        // offset would be lost here.
        AnimatedTransform.LocalPosition = Vector3.Zero;
        AnimatedTransform.LocalRotation = Quaternion.Identity;
        base.WhenDisabled();
    }

    private void OnCurrencyChange(ACurrencyController controller)
    {
        if (!IsActiveAndEnabled)
            return;
        // Completing the running shake first puts the transform back at rest; otherwise quick
        // changes would start from a displaced pose and drift.
        EndShake();
        // A picked angle of -30 becomes a turn of +30 about Z, which tips the up vector to about
        // (-0.5, 0.87): up and to the left.
        var direction = Vector3.Transform(Vector3.UnitY, Maths.Euler(0, 0, -PunchPositionAngle.RandomValue));
        _shakeTweener = new TweenSequence();
        _shakeTweener.Append(AnimatedTransform.TweenPunchRotation(PunchRotationAngle, PunchRotationDuration, PunchRotationVibrato, PunchRotationElasticity));
        _shakeTweener.Join(AnimatedTransform.DOBlendablePunchPosition(direction * PunchPositionStrength, PunchPositionDuration, PunchPositionVibrato, PunchPositionElasticity));
    }

    private void EndShake() => _shakeTweener?.Kill(complete: true);
}
