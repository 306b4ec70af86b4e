/*
 * Keeps the services of the game in one table by type and lets code wait for those still to come.
 * The public static functions, except ClearAllServices, look at _applicationIsQuitting first: once
 * it is set they do nothing or give an empty answer, otherwise they pass the call to the instance
 * methods on Root, which throws while no root exists. Registering writes the key, enters the
 * service in the handler lists it has an interface for and then resolves the promise kept for the
 * type. End-of-frame handlers are counted by their keys in the table, so entering must follow the
 * writing of a key, and leaving must precede its removal.
 */
namespace Tavu.Core;

/// <summary>The registry: at most one service per type, and a promise for each that somebody waits for.</summary>
public abstract partial class AGame
{
    private readonly Dictionary<Type, object> _services = [];
    /// <summary>
    /// An entry lives from the first wait for a missing type until RegisterGameService removes it
    /// for that type. ClearAllServices leaves it alone, so an open wait outlasts the clearing.
    /// </summary>
    private readonly Dictionary<Type, PromiseCaster> _promises = [];

    public static void RegisterService<T>(T service) where T : class
    {
        // Quitting is asked about first, so a null service throws only while the flag is down.
        if (_applicationIsQuitting)
            WarnQuitting($"RegisterService<{Bold(typeof(T))}> does nothing");
        else if (service == null)
            throw new ArgumentException($"[AGame] RegisterService<{Bold(typeof(T))}> - Service is null");
        else
            Root.RegisterGameService(typeof(T), service);
    }

    public static void RegisterService(Type type, object service)
    {
        if (_applicationIsQuitting)
            WarnQuitting($"RegisterService does nothing ({Bold(type)})");
        else if (service == null)
            throw new ArgumentException($"[AGame] RegisterService - Service is null ({Bold(type)})");
        else
            Root.RegisterGameService(type, service);
    }

    /// <summary>Takes out whatever is registered under the type.</summary>
    public static T? UnregisterService<T>() where T : class
    {
        if (!_applicationIsQuitting)
            return Root.UnregisterGameService(typeof(T)) as T;
        WarnQuitting($"UnregisterService<{Bold(typeof(T))}> will have no effect");
        return null;
    }

    /// <summary>Takes the service out if it is the registered one. At the end of the game all services leave, and the registry is gone before them.</summary>
    public static bool UnregisterService<T>(T service) where T : class => UnregisterService(typeof(T), service);

    public static object? UnregisterService(Type type)
    {
        if (!_applicationIsQuitting)
            return Root.UnregisterGameService(type);
        WarnQuitting($"UnregisterService will have no effect ({Bold(type)})");
        return null;
    }

    /// <summary>
    /// The flag is tested before Root, which would throw once the instance is null. No warning
    /// here, as components make this call from their own WhenDestroyed.
    /// </summary>
    public static bool UnregisterService(Type type, object service) => !_applicationIsQuitting && Root.UnregisterGameService(type, service);

    public static bool IsServiceRegistered<T>() where T : class
    {
        if (!_applicationIsQuitting)
            return Root.IsGameServiceRegistered(typeof(T));
        WarnQuitting($"IsServiceRegistered<{Bold(typeof(T))}> returns false");
        return false;
    }

    public static bool IsServiceRegistered(Type type)
    {
        if (!_applicationIsQuitting)
            return Root.IsGameServiceRegistered(type);
        WarnQuitting($"IsServiceRegistered returns false ({Bold(type)})");
        return false;
    }

    public static bool IsServiceRegisteredWith<T>(T service) where T : class
    {
        if (!_applicationIsQuitting)
            return Root.IsGameServiceRegisteredWith(typeof(T), service);
        WarnQuitting($"IsServiceRegisteredWith<{Bold(typeof(T))}> returns false");
        return false;
    }

    public static bool IsServiceRegisteredWith(Type type, object service)
    {
        if (!_applicationIsQuitting)
            return Root.IsGameServiceRegisteredWith(type, service);
        WarnQuitting($"IsServiceRegisteredWith returns false ({Bold(type)})");
        return false;
    }

    /// <summary>The service of a type that must be registered; null when it is not. Where that may happen, use <see cref="TryGetService{T}"/>.</summary>
    public static T Service<T>() where T : class
    {
        // The ! only quiets the compiler: a missing service comes back as null without a message.
        // So does an object that was registered through the Type overload and is not a T.
        if (!_applicationIsQuitting)
            return Root.GetService<T>()!;
        WarnNoService(typeof(T));
        return null!;
    }

