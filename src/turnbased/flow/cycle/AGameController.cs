using Tavu.TurnBasedGame.Map.Controls;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>
/// Stands on a root of the match's scene: gives the match its event bus and its sequencer, sets it up from its data, starts it
/// and clears it away with the scene.
/// </summary>
public abstract class AGameController : Component
{
    private readonly MapEventAggregator _mapEventAggregator = new();
    private readonly MapSequencer _mapSequencer = new();
    private IGameWorld? _world;

    public AGameStateController GameStateController { get; protected set; } = null!;
    public IMapData MapData { get; private set; } = null!;

    /// <summary>None before the match is set up.</summary>
    public IIntelligenceController? IntelligenceController { get; private set; }

    public abstract bool OnBackKeyPressed();

    public virtual void InitializeGame(IMapData mapData)
    {
        MapData = mapData;
        FindComponents();
        RegisterEvents();
        GlobalData.RegisterData((GameMode)mapData.GameMode!);
        _world = GameStateController.World;
        // What is loaded may already ask for the world.
        AGame.RegisterService<IGameWorldState>(_world);
        _world.LoadWorld([mapData, _mapEventAggregator, _mapSequencer]);
        IntelligenceController = CreateIntelligenceController(_world);
        AGame.RegisterService(this);
        LimitCamera();
    }

    public void StartGame() => GameStateController.StartRoutine(GameStateController.StartGameRoutine());

    /// <summary>The map stands still while something covers it.</summary>
    public void OnScreenFocusChange(bool hasFocus) => GameStateController.MapSequencer?.Pause(!hasFocus);

    /// <summary>Looks at the roots of this scene in their order.</summary>
    public bool TryGetComponentOnRoot<T>([NotNullWhen(true)] out T? component) where T : class
    {
        using var roots = TempList<SceneObject>.GetList();
        SceneObject.Scene.GetRoots(roots);
        component = roots.Select(root => root.Get<T>()).FirstOrDefault(found => found != null);
        return component != null;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        AGame.RegisterService<IMapEventAggregator>(_mapEventAggregator);
        AGame.RegisterService<IMapSequencer>(_mapSequencer);
    }

    protected override void WhenDestroyed()
    {
        UnregisterEvents();
        IntelligenceController?.Dispose();
        IntelligenceController = null;
        if (_world != null)
        {
            AGame.UnregisterService<IGameWorldState>(_world);
            GlobalData.UnregisterData((GameMode)MapData.GameMode!);
        }
        // At the end of the game the registry is gone before.
        if (AGame.HasInstance)
        {
            AGame.UnregisterService<IMapEventAggregator>(_mapEventAggregator);
            _mapEventAggregator.Dispose();
            AGame.UnregisterService<IMapSequencer>(_mapSequencer);
            _mapSequencer.Dispose();
            // A match that could not be loaded has not got so far.
            if (AGame.IsServiceRegisteredWith(this))
                AGame.UnregisterService(this);
        }
        base.WhenDestroyed();
    }

    protected virtual void FindComponents() =>
        GameStateController = TryGetComponentOnRoot(out AGameStateController? controller)
            ? controller
            : throw new InvalidOperationException("AGameStateController not found on root game object");

    protected virtual void RegisterEvents()
    {
        GameStateController.OnNextTurnStarted += HandleNextTurnStarted;
        GameStateController.OnPlayerChanged += HandlePlayerChanged;
        GameStateController.OnTurnEnded += HandleTurnEnded;
        GameStateController.OnGameEnded += HandleGameEnded;
    }

    protected virtual void UnregisterEvents()
    {
        if (GameStateController is null)
            return;
        GameStateController.OnNextTurnStarted -= HandleNextTurnStarted;
        GameStateController.OnPlayerChanged -= HandlePlayerChanged;
        GameStateController.OnTurnEnded -= HandleTurnEnded;
        GameStateController.OnGameEnded -= HandleGameEnded;
    }

    protected virtual IIntelligenceController CreateIntelligenceController(IGameWorld world) => new IntelligenceController(world.Players);

    protected virtual void HandleTurnEnded(int playerNumber)
    {
        IntelligenceController?.OnTurnEnded(GameStateController, playerNumber);
        // A turn may have been ended for a brain that is still at it.
        IntelligenceController?.StopIfPlaying();
    }

    protected virtual void HandlePlayerChanged(int playerNumber) => IntelligenceController?.OnPlayerChanged(playerNumber);
    protected virtual void HandleNextTurnStarted(int playerNumber) => IntelligenceController?.OnNextTurnStarted(GameStateController, playerNumber);

    private void HandleGameEnded() => IntelligenceController?.StopIfPlaying();

    private void LimitCamera()
    {
        if (!AGame.TryGetService(out CameraController? camera))
            return;
        var (size, hex) = (MapData.MapSize, MapData.MapSettings.HexSize);
        camera.SetUpLimits(new(0, size.Width * hex.OuterRadius * 1.5f - hex.OuterRadius), new(0, size.Height * hex.InnerRadius * 2));
    }
}
