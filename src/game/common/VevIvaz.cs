using Engine.Hosting;
using Tavu.BugReport;
using Tavu.TurnBasedGame.Map.Controls;
using Tavu.Utils.Pools;
using Tavu.View.Screen;
using UI.LevelUI;

namespace Levels;

/// <summary>The root of the game. It keeps at hand the services that game code reaches most often.</summary>
public sealed class VevIvaz : AGame
{
    /// <summary>The bus that lives as long as the game.</summary>
    public static EventAggregator EventAggregator { get; private set; } = null!;

    public static ScreenManager ScreenManager { get; private set; } = null!;
    public static WindowManager WindowManager { get; private set; } = null!;

    /// <summary>Of the match that is open.</summary>
    public static MapServices Map { get; private set; }

    public static new VevIvaz? Instance => (VevIvaz?)AGame.Instance;

    /// <summary>How much faster than authored the units walk.</summary>
    public float AnimationSpeedFactor { get; set; } = 1;

    protected override bool KeepAcrossScenes => true;

    /// <summary>For news that nobody may hold up: a listener that fails is logged.</summary>
    public static void Tell<T>(T news) where T : IEvent => Guard.Tell(EventAggregator, bus => bus.Trigger(news));

    public static Vector3 ToScreenPosition(Vector3 worldPosition) =>
        Translate(nameof(ToScreenPosition), worldPosition, translator => translator.WorldToScreen(worldPosition));
    public static Vector3 ToViewportPosition(Vector3 worldPosition) =>
        Translate(nameof(ToViewportPosition), worldPosition, translator => translator.WorldToViewport(worldPosition));

    protected override void Initialize()
    {
        base.Initialize();
        SessionsCounterHandler.IncrementSessionsCounter();
        EventAggregator = new EventAggregator();
        RegisterService(EventAggregator);
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        RegisterService(GetOrAdd<TavuBugReportService>());
    }

    protected override void OnServiceRegistered(Type type, object service)
    {
        base.OnServiceRegistered(type, service);
        if (service is ScreenManager screens)
            ScreenManager = screens;
        else if (service is WindowManager windows)
            WindowManager = windows;
        else
            Map = Map.With(service, service);
    }

    protected override void OnServiceUnregistered(Type type, object service)
    {
        base.OnServiceUnregistered(type, service);
        Map = Map.With(service, null);
    }

    private static Vector3 Translate(string caller, Vector3 worldPosition, Func<LevelPositionTranslator, Vector3> translate)
    {
        if (TryGetService(out LevelPositionTranslator? translator))
            return translate(translator);
        Debug.LogError($"[VevIvaz] in {caller}(): Translator is missing");
        return worldPosition;
    }

    [ResetStatics]
    private static void ResetStatics()
    {
        EventAggregator = null!;
        ScreenManager = null!;
        WindowManager = null!;
        Map = default;
    }
}

/// <summary>What a match brings along. Each is null while there is none.</summary>
public readonly record struct MapServices(IMapEventAggregator? EventAggregator, IMapSequencer? Sequencer, IGameWorldState? GameWorld, SceneObjectPools? ObjectPools,
    CameraController? CameraController)
{
    /// <summary>Puts a value where services of that kind stand. Others change nothing.</summary>
    internal MapServices With(object kind, object? value) => kind switch
    {
        IMapEventAggregator => this with { EventAggregator = (IMapEventAggregator?)value },
        IMapSequencer => this with { Sequencer = (IMapSequencer?)value },
        IGameWorldState => this with { GameWorld = (IGameWorldState?)value },
        SceneObjectPools => this with { ObjectPools = (SceneObjectPools?)value },
        CameraController _ => this with { CameraController = (CameraController?)value },
        _ => this,
    };
}
