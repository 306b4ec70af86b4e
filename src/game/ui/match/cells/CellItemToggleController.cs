/*
 * Passes a tap on the item's button on as OnClicked, with itself as sender and empty arguments.
 * The tap does not change State; that is left to whoever sets it.
 */
using Engine.Ui;
using Tavu.CustomUI.DynamicObjectList;
using Tavu.StateControls.Toggle;

namespace UI.LevelUI;

/// <summary>A thing on the chosen cell. A tap tells more about it.</summary>
public sealed class CellItemToggleController : Component, IToggleable, IClickableComponent
{
    [Authored] private AToggleableBehaviour? _toggleController;
    [Authored] public Button Button = null!;
    [Authored] public Image Icon = null!;

    public event EventHandler? OnClicked;

    /// <summary>
    /// Without a toggle behaviour it reads false, and setting it does nothing.
    /// </summary>
    public bool State
    {
        get => _toggleController.OrNull()?.State ?? false;
        set => _toggleController.OrNull()?.SetState(value);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Button.Clicked.Add(HandleClick);
    }

    protected override void WhenDestroyed()
    {
        Button.Clicked.Remove(HandleClick);
        base.WhenDestroyed();
    }

    private void HandleClick() => OnClicked?.Invoke(this, EventArgs.Empty);
}
