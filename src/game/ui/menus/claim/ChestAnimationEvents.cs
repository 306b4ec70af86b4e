namespace UI.Menu;

/// <summary>Stands on the chest and passes on what its clips tell.</summary>
public sealed class ChestAnimationEvents : Component
{
    public Signal OnChestOpened { get; } = new();

    /// <summary>Whether something moves that a tap must wait for.</summary>
    public Signal<bool> OnChestAnimRunning { get; } = new();

    public void ChestOpened() => OnChestOpened.Dispatch();
    public void BlockingAnimStart() => OnChestAnimRunning.Dispatch(true);
    public void BlockingAnimEnd() => OnChestAnimRunning.Dispatch(false);
}
