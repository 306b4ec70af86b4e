namespace Tavu.DataStructures;

/// <summary>Base of what a callback is told besides its sender.</summary>
public class EventArgs
{
    public static readonly EventArgs Empty = new();
}

public delegate void BaseEventHandler(object sender);
public delegate void EventHandler(object sender, EventArgs arguments);
