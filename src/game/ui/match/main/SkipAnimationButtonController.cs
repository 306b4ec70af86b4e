/*
 * Raises a SkipAnimationEvent through MapEvents at each click of the button that it requires, from
 * its creation until it is destroyed.
 */
using Engine.Ui;

namespace UI.LevelUI;

/// <summary>Beside a button that hurries what is being shown.</summary>
public sealed class SkipAnimationButtonController : Component
{
    private Button? _button;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _button = Require<Button>();
        _button.Clicked.Add(HandleClick);
    }

    protected override void WhenDestroyed()
    {
        // Without a button, as when creation never ran, there is nothing to unhook.
        _button.OrNull()?.Clicked.Remove(HandleClick);
        base.WhenDestroyed();
    }

    private static void HandleClick() => MapEvents.Raise(new SkipAnimationEvent());
}
