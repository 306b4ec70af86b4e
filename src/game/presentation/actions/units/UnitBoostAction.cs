/*
 * Shows one unit boosting another and makes sure that the boost is applied once. CoroutineMethod
 * turns the source, calls Apply and waits for the end of the movement; SetAsComplete applies the
 * boost if the coroutine did not get that far, stores the facing and gives the animators their
 * pace back. A dropped action skips both boost and facing.
 */
using Engine.Animation;

namespace Map.Presentation;

/// <summary>A unit helps a friend.</summary>
public sealed class UnitBoostAction : ACoroutineSequenceAction
{
    private const float TimeToReaction = 0.6f;
    private const float LongestShow = 3;

    private readonly ABaseUnit _source, _target;
    private UnitAnimation _sourceAnimation, _targetAnimation;
    private AnimationEnd? _boostEnd;
    private bool _isDropped, _isApplied;

    public UnitBoostAction(ABaseUnit sourceUnit, ABaseUnit target)
    {
        StringID = "UnitAttack";
        (_source, _target) = (sourceUnit, target);
    }

    protected override IEnumerator CoroutineMethod()
    {
        if (!AreThere || !_source.CanBoostUnit(_target))
        {
            _isDropped = true;
            yield break;
        }
        // It is shown if either cell is revealed. Otherwise the coroutine ends here, and
        // SetAsComplete turns the source and applies the boost.
        if (_source.ContainerLocation is not ABaseCell { IsRevealed: true } && _target.ContainerLocation is not ABaseCell { IsRevealed: true })
            yield break;

        BeginShow();
        for (var left = TimeToReaction; left > 0 && AreThere; left -= DeltaTime)
        {
            Turn(Eases.Evaluate(Ease.OutQuad, 1 - left / TimeToReaction));
            yield return null;
        }
        Apply();
        // Ends with the movement, or at once if the model has no callbacks for it. The limit keeps
        // the action from hanging if the end is not reported.
        for (var left = LongestShow; left > 0 && _boostEnd is { IsReached: false }; left -= Clock.Delta)
            yield return null;
    }

    protected override void OnTimeScaleChanged()
    {
        _sourceAnimation.SetPace(TimeScale);
        _targetAnimation.SetPace(TimeScale);
    }

    protected override void SetAsComplete()
    {
        base.SetAsComplete();
        if (!_isDropped && !_isApplied && AreThere)
        {
            Turn(1);
            Apply();
        }
        if (!_isDropped && AreThere && _source.ContainerLocation is AHexagonCell from && _target.ContainerLocation is AHexagonCell to)
            _source.PersistentData.Direction = from.GetNeighborDirection(to);
        // Still not reached means that the movement was cut off, so the model is sent back. Forget
        // has to come after this test, since it makes IsReached true.
        if (_boostEnd is { IsReached: false })
            _sourceAnimation.Trigger("Reset");
        _boostEnd?.Forget();
        _sourceAnimation.End();
        _targetAnimation.End();
    }

    private bool AreThere => _source.Exists() && _target.Exists();

    private void BeginShow()
    {
        _sourceAnimation = UnitAnimation.Begin(_source, TimeScale);
        _boostEnd = _sourceAnimation.WaitFor("Boost");
        // A Reset left over from an earlier action could break off the movement that starts now.
        _sourceAnimation.Forget("Reset");
        _sourceAnimation.Trigger("Boost");
        _targetAnimation = UnitAnimation.Begin(_target, TimeScale);
        _targetAnimation.Trigger("Taunt");
    }

    private void Apply()
    {
        if (_isApplied || !AreThere)
            return;
        _isApplied = true;
        _source.ApplyBoost(_target);
        _source.SpendActionPoint();
    }

    private void Turn(float share)
    {
        var way = (_target.GetPosition() - _source.GetPosition()) with { Y = 0 };
        if (way != Vector3.Zero)
            _source.Transform.Rotation = Maths.Slerp(_source.Transform.Rotation, Maths.LookRotation(way, Vector3.UnitY), share);
    }
}
