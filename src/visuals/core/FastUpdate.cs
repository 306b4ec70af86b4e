using Engine.Hosting;

namespace Wendamar.Framework.Core;

/// <summary>
/// Runs the animated components of this library once per frame, after the frame hooks of all others, in three rounds.
/// What is added to a later round still runs in the same frame.
/// </summary>
public static class FastUpdate
{
    private static Action? _before, _main, _after;

    public static void AddOnBeforeUpdate(Action callback) => _before += callback;
    public static void AddOnUpdate(Action callback) => _main += callback;
    public static void AddOnAfterUpdate(Action callback) => _after += callback;

    public static void RemoveOnBeforeUpdate(Action callback) => _before -= callback;
    public static void RemoveOnUpdate(Action callback) => _main -= callback;
    public static void RemoveOnAfterUpdate(Action callback) => _after -= callback;

    [StartUp]
    private static void Start() => Clock.Ticked += Update;

    [ResetStatics]
    private static void ResetStatics() => _before = _main = _after = null;

    private static void Update()
    {
        Guard.Raise(_before);
        Guard.Raise(_main);
        Guard.Raise(_after);
    }
}
