namespace Engine;

/// <summary>
/// Something that is loaded in two steps, so that what refers to one another can: at first it only exists, then all
/// that belongs together is filled, then all of it starts.
/// </summary>
internal abstract class ContentItem
{
    private enum State { Unread, Waiting, Filled, Started }

    private State _state;

    /// <summary>Whether it must be filled before anyone uses it; true only once.</summary>
    public bool BeginLoading()
    {
        if (_state != State.Unread)
            return false;
        _state = State.Waiting;
        return true;
    }

    public void FillOnce()
    {
        if (_state != State.Waiting)
            return;
        _state = State.Filled;
        Fill();
    }

    public void StartOnce()
    {
        if (_state != State.Filled)
            return;
        _state = State.Started;
        Start();
    }

    protected abstract void Fill();
    protected abstract void Start();
}
