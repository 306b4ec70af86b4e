namespace Tavu.View.Window;

/// <summary>From when on a window covers everything below it.</summary>
public enum WindowOccludingView
{
    Never,
    SinceOpening,
    SinceOpened,
}

/// <summary>What a window does while another one covers it.</summary>
public enum WindowOccludedAction
{
    None,
    Hide,
    Deactivate,
}