    public static object? Service(Type type)
    {
        if (!_applicationIsQuitting)
            return Root.GetService(type);
        WarnNoService(type);
        return null;
    }

    /// <summary>Whoever tries is ready for a no, also while the game ends.</summary>
    public static bool TryGetService<T>([NotNullWhen(true)] out T? service) where T : class
    {
        if (!_applicationIsQuitting)
            return Root.TryGetGameService(out service);
        service = null;
        return false;
    }

    public static bool TryGetService(Type type, [NotNullWhen(true)] out object? service)
    {
        if (!_applicationIsQuitting)
            return Root.TryGetGameService(type, out service);
        service = null;
        return false;
    }

    /// <summary>Resolves when the service registers, or at once when it is there.</summary>
    public static Promise<T> WhenService<T>() where T : class
    {
        if (!_applicationIsQuitting)
            return Root.WhenGameService<T>();
        WarnQuitting($"WhenService<{Bold(typeof(T))}> returns a promise that is never kept");
        return new Promise<T>();
    }

    /// <summary>Calls back exactly once, now or when the service registers.</summary>
    public static void AddOnServiceCallback<T>(Action<T> callback) where T : class
    {
        if (_applicationIsQuitting)
            WarnQuitting("AddOnServiceCallback ignored");
        else
            Root.AddOnGameServiceCallback(callback);
    }

    public static void RemoveOnServiceCallback<T>(Action<T> callback) where T : class
    {
        if (_applicationIsQuitting)
            WarnQuitting("RemoveOnServiceCallback ignored");
        else
            Root.RemoveOnGameServiceCallback(callback);
    }

    /// <summary>Destroys the objects of all services that are components and empties the registry.</summary>
    public static void ClearAllServices()
    {
        var root = Root;
        // Walks a copy, because the loop removes entries, and a destroyed component may unregister
        // itself as well.
        foreach (var (type, service) in root._services.ToArray())
        {
            // Has to come before the key goes, as HasOneKey counts the keys still in the table.
            root.LeaveHandlerLists(service);
            if (service is Component component && component.Exists())
                Destroy(component.SceneObject);
            root._services.Remove(type);
        }
    }

    /// <summary>
    /// Unless they are overridden themselves, this getter, both TryGetGameService forms and
    /// IsGameServiceRegistered end in GetService(Type), so an override there changes what they all
    /// find.
    /// </summary>
    protected virtual T? GetService<T>() where T : class => GetService(typeof(T)) as T;

    /// <summary>A service that is being destroyed is none any more.</summary>
    protected virtual object? GetService(Type type) => _services.GetValueOrDefault(type).OrNull();

    protected virtual bool TryGetGameService<T>([NotNullWhen(true)] out T? service) where T : class =>
        (service = GetService<T>()) != null;

    protected virtual bool TryGetGameService(Type type, [NotNullWhen(true)] out object? service) =>
        (service = GetService(type)) != null;

    protected virtual void OnServiceRegistered(Type type, object service) { }
    protected virtual void OnServiceUnregistered(Type type, object service) { }

    /// <summary>
    /// Goes through GetService, so a destroyed component that is still in the table counts as not
    /// registered.
    /// </summary>
    protected bool IsGameServiceRegistered(Type type) => GetService(type) != null;

    /// <summary>
    /// Compares references in the table itself and does not ask whether the object still lives, so
    /// a component is recognised even during its own destruction. A service that has been replaced
    /// gets false.
    /// </summary>
    protected bool IsGameServiceRegisteredWith(Type type, object service) =>
        _services.TryGetValue(type, out var registered) && ReferenceEquals(registered, service);

    protected void RegisterGameService(Type type, object service)
    {
        // The old service leaves while its key still points to it. If the same object is
        // registered again under its type, it leaves and enters once more, so it is not listed
        // twice for that key but moves to the end of the calling order.
        if (_services.TryGetValue(type, out var replaced))
            LeaveHandlerLists(replaced);
        _services[type] = service;
        EnterHandlerLists(service);
        // The service is in the table before the promise resolves, so a callback can already look
        // it up. The promise is taken out before the dispatch; whoever waits after a later
        // unregistering gets a new one.
        if (_promises.Remove(type, out var promise))
            promise.Dispatch(service);
        OnServiceRegistered(type, service);
    }

