/*
 * Sets one property, or calls one method, on one kind of component each time a look is applied.
 * The generic base finds the target and calls the typed ApplyTo only when it exists, so the
 * methods here need no null check.
 */
using Engine.Animation;
using Engine.Ui;
using Tavu.StateControls.Toggle;

namespace Tavu.StateControls.StateChange.StateValuePresets;

public class AnimatorPlayPreset : AStateValuePreset<Animator, string>
{
    public override void ApplyTo(Animator target) => target.Play(PresetState);
}

public class BehaviourEnabledPreset : AStateValuePreset<Component, bool>
{
    /// <summary>A place is no behaviour: without it, nothing of its object would work.</summary>
    public override void ApplyTo(Component target)
    {
        if (target is not Transform)
            target.IsEnabled = PresetState;
    }
}

public class CanvasGroupAlphaPreset : AStateValuePreset<CanvasGroup, float>
{
    public override void ApplyTo(CanvasGroup target) => target.Alpha = PresetState;
}

/// <summary>
/// The target has to be the scene object itself; a component set as target does not match and is
/// left alone.
/// </summary>
public class SceneObjectActivePreset : AStateValuePreset<SceneObject, bool>
{
    public override void ApplyTo(SceneObject target) => target.SetActive(PresetState);
}

public class SelectableInteractablePreset : AStateValuePreset<Control, bool>
{
    public override void ApplyTo(Control target) => target.Interactable = PresetState;
}

public class StatePresetApply : AStateValuePreset<StatePresetBehaviour>
{
    /// <summary>
    /// The other look is applied in full before the next value of this one. Looks must not point at
    /// each other in a circle, as nothing here would end it.
    /// </summary>
    public override void ApplyTo(StatePresetBehaviour target) => target.Apply();
}

public class ToggleableStatePreset : AStateValuePreset<AToggleableBehaviour, bool>
{
    public override void ApplyTo(AToggleableBehaviour target) => target.State = PresetState;
}
