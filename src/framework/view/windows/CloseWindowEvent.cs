namespace Tavu.View.Window.Events;

/// <summary>Sent up the tree of views by a part of a window that wants the window closed.</summary>
public sealed class CloseWindowEvent(bool immediately, object? result = null)
{
    public const string EventName = "__WndClose__";

    public bool Immediately { get; } = immediately;
    public object? Result { get; } = result;
}
