/*
 * Holds the instance behind the static functions and drives the services from the engine's hooks.
 * WhenCreated makes the newest root the instance and calls Initialize last; EachFrame, WhenPaused
 * and WhenQuitting then pass their events to the handler lists that registered services have
 * entered. CallOnMainThread fills a queue that EachFrame empties after the update handlers. When
 * the current root is destroyed, _applicationIsQuitting goes up, and the static functions that
 * check it keep away from Root until ResetStatics clears both static fields.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.Core.Versions;

namespace Tavu.Core;

/// <summary>
/// The one long-lived root of the game, in its first scene. Everything reaches the services through its static functions;
/// it passes frames, pauses and the end of the game on to them.
/// </summary>
[HooksLast]
public abstract partial class AGame : Component
{
    private static AGame? _instance;
    /// <summary>
    /// Goes up when the current root is destroyed, not in WhenQuitting, so quit handlers can still
    /// reach the services.
    /// </summary>
    private static bool _applicationIsQuitting;

    private readonly HandlerList<IUpdateHandler> _onUpdateHandlers = new();
    private readonly HandlerList<IApplicationPauseHandler> _onPauseHandlers = new();
    private readonly HandlerList<IApplicationQuitHandler> _onQuitHandlers = new();
    private readonly System.Threading.Lock _queueLock = new();
    /// <summary>
    /// Receives new actions under _queueLock, while _runningCallbacks holds those being run.
    /// RunQueuedActions lets the two change places.
    /// </summary>
    private HandlerList<Action> _oneTimeUpdateCallbacks = new();
    private HandlerList<Action> _runningCallbacks = new();
    private string? _logHeader;

    [Authored] private GameVersion? _GameVersion;

    public GameVersion GameVersion
    {
        get => _GameVersion ?? throw new InvalidOperationException(LogHeader + "The game has no version asset");
        set => _GameVersion = value;
    }

    /// <summary>The game root; null, with a message, when there is none.</summary>
    public static AGame? Instance
    {
        get
        {
            if (_instance.Exists())
                return _instance;
            if (_applicationIsQuitting)
                Debug.LogWarning("[AGame] Instance already destroyed on application quit. Won't create again - returning null.");
            else
                Debug.LogError("[AGame] Instance called when uninitialized - Make sure AGame type component is in first loaded scene");
            return null;
        }
    }

    /// <summary>
    /// Asks without writing to the log, unlike Instance.
    /// </summary>
    public static bool HasInstance => GameProgram.IsRunning && !_applicationIsQuitting && _instance.Exists();

    /// <summary>Whether the root stays when other scenes load.</summary>
    protected abstract bool KeepAcrossScenes { get; }

    protected string LogHeader => _logHeader ??= $"[{GetType().Name}] ";

    /// <summary>
    /// Tests only for null and not Exists(), so the services stay within reach until WhenDestroyed
    /// clears the field.
    /// </summary>
    private static AGame Root => _instance
        ?? throw new InvalidOperationException("[AGame] The services were used before the game root exists");

    /// <summary>Runs the action on the main thread in the next frame. The one entry for other threads.</summary>
    public static void CallOnMainThread(Action? action)
    {
        if (_applicationIsQuitting)
            WarnQuitting("CallOnMainThread ignored");
        else if (action != null)
            Root.Enqueue(action);
    }

    /// <summary>The place on a canvas that covers a point of the world.</summary>
    public static Vector3 TransformPositionToUISpace(Vector3 worldPosition, Camera worldCamera, Canvas canvas)
    {
        var screen = worldCamera.WorldToScreen(worldPosition);
        var camera = canvas.Camera ?? throw new ArgumentException("The canvas has no camera", nameof(canvas));
        // The depth in the screen point was measured by the world camera, so the canvas's local Z
        // replaces it before the canvas camera turns the point back.
        return camera.ScreenToWorld(screen with { Z = canvas.Transform.LocalPosition.Z });
    }

    /// <summary>Sets up the first services.</summary>
    protected virtual void Initialize() { }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        var older = _instance;
        // The new root takes the field before the older one is destroyed. WhenDestroyed of the
        // older one then finds another instance there and leaves the quitting flag down.
        _instance = this;
        if (older.Exists())
        {
            Debug.LogError(LogHeader + "Instance was already created");
            Destroy(older);
        }
        if (KeepAcrossScenes)
            SceneManager.KeepAcrossScenes(SceneObject);
        // Comes last, because services registered in it go through Root and need _instance to be
        // set.
        Initialize();
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        // Handlers run before the queue, so an action that one of them queues still runs in this
        // frame.
        _onUpdateHandlers.CallAll(static handler => handler.Update());
        RunQueuedActions();
    }

    protected override void WhenPaused(bool paused)
    {
        base.WhenPaused(paused);
        _onPauseHandlers.CallAll(static (handler, paused) => handler.OnApplicationPause(paused), paused);
    }

    protected override void WhenQuitting()
    {
        base.WhenQuitting();
        _onQuitHandlers.CallAll(static handler => handler.OnApplicationQuit());
    }

    protected override void WhenDestroyed()
    {
        _services.Clear();
        if (ReferenceEquals(_instance, this))
        {
            _applicationIsQuitting = true;
            _instance = null;
        }
        base.WhenDestroyed();
    }

    private void Enqueue(Action action)
    {
        lock (_queueLock)
            _oneTimeUpdateCallbacks.Add(action);
    }

    private void RunQueuedActions()
    {
        // The lock covers only the check and the swap. Actions run outside it, so other threads
        // can queue meanwhile, and what a running action queues lands in the other list and waits
        // for the next frame.
        lock (_queueLock)
        {
            if (_oneTimeUpdateCallbacks.Count == 0)
                return;
            (_oneTimeUpdateCallbacks, _runningCallbacks) = (_runningCallbacks, _oneTimeUpdateCallbacks);
        }
        _runningCallbacks.CallAll(static action => action());
        // The list must be empty before the next swap makes it the receiving one, or its actions
        // would run again. CallAll catches what an action throws, so one failure does not skip
        // this step.
        _runningCallbacks.Clear();
    }

    private static void WarnQuitting(string what) => Debug.LogWarning("[AGame] Application is quitting - " + what);

    /// <summary>
    /// Static fields can outlive a run within the same process. With the flag left up,
    /// registrations for a new root would be ignored.
    /// </summary>
    [ResetStatics]
    private static void ResetStatics()
    {
        _instance = null;
        _applicationIsQuitting = false;
    }
}
