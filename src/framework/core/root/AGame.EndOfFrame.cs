/*
 * Collects signals, callbacks and handlers during a frame and runs them at its end. The static
 * methods pass to the Root instance, which queues signals and callbacks in one EOFCallbacks
 * object, itself a handler like any other. A handler that is switched on joins the active list and
 * starts the routine if none is running. The routine calls the active handlers at the end of each
 * frame and stops once the list is empty.
 */
namespace Tavu.Core;

/// <summary>What changes often in a frame is told once, at its end.</summary>
public abstract partial class AGame
{
    private readonly HandlerList<IOnEndOfFrameHandler> _onEndOfFrameActiveHandlers = new();
    private Routine? _endOfFrameCoroutine;
    /// <summary>
    /// Stays null until the first signal or callback is added; removing or looking up does not
    /// create it.
    /// </summary>
    private EOFCallbacks? _eofCallbacks;

    /// <summary>Dispatches the signal once at the end of this frame, however often it was asked for.</summary>
    public static void AddEOFSignal(Signal signal)
    {
        if (_applicationIsQuitting)
            Debug.LogWarning("[AGame] AddEOFSignal() Application is quitting - skipping");
        else
            Root.GameAddEOFSignal(signal);
    }

    /// <summary>
    /// While quitting, the answer is false and Root is not touched.
    /// </summary>
    public static bool RemoveEOFSignal(Signal signal) => !_applicationIsQuitting && Root.GameRemoveEOFSignal(signal);
    public static bool ContainsEOFSignal(Signal signal) => !_applicationIsQuitting && Root.GameContainsEOFSignal(signal);

    /// <summary>Calls back once at the end of this frame. The linked object tells equal actions apart.</summary>
    public static void AddEOFCallback(Action callback, object? linkedObject = null)
    {
        if (_applicationIsQuitting)
            Debug.LogWarning("[AGame] AddEOFCallback() Application is quitting - skipping");
        else
            Root.GameAddEOFCallback(callback, linkedObject);
    }

    public static bool RemoveEOFCallback(Action callback, object? linkedObject = null) =>
        !_applicationIsQuitting && Root.GameRemoveEOFCallback(callback, linkedObject);

    public static bool ContainsEOFCallback(Action callback, object? linkedObject = null) =>
        !_applicationIsQuitting && Root.GameContainsEOFCallback(callback, linkedObject);

    public void RegisterEndOfFrameHandler(IOnEndOfFrameHandler handler)
    {
        handler.OnEndOfFrameCallbackChange += OnEndOfFrameCallbackChange;
        // The event tells only of later changes, so a handler that is already switched on must be
        // taken in here.
        if (handler.EndOfFrameCallbackEnabled)
            OnEndOfFrameCallbackChange(handler, true);
    }

    public void UnregisterEndOfFrameHandler(IOnEndOfFrameHandler handler)
    {
        _onEndOfFrameActiveHandlers.Remove(handler);
        handler.OnEndOfFrameCallbackChange -= OnEndOfFrameCallbackChange;
    }

    public void GameAddEOFSignal(Signal signal) => Callbacks().Add(signal);
    public bool GameRemoveEOFSignal(Signal signal) => _eofCallbacks?.Remove(signal) ?? false;
    public bool GameContainsEOFSignal(Signal signal) => _eofCallbacks?.Contains(signal) ?? false;
    public void GameAddEOFCallback(Action callback, object? linkedObject) => Callbacks().Add(new EOFCallback(linkedObject, callback));
    /// <summary>
    /// A new record finds the queued one because records compare by content.
    /// </summary>
    public bool GameRemoveEOFCallback(Action callback, object? linkedObject) => _eofCallbacks?.Remove(new EOFCallback(linkedObject, callback)) ?? false;
    public bool GameContainsEOFCallback(Action callback, object? linkedObject) => _eofCallbacks?.Contains(new EOFCallback(linkedObject, callback)) ?? false;

    private EOFCallbacks Callbacks()
    {
        // The new object starts switched on, so registering it already puts it on the active list
        // and gets the routine going.
        if (_eofCallbacks == null)
            RegisterEndOfFrameHandler(_eofCallbacks = new EOFCallbacks());
        return _eofCallbacks;
    }

    private void OnEndOfFrameCallbackChange(IOnEndOfFrameHandler handler, bool enabled)
    {
        if (!enabled)
        {
            _onEndOfFrameActiveHandlers.Remove(handler);
            return;
        }
        // Keeps a handler from being listed, and so called, twice.
        if (!_onEndOfFrameActiveHandlers.Contains(handler))
            _onEndOfFrameActiveHandlers.Add(handler);
        // One routine serves all handlers; a new one is started only when there is none or the
        // last has stopped.
        if (_endOfFrameCoroutine is not { IsRunning: true })
            _endOfFrameCoroutine = StartRoutine(CallEndOfFrameHandlers());
    }

    private IEnumerator CallEndOfFrameHandlers()
    {
        while (_onEndOfFrameActiveHandlers.Count > 0)
        {
            yield return Wait.EndOfFrame;
            // Two passes: first the handlers that are not ILastOfFrameHandler, then those that
            // are, so the latter see what the others did. No yield may stand inside this loop, as
            // a span cannot live across one.
            foreach (var isLast in (ReadOnlySpan<bool>)[false, true])
                _onEndOfFrameActiveHandlers.CallAll(static (handler, isLast) =>
                {
                    if (handler is ILastOfFrameHandler == isLast)
                        handler.OnEndOfFrame();
                }, isLast);
        }
        // Lets the next handler that is switched on start a new routine.
        _endOfFrameCoroutine = null;
    }

    /// <summary>
    /// Equal when both the linked object and the action are equal; two delegates are equal if they
    /// have the same method and target.
    /// </summary>
    private sealed record EOFCallback(object? LinkedObject, Action Callback);

    private sealed class EOFCallbacks : AEndOfFrameHandler
    {
        private readonly EndOfFrameQueue<Signal> _eofSignals = new();
        private readonly EndOfFrameQueue<EOFCallback> _eofCallbacks = new();

        public void Add(Signal signal)
        {
            _eofSignals.Add(signal);
            // Has an effect only if the queues had run empty before; otherwise the setter sees no
            // change.
            EndOfFrameCallbackEnabled = true;
        }

        public void Add(EOFCallback callback)
        {
            _eofCallbacks.Add(callback);
            EndOfFrameCallbackEnabled = true;
        }

        /// <summary>
        /// Leaves the handler switched on even if nothing is queued any more; the next OnEndOfFrame
        /// then calls nothing and switches it off.
        /// </summary>
        public bool Remove(Signal signal) => _eofSignals.Remove(signal);
        public bool Remove(EOFCallback callback) => _eofCallbacks.Remove(callback);
        public bool Contains(Signal signal) => _eofSignals.Contains(signal);
        public bool Contains(EOFCallback callback) => _eofCallbacks.Contains(callback);

        public override void OnEndOfFrame()
        {
            // Signals go first, so callbacks already see what their listeners have done.
            _eofSignals.CallAll(static signal => signal.Dispatch());
            _eofCallbacks.CallAll(static callback => callback.Callback());
            // What was queued meanwhile may have to wait for the end of the next frame.
            EndOfFrameCallbackEnabled = _eofSignals.Count + _eofCallbacks.Count > 0;
        }
    }
}
