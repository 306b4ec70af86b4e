/*
 * Base for handlers that switch their own end-of-frame call on and off; the event passes each real
 * change on to whoever keeps the list of active handlers.
 */
namespace Tavu.Core.GlobalManager;

public abstract class AEndOfFrameHandler : IOnEndOfFrameHandler
{
    /// <summary>
    /// Starts switched on without an event, so whoever registers the handler must read the property
    /// too.
    /// </summary>
    private bool _endOfFrameCallbackEnabled = true;

    public event Action<IOnEndOfFrameHandler, bool>? OnEndOfFrameCallbackChange;

    public bool EndOfFrameCallbackEnabled
    {
        get => _endOfFrameCallbackEnabled;
        protected set
        {
            if (_endOfFrameCallbackEnabled == value)
                return;
            _endOfFrameCallbackEnabled = value;
            OnEndOfFrameCallbackChange?.Invoke(this, value);
        }
    }

    public abstract void OnEndOfFrame();
}
