namespace Larkmere.Tests.Views.Windows;

/// <summary>Writes down its hooks, and does in each of them what a test has asked for.</summary>
public sealed class TestWindow : BaseWindowController
{
    public static List<string> Told { get; } = [];

    private static readonly Dictionary<(string Window, string Hook), Action<TestWindow>> _actions = [];

    public string ID { get; private set; } = "";

    /// <summary>Does something in a hook, the next time that it is called.</summary>
    public static void When(string window, string hook, Action<TestWindow> action) => _actions[(window, hook)] = action;

    public static void Reset()
    {
        Told.Clear();
        _actions.Clear();
    }

    public override void PrepareToOpenWindow(object? context) => Tell("prepare", context);
    public override void OnWindowFocusChange(bool hasFocus) => Tell(hasFocus ? "focus" : "no focus");
    public override void OnWindowOccludedChange(bool isOccluded) => Tell(isOccluded ? "covered" : "uncovered");
    public override void OnWindowStateChange() => Tell("state", State);
    public override void OnWindowOpening() => Tell("opening");
    public override void OnWindowOpened() => Tell("open");
    public override void OnWindowReady() => Tell("ready");
    public override void OnWindowClosing() => Tell("closing");
    public override void OnWindowClosed(bool onPreload) => Tell("gone", onPreload ? "ahead" : null);
    public override void OnWindowWillBeDestroyed() => Tell("will be destroyed");
    public override void HideWindow() => Tell("hide");
    public override void ShowWindow() => Tell("show");

    private void Tell(string hook, object? detail = null)
    {
        // Only the record knows what kind of window this is, and it does not before it has loaded.
        ID = GetOpenedWindowDetail()?.WindowDefinition?.ID ?? ID;
        Told.Add($"{ID}: {hook} {detail}".TrimEnd());
        if (_actions.Remove((ID, hook), out var action))
            action(this);
    }
}
