/*
 * Hides its children, then shows them in order, with Reveal setting the pace and one PopUp routine
 * growing each. EachFrame waits for the first child and starts the first round; EachLateFrame
 * starts another when children are added after a round. numberOfRevealed marks where the next
 * round begins, and enabling the component starts everything over.
 */
using Wendamar.Framework.Animation.TransformAnimator;

namespace UI;

/// <summary>Lets the things below it pop up one after the other. A tap hurries them.</summary>
public sealed class RewardSummaryRevealer : Component
{
    private const float UsualDelay = 0.2f, HurriedDelay = 0.1f;
    /// <summary>Shares of a thing's growth in a second; it has its size some time before the end.</summary>
    private const float Speed = 2.5f, GrowthSpeed = 1.5f, End = 0.99f;

    /// <summary>Seconds before the first.</summary>
    [Authored] private float startDelay;
    /// <summary>Plays where a thing shows up. It stands outside of them.</summary>
    [Authored] private TransformAnimatorUltimate? SpawnFx;

    /// <summary>
    /// True once the first round has begun; until then EachFrame only looks for children.
    /// </summary>
    private bool block;
    private float delay;
    private int numberOfRevealed;
    private bool done;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        (numberOfRevealed, done, block, delay) = (0, false, false, UsualDelay);
    }

    /// <summary>Things that are still growing get their size.</summary>
    protected override void WhenDisabled()
    {
        StopAllRoutines();
        base.WhenDisabled();
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (!block)
        {
            block = Transform.ChildCount > 0;
            if (block)
                HideAndReveal();
            return;
        }
        // Follows removals, so that later additions are noticed: with 5 revealed, 2 left and 1
        // added, 3 must be compared with 2, not 5.
        numberOfRevealed = Math.Min(numberOfRevealed, Transform.ChildCount);
        // Counts from the next wait on, and stays until the component is enabled again.
        if (Input.PrimaryPressed)
            delay = HurriedDelay;
    }

    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        // Waiting for done keeps two Reveal routines from running over the same children; a
        // running one reads ChildCount at each step and takes in late arrivals itself.
        if (done && Transform.ChildCount > numberOfRevealed)
            HideAndReveal();
    }

    private void HideAndReveal()
    {
        for (var i = numberOfRevealed; i < Transform.ChildCount; i++)
            Transform.Child(i).SceneObject.SetActive(false);
        StartRoutine(Reveal());
    }

    private IEnumerator Reveal()
    {
        done = false;
        if (startDelay > 0)
            yield return Wait.Seconds(startDelay);
        for (var i = numberOfRevealed; i < Transform.ChildCount; i++)
        {
            StartRoutine(PopUp(Transform.Child(i)));
            yield return Wait.Seconds(delay);
        }
        (numberOfRevealed, done) = (Transform.ChildCount, true);
    }

    private IEnumerator PopUp(Transform item)
    {
        item.SceneObject.SetActive(true);
        // The present scale is taken for the full size, which is why the finally block must not
        // leave a thing half grown.
        var target = item.LocalScale;
        var start = new Vector3(target.X / 2, 0, target.Z);
        try
        {
            var (step, progress) = (0, 0f);
            while (progress < End && item.Exists())
            {
                progress += Clock.Delta * Speed;
                // Reaches 1 at progress 0.667, after about 0.27 s, while the loop runs on to about
                // 0.4 s. The curve below starts and ends gently: share 0.25 gives 0.156, share 0.5
                // gives 0.5.
                var share = Math.Clamp(progress * GrowthSpeed, 0, 1);
                item.LocalScale = Vector3.Lerp(start, target, share * share * (3 - 2 * share));
                // The counter passes 2 a single time, so the effect is not restarted on later
                // frames.
                if (++step == 2)
                    Sparkle(item.Position);
                yield return null;
            }
        }
        finally
        {
            if (item.Exists())
                item.LocalScale = target;
        }
    }

    private void Sparkle(Vector3 place)
    {
        if (SpawnFx.OrNull() is not { } effect)
            return;
        effect.Transform.Position = place;
        var animators = new List<TransformAnimatorUltimate>();
        effect.GetAllBelow(animators);
        animators.ForEach(animator => animator.Play());
    }
}
