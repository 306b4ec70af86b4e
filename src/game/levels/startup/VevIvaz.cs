using Tavu.View.Screen;
using Tavu.View.Window;

namespace Levels;

using Tavu.Core.Events;

/// <summary>The root of the game. It keeps at hand the services that game code reaches most often.</summary>
public sealed class VevIvaz : AGame
{
    /// <summary>The bus that lives as long as the game.</summary>
    public static EventAggregator EventAggregator { get; private set; } = null!;

    public static ScreenManager ScreenManager { get; private set; } = null!;
    public static WindowManager WindowManager { get; private set; } = null!;

    public static new VevIvaz? Instance => (VevIvaz?)AGame.Instance;

    /// <summary>How much faster than authored the units walk.</summary>
    public float AnimationSpeedFactor { get; set; } = 1;

    protected override bool KeepAcrossScenes => true;

    protected override void Initialize()
    {
        base.Initialize();
        SessionsCounterHandler.IncrementSessionsCounter();
        EventAggregator = new EventAggregator();
        RegisterService(EventAggregator);
    }

    protected override void OnServiceRegistered(Type type, object service)
    {
        base.OnServiceRegistered(type, service);
        if (service is ScreenManager screens)
            ScreenManager = screens;
        else if (service is WindowManager windows)
            WindowManager = windows;
    }

    [ResetStatics]
    private static void ResetStatics()
    {
        EventAggregator = null!;
        ScreenManager = null!;
        WindowManager = null!;
    }
}
