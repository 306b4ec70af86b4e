using Engine.Animation;

namespace Map.Presentation;

/// <summary>Fog that swells up out of the ground, or sinks into it. Used again and again.</summary>
public sealed class CellShadowAction : TweenSequenceAction
{
    private const float HiddenHeight = -10;

    private static readonly (float Height, Vector3 Scale) Shown = (0, Vector3.One);
    private static readonly (float Height, Vector3 Scale) Hidden = (HiddenHeight, Vector3.Zero);

    private Transform? _targetTransform;
    private Vector3 _targetPosition;
    private Vector3 _targetScale;

    /// <param name="setAnimationParams">Begins in the ground, however the fog stands now.</param>
    public void StartShowAnimation(Transform node, float duration, float delay, bool setAnimationParams)
    {
        StringID = "ShowShadowCell";
        Start(node, Hidden, Shown, setAnimationParams, Ease.OutBack, duration, delay);
    }

    /// <param name="setAnimationParams">Begins in full size, however the fog stands now.</param>
    public void StartHideAnimation(Transform node, float duration, float delay, bool setAnimationParams)
    {
        StringID = "HideShadowCell";
        Start(node, Shown, Hidden, setAnimationParams, Ease.InQuad, duration, delay);
    }

    /// <summary>By whatever road it ends, the fog is then where it belongs.</summary>
    protected override void SetAsComplete()
    {
        base.SetAsComplete();
        if (_targetTransform.OrNull() is { } node)
            (node.LocalPosition, node.LocalScale) = (_targetPosition, _targetScale);
    }

    private void Start(Transform node, (float Height, Vector3 Scale) from, (float Height, Vector3 Scale) to, bool setPose, Ease ease, float duration, float delay)
    {
        Tween?.Kill();
        (_targetTransform, _targetPosition, _targetScale) = (node, node.LocalPosition with { Y = to.Height }, to.Scale);
        if (setPose)
            (node.LocalPosition, node.LocalScale) = (node.LocalPosition with { Y = from.Height }, from.Scale);
        var sequence = new TweenSequence();
        sequence.Insert(0, node.TweenLocalPosition(_targetPosition, duration).Eased(ease));
        sequence.Insert(0, node.TweenScale(_targetScale, duration).Eased(ease));
        Delay = delay;
        InitTween(sequence);
        // It turned round on the way: nobody will start it once more.
        if (IsPlaying)
            WhenPlaying();
    }
}
