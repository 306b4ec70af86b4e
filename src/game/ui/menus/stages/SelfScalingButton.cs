/*
 * Scales the button between zero and full size, and switches its object on before growing and off
 * after shrinking. SetActive does it all, with a tween or at once, and _active holds the state
 * last asked for.
 */
using Engine.Animation;
using Engine.Ui;

namespace UI.Menu;

/// <summary>A button that grows when it is needed and shrinks away afterwards.</summary>
public sealed class SelfScalingButton : AViewBehaviour
{
    [Authored] private Button assignedButton = null!;
    /// <summary>Seconds.</summary>
    [Authored] private float tweenTime = 0.3f;
    [Authored] private Ease inTweenEase = Ease.OutQuad;
    [Authored] private Ease outTweenEase = Ease.InQuad;

    private bool _active = true;
    private Tween? _sizeTweener;

    public Button AssignedButton => assignedButton;

    public void SetActive(bool active, bool immediate)
    {
        // As _active starts out true, a first call for true without immediate does nothing. An
        // immediate call passes even when the state is the same, and so cuts short a running
        // tween.
        if (!immediate && active == _active)
            return;
        _active = active;
        assignedButton.Interactable = active;
        // A shrink left running would switch the object off at its end, even after a newer call to
        // grow.
        _sizeTweener?.Kill();
        var size = new Vector3(active ? 1 : 0);
        if (active)
            SceneObject.SetActive(true);
        if (immediate)
        {
            Transform.LocalScale = size;
            SceneObject.SetActive(active);
            return;
        }
        _sizeTweener = Transform.TweenScale(size, tweenTime).Eased(active ? inTweenEase : outTweenEase).OnComplete(() => SceneObject.SetActive(active));
    }
}
