using Engine.Rendering;
using Tavu.View.Notifications;

namespace UI.Menu;

/// <summary>Tells the player, once he is on a screen, that saves are damaged or cannot be written.</summary>
public sealed class SaveNotices : Component
{
    [Authored] private Sprite Icon = null!;

    private bool _isHeard;

    protected override void WhenStarted()
    {
        base.WhenStarted();
        VevIvaz.ScreenManager.OnScreenChangedSignal.AddOnce(_ => _isHeard = true);
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (_isHeard && SaveTroubles.TryTake(out var trouble))
            VevIvaz.Tell(new CustomLocalizedNotificationEvent($"Saves/{trouble}", $"Saves/{trouble}/Text", Icon, Color.White));
    }
}
