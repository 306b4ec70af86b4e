using Tavu.Utils.Pools;
using UI.LevelUI;

namespace Map.Rules;

/// <summary>Stands on the root of the match's scene: gives the match its pools and its interface, and leads the back key.</summary>
public class GameController : AGameController
{
    private readonly SceneObjectPools _pools = new();

    public LevelUIController LevelUIController { get; private set; } = null!;

    public override void InitializeGame(IMapData mapData)
    {
        base.InitializeGame(mapData);
        LevelUIController.Initialize(GameStateController);
        LevelUIController.SetTopUITargetPlayer(playerNumber: 1, mapData.MainCurrency, mapData.MapCurrencies[1]);
    }

    /// <summary>The key takes a selection back before it opens the settings.</summary>
    public override bool OnBackKeyPressed()
    {
        if (!GameStateController.OnBackKeyPressed() && LevelUIController.Exists())
            LevelUIController.ShowSettings();
        return true;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        AGame.RegisterService(_pools);
    }

    protected override void WhenDestroyed()
    {
        if (AGame.HasInstance)
        {
            AGame.UnregisterService(_pools);
            _pools.DestroyAllPools();
        }
        base.WhenDestroyed();
    }

    /// <summary>The match of a bug report is stepped through by a tester, if it came with what was done in its turn.</summary>
    protected override IIntelligenceController CreateIntelligenceController(IGameWorld world) =>
        MapData is SinglePlayerMapData { MapDS.SaveID: var name } match && BugReportUtils.IsCustomMap(name)
            && BugReportUtils.TryLoadEventsForMap($"{name}.{MatchStores.MapExtension}", out var events, match.DataAssetDictionary) && events is { Count: > 0 }
            ? new ReplayActionsIntelligence(world.Players, GameStateController, events)
            : base.CreateIntelligenceController(world);

    protected override void FindComponents()
    {
        base.FindComponents();
        LevelUIController = TryGetComponentOnRoot(out LevelUIController? controller)
            ? controller
            : throw new InvalidOperationException("LevelUIController not found on root game object");
    }
}

/// <summary>In the scripted first match the back key does nothing.</summary>
public sealed class TutorialGameController : GameController
{
    public override bool OnBackKeyPressed() => false;
}
