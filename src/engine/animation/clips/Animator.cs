/*
 * Gives access to an animator's parameters and states by number or by name. The overloads that
 * take a name turn it into an id with Rendering.NameId.Of and hand it to their twin, so that both
 * ways end in the same method. AnimatorBehaviour is the base for code attached to states, with
 * empty hooks to override.
 */
using System.Collections.Generic;

namespace Engine.Animation;

/// <summary>Plays the clips of a state machine on its object.</summary>
public sealed class Animator : Component
{
    [Authored] public AnimatorSetup? Setup { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public float Speed { get; set; } = 1;

    public void SetTrigger(int id) => throw new System.NotImplementedException();
    /// <summary>
    /// The name is turned into an id at each call, here and in the other overloads by name. Code
    /// that calls often can keep the id and pass that instead.
    /// </summary>
    public void SetTrigger(string name) => SetTrigger(Rendering.NameId.Of(name));
    public void ResetTrigger(int id) => throw new System.NotImplementedException();
    public void ResetTrigger(string name) => ResetTrigger(Rendering.NameId.Of(name));
    public bool GetBool(int id) => throw new System.NotImplementedException();
    public bool GetBool(string name) => GetBool(Rendering.NameId.Of(name));
    public void SetBool(int id, bool value) => throw new System.NotImplementedException();
    public void SetBool(string name, bool value) => SetBool(Rendering.NameId.Of(name), value);
    public int GetInt(int id) => throw new System.NotImplementedException();
    public int GetInt(string name) => GetInt(Rendering.NameId.Of(name));
    public void SetInt(int id, int value) => throw new System.NotImplementedException();
    public void SetInt(string name, int value) => SetInt(Rendering.NameId.Of(name), value);
    public float GetFloat(int id) => throw new System.NotImplementedException();
    public float GetFloat(string name) => GetFloat(Rendering.NameId.Of(name));
    public void SetFloat(int id, float value) => throw new System.NotImplementedException();
    public void SetFloat(string name, float value) => SetFloat(Rendering.NameId.Of(name), value);
    public bool HasParameter(int id) => throw new System.NotImplementedException();
    public bool HasParameter(string name) => HasParameter(Rendering.NameId.Of(name));

    /// <summary>Acts at once, frozen or not.</summary>
    public void Play(int state, int layer = -1, float normalizedTime = 0) => throw new System.NotImplementedException();
    /// <summary>
    /// Default arguments are filled in where the call is written, so these must stay equal to those
    /// of the overload above; otherwise Play by name and Play by id would differ when layer or time
    /// is left out.
    /// </summary>
    public void Play(string state, int layer = -1, float normalizedTime = 0) => Play(Rendering.NameId.Of(state), layer, normalizedTime);
    public float StateLength(int layer) => throw new System.NotImplementedException();
    public void WriteDefaults() => throw new System.NotImplementedException();
    public List<T> GetBehaviours<T>() where T : class => throw new System.NotImplementedException();
}

/// <summary>Code on a state or machine of an animator; each animator has its own.</summary>
public abstract class AnimatorBehaviour
{
    /// <summary>
    /// Null until the engine sets it, whatever the type says, so the constructor of a derived class
    /// cannot use it.
    /// </summary>
    public Animator Animator { get; internal set; } = null!;
    /// <summary>
    /// The hooks have empty bodies rather than being abstract, so a derived class overrides just
    /// those it needs and need not call the base.
    /// </summary>
    public virtual void WhenCreated() { }
    public virtual void StateEntered(float normalizedTime) { }
    public virtual void StateUpdated(float normalizedTime) { }
    public virtual void StateLeft(float normalizedTime) { }
    public virtual void MachineEntered() { }
    public virtual void MachineLeft() { }
}
