using Engine.Rendering;
using Engine.Ui;
using Tavu.View.Notifications;

namespace UI.Menu;

using Tavu.Core.Events;

/// <summary>Shows toasts outside matches, above all windows: whoever has news tells it on the game's event bus. The first one greets the player.</summary>
public sealed class MenuNotificationManager : InGameNotificationManager
{
    [Authored, Term] private string GreetingTitle = "";
    [Authored, Term] private string GreetingText = "";
    [Authored] private Sprite? GreetingIcon;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        RegisterListeners(VevIvaz.EventAggregator);
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        VevIvaz.ScreenManager.OnScreenChangedSignal.AddOnce(_ => Greet());
    }

    protected override void WhenDestroyed()
    {
        UnRegisterListeners(VevIvaz.EventAggregator);
        base.WhenDestroyed();
    }

    private void Greet() => VevIvaz.EventAggregator.Trigger(new CustomLocalizedNotificationEvent(GreetingTitle, GreetingText, GreetingIcon, Color.White));
}
