using Engine.Animation;
using Engine.Ui;
using Tavu.Utils.Pools;
using Wendamar.Framework.Animation.TransformAnimator;

namespace UI.LevelUI;

/// <summary>Says over a unit why a blow hurt so much or so little, or that somebody has fallen. It goes back to its pool by itself.</summary>
public sealed class CombatSignMapUIController : Component
{
    private const float Stretch = 1.2f;
    private const float StretchSeconds = 0.1f;
    /// <summary>In canvas units.</summary>
    private const float Aside = 150;

    private static readonly Vector3 AboveFigure = new(0, 1.35f, 0), AboveNumbers = new(0, 4, 0);

    [Authored] private SceneObject BackStabSign = null!;
    [Authored] private SceneObject StrongSign = null!;
    [Authored] private SceneObject WeakSign = null!;
    /// <summary>Behind all but the mark of the fallen.</summary>
    [Authored] private SceneObject TextBg = null!;
    [Authored] private TransformAnimatorUltimate Killmarker = null!;

    /// <summary>The sign has gone.</summary>
    public Action? OnDisposed;

    public void SetKill(Vector3 pos)
    {
        Show(pos + AboveFigure, kill: true);
        Killmarker.Play();
        Animate(1);
    }

    /// <param name="aside">Somebody stands behind, whose plate would be covered.</param>
    public void SetBackStab(Vector3 pos, bool aside = false)
    {
        Show(pos + AboveNumbers, backStab: true, aside: aside);
        Animate(2);
    }

    /// <param name="value">What the attack was multiplied by.</param>
    /// <param name="aside">Somebody stands behind, whose plate would be covered.</param>
    public void SetBonus(Vector3 pos, float value, bool aside = false)
    {
        Show(pos + AboveNumbers, strong: value > 1, weak: value < 1, aside: aside);
        Animate(2);
    }

    public void Recycle()
    {
        if (!AGame.HasInstance || !AGame.TryGetService(out SceneObjectPools? pools) || pools.GetPool(MapUIController.CombatSignPrefabID) is not { } pool)
        {
            Destroy(SceneObject);
            return;
        }
        pool.Recycle(SceneObject);
        OnDisposed?.Invoke();
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        OnDisposed?.Invoke();
    }

    private void Show(Vector3 position, bool kill = false, bool backStab = false, bool strong = false, bool weak = false, bool aside = false)
    {
        Transform.Position = position;
        FacingCamera.Turn(Transform);
        TextBg.SetActive(!kill);
        ((RectTransform)TextBg.Transform).AnchoredPosition = new Vector2(aside ? -Aside : 0, 0);
        Killmarker.SceneObject.SetActive(kill);
        BackStabSign.SetActive(backStab);
        StrongSign.SetActive(strong);
        WeakSign.SetActive(weak);
    }

    /// <summary>Unfolds, rises and folds again.</summary>
    private void Animate(float time)
    {
        Transform.LocalScale = new Vector3(1, 0, 1);
        var sequence = new TweenSequence()
            .Append(Transform.TweenScale(new Vector3(1, Stretch, 1), StretchSeconds))
            .Join(Transform.TweenPositionY(Transform.Position.Y + 1, time))
            .Append(Transform.TweenScale(new Vector3(1, 0, 1), StretchSeconds));
        sequence.OnComplete(Recycle);
    }
}
