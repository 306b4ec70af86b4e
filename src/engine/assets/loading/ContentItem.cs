using System;

namespace Engine;

/// <summary>
/// Something that is loaded in steps, so that what refers to one another can: at first it only exists, then all that
/// belongs together is filled, then all of it tidies up, then all of it starts.
/// </summary>
internal abstract class ContentItem(string name)
{
    private enum State { Unread, Waiting, Filled, Tidied, Started }

    private State _state;

    public string Name => name;

    /// <summary>What messages call it: "a Clip", "a template without one".</summary>
    public abstract string Kind { get; }

    /// <summary>The shared object or the part of it that can stand for the type, else null. It may still be empty.</summary>
    public abstract EngineObject? As(Type wanted);

    /// <summary>Whether it must be filled before anyone uses it; true only once.</summary>
    public bool BeginLoading() => MoveOn(State.Unread);

    public void FillOnce()
    {
        if (MoveOn(State.Waiting))
            Fill();
    }

    public void TidyOnce()
    {
        if (MoveOn(State.Filled))
            Tidy();
    }

    public void StartOnce()
    {
        if (MoveOn(State.Tidied))
            Start();
    }

    /// <summary>After <see cref="Start"/>, when the host ends.</summary>
    public virtual void End() { }

    /// <summary>Sets the authored members; what they refer to may still be empty.</summary>
    protected abstract void Fill();

    /// <summary>Runs <see cref="IAuthoredCallbacks.AfterLoad"/>.</summary>
    protected abstract void Tidy();

    /// <summary>Runs the hooks of the start.</summary>
    protected virtual void Start() { }

    private bool MoveOn(State from)
    {
        if (_state != from)
            return false;
        _state++;
        return true;
    }
}
