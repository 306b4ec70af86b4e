namespace Tavu.TurnBasedGame.Map.GameActions;

/// <summary>A piece of presentation that can go without being seen.</summary>
public interface IMakeInstantAction
{
    /// <summary>It takes effect at once.</summary>
    bool IsInstant { get; set; }

    /// <summary>It opens no window that it would wait for.</summary>
    bool SkipBlockingWindows { get; set; }
}
