/*
 * Opens the authored window on a click and passes its opening and closing on to the two authored
 * events, listening to the button from creation until destruction.
 */
using Engine.Ui;

namespace Tavu.View.Window.Util;

/// <summary>Opens a window above all others.</summary>
[Requires(typeof(Button))]
public sealed class OpenWindowButton : Component
{
    [Authored] public WindowDefinition? WindowDefinition;
    /// <summary>Hands the <see cref="context"/> to the window.</summary>
    [Authored] public bool overrideContext;
    /// <summary>
    /// Not authored, so code has to set it before the click; it counts only while overrideContext
    /// is true, otherwise the window gets null.
    /// </summary>
    public object? context;
    [Authored] public BoundEvent<WindowDetail> OpenCallbackEvents { get; private set; } = new();
    [Authored] public BoundEvent<WindowReturnData> CloseCallbackEvents { get; private set; } = new();

    public void OnClick()
    {
        if (!WindowDefinition.Exists())
        {
            Debug.LogError($"[{GetType().Name}] WindowDefinition is null", this);
            return;
        }
        AGame.Service<WindowManager>().OpenWindowOnRoot(WindowDefinition, overrideContext ? context : null, CloseCallbackEvents.Invoke, OpenCallbackEvents.Invoke);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Require<Button>().Clicked.Add(OnClick);
    }

    protected override void WhenDestroyed()
    {
        // The button may already be gone at this point, hence the null check where creation uses
        // Require.
        Get<Button>()?.Clicked.Remove(OnClick);
        base.WhenDestroyed();
    }
}
