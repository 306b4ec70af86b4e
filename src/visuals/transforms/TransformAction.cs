/*
 * Runs one authored effect when its animator reaches a chosen moment. The animator picks actions
 * by Event and Target and calls Process, which switches on ActionType and reads just the fields
 * meant for that type. An effect may restart, play or stop the very animator that called it, which
 * is then entered again while Process is still running.
 */
using Engine.Rendering;
using Engine.Ui;

namespace Wendamar.Framework.Animation.TransformAnimator;

/// <summary>Something that happens at a moment of an animation.</summary>
public sealed class TransformAction
{
    public enum Events
    {
        /// <summary>
        /// Comes with every ResetTimers, so on a restart as well as on enabling.
        /// </summary>
        Enable,
        /// <summary>
        /// Needs a FirstDelay above 0.
        /// </summary>
        StartDelayFirstTime,
        /// <summary>Each loop.</summary>
        Start,
        /// <summary>The last loop has ended.</summary>
        End,
        /// <summary>
        /// Comes from a call of Play on the animator, not from enabling it.
        /// </summary>
        OnPlay,
    }

    public enum Targets { Position, Rotation, Scale }

    public enum ActionTypes { Position, Rotation, Scale, Renderer, RendererWithChildrens, ResetTimer, ResetAllTimersChildren, Play, Stop }

    [Authored] public Events Event;
    /// <summary>What must be animated for it to happen.</summary>
    [Authored] public Targets Target;
    [Authored] public ActionTypes ActionType = ActionTypes.ResetTimer;

    [Authored] public Vector2 Position;
    /// <summary>Degrees.</summary>
    [Authored] public float Rotation;
    [Authored] public Vector2 Scale;
    /// <summary>Whether elements are shown or hidden.</summary>
    [Authored] public bool Active = true;
    [Authored] public List<TransformAnimatorUltimate> AnimatorToReset = [];
    /// <summary>All animators on it and below it are started over.</summary>
    [Authored] public SceneObject? AnimatorsToReset;
    [Authored] public List<TransformAnimatorUltimate> AnimatorsPlay = [];
    [Authored] public List<TransformAnimatorUltimate> AnimatorsStop = [];

    internal void Process(TransformAnimatorUltimate owner)
    {
        switch (ActionType)
        {
            // This case and the next two write to the owner's own transform, even if the owner
            // animates another Target.
            case ActionTypes.Position:
                owner.Transform.LocalPosition = new Vector3(Position, 0);
                break;
            case ActionTypes.Rotation:
                // A world rotation, whereas the position is local.
                owner.Transform.Rotation = Maths.Euler(0, 0, Rotation);
                break;
            case ActionTypes.Scale:
                owner.Transform.LocalScale = new Vector3(Scale, 0);
                break;
            case ActionTypes.Renderer:
                // The list is disposed with this block, so nothing may hold on to it.
                using (var components = TempList<Component>.GetList())
                {
                    owner.GetAll(components);
                    Show(components);
                }
                break;
            case ActionTypes.RendererWithChildrens:
                using (var components = TempList<Component>.GetList())
                {
                    owner.GetAllBelow(components);
                    Show(components);
                }
                break;
            case ActionTypes.ResetTimer:
                // Each of these also runs its own Enable actions.
                ForEach(AnimatorToReset, animator => animator.ResetTimers());
                break;
            // Without an object no case matches and nothing happens.
            case ActionTypes.ResetAllTimersChildren when AnimatorsToReset.Exists():
                using (var animators = TempList<TransformAnimatorUltimate>.GetList())
                {
                    AnimatorsToReset.GetAllBelow(animators);
                    ForEach(animators, animator => animator.ResetTimers());
                }
                break;
            case ActionTypes.Play:
                ForEach(AnimatorsPlay, animator => animator.Play());
                break;
            case ActionTypes.Stop:
                // Stopping runs no actions on the stopped animators.
                ForEach(AnimatorsStop, animator => animator.Stop());
                break;
        }
    }

    private void Show(List<Component> components)
    {
        // The list holds components of every kind; without the type check, Active would switch
        // animators and other logic off as well.
        foreach (var component in components)
            if (component is Graphic or Renderer)
                component.IsEnabled = Active;
    }

    private static void ForEach(List<TransformAnimatorUltimate> animators, Action<TransformAnimatorUltimate> action)
    {
        // Entries that do not exist are skipped, so a gap in the list does not keep the others
        // from their turn.
        foreach (var animator in animators)
            if (animator.Exists())
                action(animator);
    }
}