    protected object? UnregisterGameService(Type type)
    {
        // Reads the table and not GetService, so a destroyed component that is still listed is
        // taken out and returned too.
        var service = _services.GetValueOrDefault(type);
        if (service == null)
            Debug.LogWarning($"{LogHeader}Trying to unregister a service ({Bold(type)}) which has not been registered");
        else
            TakeOut(type, service);
        return service;
    }

    protected bool UnregisterGameService(Type type, object service)
    {
        // Keeps a replaced service from throwing out its successor: after X and then Y were
        // registered under one type, a late call with X leaves Y in place, logs a warning and
        // returns false.
        if (IsGameServiceRegisteredWith(type, service))
            return TakeOut(type, service);
        Debug.LogWarning($"{LogHeader}in UnregisterGameService() - Trying to unregister a service of type '{Bold(type)}' which is not registered.");
        return false;
    }

    protected Promise<T> WhenGameService<T>() where T : class
    {
        if (TryGetGameService<T>(out var service))
        {
            var kept = new Promise<T>();
            kept.Resolve(service);
            return kept;
        }
        // Everybody who waits for the same T shares one promise. Key and caster are built from the
        // same T, so the pattern fails only when there is no entry yet.
        if (_promises.GetValueOrDefault(typeof(T)) is not PromiseCaster<T> caster)
            _promises[typeof(T)] = caster = new PromiseCaster<T>();
        return caster.TargetPromise;
    }

    protected void AddOnGameServiceCallback<T>(Action<T> callback) where T : class
    {
        // With the service there, the callback runs inside this call and its exception reaches the
        // caller. Otherwise it joins the shared promise.
        if (TryGetGameService<T>(out var service))
            callback(service);
        else
            WhenGameService<T>().Then(callback);
    }

    protected void RemoveOnGameServiceCallback<T>(Action<T> callback) where T : class
    {
        // Acts only on a wait that is still open: once the service has registered, the caster is
        // gone from _promises and nothing is left to remove.
        if (_promises.GetValueOrDefault(typeof(T)) is PromiseCaster<T> caster)
            caster.TargetPromise.Remove(callback);
    }

    private bool TakeOut(Type type, object service)
    {
        // HasOneKey needs the key still present, so the lists come first. OnServiceUnregistered
        // comes after the removal, when the type is already free.
        LeaveHandlerLists(service);
        var removed = _services.Remove(type);
        OnServiceUnregistered(type, service);
        return removed;
    }

    private void EnterHandlerLists(object service)
    {
        if (service is IApplicationPauseHandler pause)
            _onPauseHandlers.Add(pause);
        if (service is IUpdateHandler update)
            _onUpdateHandlers.Add(update);
        // The key was written before this runs, so a count of 1 means the first key. Registered
        // under A and then B, a service counts 1 and is entered, then counts 2 and is passed over.
        if (service is IOnEndOfFrameHandler endOfFrame && HasOneKey(service))
            RegisterEndOfFrameHandler(endOfFrame);
        if (service is IApplicationQuitHandler quit)
            _onQuitHandlers.Add(quit);
    }

    private void LeaveHandlerLists(object service)
    {
        if (service is IApplicationPauseHandler pause)
            _onPauseHandlers.Remove(pause);
        if (service is IUpdateHandler update)
            _onUpdateHandlers.Remove(update);
        // The key is still in the table here, so a count of 1 means the last one. For a service
        // under A and B, taking out A counts 2 and keeps the handler; taking out B then counts 1
        // and lets it go.
        if (service is IOnEndOfFrameHandler endOfFrame && HasOneKey(service))
            UnregisterEndOfFrameHandler(endOfFrame);
        if (service is IApplicationQuitHandler quit)
            _onQuitHandlers.Remove(quit);
    }

    /// <summary>An end-of-frame handler comes with its first key and goes with its last.</summary>
    private bool HasOneKey(object service) => _services.Values.Count(registered => ReferenceEquals(registered, service)) == 1;

    private static string Bold(Type type) => $"<b>{type.Name}</b>";
    private static void WarnNoService(Type type) => WarnQuitting($"Service getter method returns null ({Bold(type)})");
}
