using Engine.Animation;
using Engine.Rendering;

namespace Tavu.Utils.Animations;

/// <summary>Picks one of several animations at random whenever its group of states is entered, and tells when it is left.</summary>
public sealed class RandomAnimationBehaviour : AnimatorBehaviour
{
    /// <summary>The number of the animator that its transitions ask for.</summary>
    [Authored] public string ParameterName = "";
    [Authored] public int AnimationsCount = 3;
    private int _parameterHash;

    public event Action? OnStateExitEvent;

    public override void WhenCreated()
    {
        base.WhenCreated();
        _parameterHash = NameId.Of(ParameterName);
    }

    public override void MachineEntered()
    {
        base.MachineEntered();
        Animator.SetInt(_parameterHash, GlobalRandom.Range(0, AnimationsCount));
    }

    public override void MachineLeft()
    {
        base.MachineLeft();
        OnStateExitEvent?.Invoke();
    }
}
