namespace Levels;

/// <summary>The root of the game. It keeps at hand the services that game code reaches most often.</summary>
public sealed class VevIvaz : AGame
{
    /// <summary>The bus that lives as long as the game.</summary>
    public static EventAggregator EventAggregator { get; private set; } = null!;

    public static new VevIvaz? Instance => (VevIvaz?)AGame.Instance;

    protected override bool KeepAcrossScenes => true;

    protected override void Initialize()
    {
        base.Initialize();
        SessionsCounterHandler.IncrementSessionsCounter();
        EventAggregator = new EventAggregator();
        RegisterService(EventAggregator);
    }

    [ResetStatics]
    private static void ResetStatics() => EventAggregator = null!;
}
