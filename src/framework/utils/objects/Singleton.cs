/*
 * Holds the current component of type T in a static field, which WhenCreated fills for components
 * that come up by themselves and GetInstance fills by searching the scenes or making a new object.
 * Destruction without DestroyTemporarily sets _applicationIsQuitting, and GetInstance then answers
 * null until the host resets.
 */
namespace Tavu.Utils;

/// <summary>A component of which the game holds one, kept across scenes. The newest wins.</summary>
public class Singleton<T> : Component where T : Component
{
    private const string Mark = "(singleton)";
    private static T? _instance;
    private static bool _applicationIsQuitting;
    private bool _temporaryDestroy;

    /// <summary>
    /// Static fields exist once per T, so each T subscribes its own handler, on first use.
    /// </summary>
    static Singleton() => Engine.Hosting.Host.Resetting += () =>
    {
        _instance = null;
        _applicationIsQuitting = false;
    };

    /// <summary>Never makes one.</summary>
    public static T? Instance => _instance;

    /// <summary>Finds or makes the one; null with a warning once it was destroyed.</summary>
    public static T? GetInstance()
    {
        if (_applicationIsQuitting)
        {
            Debug.LogWarning($"[Singleton] Instance '{typeof(T).Name}' already destroyed on application quit. Won't create again - returning null.");
            return null;
        }
        if (_instance.Exists())
            return _instance;

        using var found = TempList<T>.GetList();
        SceneManager.FindAll(found);
        if (found.Count > 1)
            Debug.LogError("[Singleton] Something went really wrong - there should never be more than 1 singleton! Reopening the scene might fix it.");
        _instance = found.Count > 0 ? found[0] : new SceneObject($"{Mark} {typeof(T).Name}").Add<T>();
        // With several found, the first is returned but not renamed or kept across scenes here.
        if (found.Count <= 1)
            Keep(_instance);
        return _instance;
    }

    /// <summary>Does not count as the end of the game: another one may follow.</summary>
    public void DestroyTemporarily()
    {
        // Must be set before the destruction, because WhenDestroyed reads it to decide whether
        // GetInstance may go on making instances.
        _temporaryDestroy = true;
        Destroy(this);
    }

    protected virtual void Initialize() { }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (_instance.Exists() && _instance != this)
        {
            Debug.LogError($"[Singleton] An instance of \"{typeof(T).Name}\" was already created");
            Destroy(_instance);
        }
        Keep(this);
        _instance = this as T;
        // Runs after the field is set, so an override can already use Instance.
        Initialize();
    }

    protected override void WhenDestroyed()
    {
        _applicationIsQuitting |= !_temporaryDestroy;
        base.WhenDestroyed();
    }

    private static void Keep(Component component)
    {
        var owner = component.SceneObject;
        // Keep can meet an object that already bears the mark, such as one made by GetInstance;
        // the check stops a second prefix.
        if (!owner.Name.Contains(Mark))
            owner.Name = $"{Mark} {owner.Name}";
        SceneManager.KeepAcrossScenes(owner);
    }
}
