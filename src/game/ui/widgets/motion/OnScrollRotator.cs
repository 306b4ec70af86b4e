using Engine.Animation;
using Engine.Ui;

namespace UI;

/// <summary>Turns a figure while the player drags sideways, and back again some time after it was let go.</summary>
[Requires(typeof(ScrollView))]
public sealed class OnScrollRotator : Component, IBeginDrag, IDrag, IEndDrag
{
    private const float TurnBackSeconds = 1;

    /// <summary>None: nobody stands there yet.</summary>
    [Authored] public Transform? target;
    /// <summary>What the drag moves: its place sideways is the angle.</summary>
    [Authored] public RectTransform rotateHandle = null!;
    /// <summary>Degrees for a canvas unit.</summary>
    [Authored] public float sensitivity = 0.5f;
    /// <summary>Seconds.</summary>
    [Authored] public float waitTillTweenBackTime = 2;

    private Routine? _tweenBackCoroutine;
    private Tween? _rotateBackTweener;

    /// <summary>Degrees.</summary>
    public float TargetRotation
    {
        get => HandleX * sensitivity;
        set => HandleX = value / sensitivity;
    }

    private float HandleX
    {
        get => rotateHandle.LocalPosition.X;
        set => rotateHandle.LocalPosition = rotateHandle.LocalPosition with { X = value };
    }

    public void WhenDragBegins(PointerEvent e) => StopTurningBack();
    public void WhenDragged(PointerEvent e) => StopTurningBack();

    public void WhenDragEnds(PointerEvent e)
    {
        _tweenBackCoroutine?.Stop();
        _tweenBackCoroutine = StartRoutine(WaitAndTurnBack());
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Require<ScrollView>().Scrolled.Add(OnScrolled);
    }

    private void OnScrolled(Vector2 position) => target.OrNull()?.LocalRotation = Maths.Euler(0, TargetRotation, 0);

    private void StopTurningBack()
    {
        _tweenBackCoroutine?.Stop();
        _rotateBackTweener?.Kill();
    }

    private IEnumerator WaitAndTurnBack()
    {
        yield return Wait.Seconds(waitTillTweenBackTime);
        // The same face, reached by the shorter way.
        var angle = TargetRotation % 360;
        TargetRotation = angle > 180 ? angle - 360 : angle < -180 ? angle + 360 : angle;
        _rotateBackTweener?.Kill();
        _rotateBackTweener = Tweens.To(() => HandleX, x => HandleX = x, 0f, TurnBackSeconds).Eased(Ease.InOutCubic).On(rotateHandle);
    }
}
