using Engine.Hosting;

namespace Engine;

/// <summary>
/// Something that is loaded in steps, so that what refers to one another can: at first it only exists, then all that
/// belongs together is filled, then all of it tidies up, then all of it starts.
/// </summary>
internal abstract class ContentItem
{
    private enum State { Unread, Waiting, Filled, Tidied, Started }

    private State _state;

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

    /// <summary>Sets the authored members; what they refer to may still be empty.</summary>
    protected abstract void Fill();

    /// <summary>Runs <see cref="IAuthoredCallbacks.AfterLoad"/>.</summary>
    protected abstract void Tidy();

    /// <summary>Runs the hooks of the start.</summary>
    protected virtual void Start() { }

    protected static void Tidy(object? target)
    {
        if (target is IAuthoredCallbacks callbacks)
            Guard.Call(callbacks.AfterLoad);
    }

    private bool MoveOn(State from)
    {
        if (_state != from)
            return false;
        _state++;
        return true;
    }
}
