using Tavu.View.Behaviour;
using Tavu.View.Window.Events;

namespace Tavu.View.Window.Behaviour;

/// <summary>A part of a window that can close it.</summary>
public abstract class AWindowBehaviour : AViewBehaviour
{
    public void CloseWindow(bool immediately) => CloseWindow(immediately, null);
    public void CloseWindow(bool immediately, object? result) => SendGameEvent(CloseWindowEvent.EventName, new CloseWindowEvent(immediately, result));
}
