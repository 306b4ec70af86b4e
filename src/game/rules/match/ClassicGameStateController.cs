using Engine.Animation;
using Engine.Audio;
using Engine.Hosting;
using Map.Presentation;
using Questboard;
using Shop;
using Tavu.TurnBasedGame.Map.Controls;
using Tavu.TurnBasedGame.Map.GameActions;
using Tavu.TurnBasedGame.Research;
using Tutorials;
using UI.LevelUI;
using Tavu.View.Window.Util;

namespace Map.Rules;

/// <summary>
/// Leads through a match by the game's rules. This side starts the match and says what is selected, another one leads through the
/// turns; the side of the rules lists everything that can happen in a match, and the class that decides it.
/// </summary>
public sealed partial class ClassicGameStateController : AGameStateController
{
    private const float NearScale = 8;
    private const float FocusTime = 0.5f, ZoomOutTime = 2;

    private IReadOnlyList<ABaseCell>? _enabledCellsSelection;

    [Authored] private GameWorld _world = null!;
    /// <summary>How often the windows below come.</summary>
    [Authored] public IngamePopupAdOffersConfigTable? IngameAdOfferTable;
    /// <summary>Tells what was found in a place.</summary>
    [Authored] public WindowDefinition? InfoWindow;
    /// <summary>Offers more turns when the last one is over.</summary>
    [Authored] public WindowDefinition? AddBonusTurnsWindow;
    /// <summary>Offers to bring back a unit that has fallen.</summary>
    [Authored] public WindowDefinition? ReviveAdOfferWindow;
    /// <summary>Asks the <see cref="OfferingQuestion"/>.</summary>
    [Authored] public WindowDefinition? ConfirmWindow;
    /// <summary>Before a friend falls for the unit that takes him.</summary>
    [Authored] public ConfirmationWindowSetup? OfferingQuestion;

    public override IGameWorld World => _world;
    public GameWorld GameWorld => _world;

    /// <summary>None before the match has started, or where a match has no score.</summary>
    public ScoreManager? ScoreManager { get; private set; }

    /// <summary>Until then a change of player saves nothing.</summary>
    public bool GameStarted { get; private set; }

    public override void SelectCell(ABaseCell cell) => GameState = new HexCellSelectedState(this, cell);
    public override void SelectUnit(ABaseUnit unit) => GameState = new HexUnitSelectedState(this, unit);

    /// <summary>Only these cells can be tapped, as in a tutorial.</summary>
    public void SetCellSelectionRestriction(IReadOnlyList<ABaseCell>? allowedCells) => _enabledCellsSelection = allowedCells ?? [];
    public void RemoveCellSelectionRestriction() => _enabledCellsSelection = null;
    public bool IsSelectionRestricted => _enabledCellsSelection != null;
    public bool CanTap(ABaseCell cell) => _enabledCellsSelection?.Contains(cell) ?? true;

    /// <summary>Goes on to the next unit on a cell that holds several. False after the last one.</summary>
    public bool SelectNextUnit(ABaseCell cell)
    {
        if (cell.Units is not { } units)
            return false;
        var next = 1 + units.FindIndex(unit => unit is HexLandUnit { IsSelected: true });
        if (next >= units.Count)
            return false;
        World.MapEventAggregator.Trigger(new SelectUnitEvent(units[next], FromClick: true));
        return true;
    }

    /// <summary>The key first takes a selection back.</summary>
    public override bool OnBackKeyPressed()
    {
        if (GameState is not (UnitSelectedState or CellSelectedState))
            return false;
        World.MapEventAggregator.Trigger(new DeselectAllEvent());
        return true;
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        RegisterEvents();
    }

    protected override void WhenDestroyed()
    {
        _subscriptions.End();
        if (MapEventAggregator is { } events)
        {
            events.ActionGate = null;
            if (AGame.TryGetService(out SoundManager? sounds))
                sounds.UnregisterEventSoundReactions();
        }
        base.WhenDestroyed();
    }

    protected override void StartGame()
    {
        StartingGame = true;
        SoundSystem.PlayList("GameView");
        LetOthersListen();
        Guard.Call(LevelManager.RepeatTurn, World.TurnNumber);
        ScoreManager = AGame.TryGetService(out ScoreManager? scores) ? scores : null;
        var player = GetNextActiveLocalPlayer(World);
        if (player != null)
        {
            ShowRealm(player);
            if (World.Observer >= 0 && World.Observer != player.PlayerNumber)
                ShowMap(player);
            if (World.TurnNumber == 1)
                PayStartingBonus(player);
        }
        if (AGame.TryGetService(out CameraController? camera))
        {
            camera.RotationEnabled = SaveData.ApplicationData.RotationEnabled;
            // A match that is played on.
            if (World.CurrentPlayer is { IsLocalPlayer: true } present)
                camera.LookAtPosition = FindRealm(present) ?? camera.LookAtPosition;
        }
        LastPlayTimeEpochProcessed = GetEpochSeconds();
        UpdateLastTurn();
        StartingGame = false;
        GameStarted = true;
    }

    /// <summary>Sounds, statistics and the season.</summary>
    private void LetOthersListen()
    {
        if (AGame.TryGetService(out SoundManager? sounds))
            sounds.RegisterEventSoundReactions();
        if (AGame.TryGetService(out AggregativeLevelStatsManager? statistics))
            statistics.Initialize(_world.Players);
        if (AGame.TryGetService(out BattlePassManager? season))
            season.RegisterBattlePassEvents();
    }

    /// <summary>The place of a city of the player, or else of a unit.</summary>
    private static Vector3? FindRealm(IPlayer player) =>
        player.OwnedEntities?.OfType<HexCity>().FirstOrDefault()?.GetPosition() ?? player.OwnedEntities?.OfType<ABaseUnit>().FirstOrDefault()?.GetPosition();

    /// <summary>The camera begins close to the player's realm and draws back. The first turn does not wait for it. The first match has a beginning of its own.</summary>
    private void ShowRealm(IPlayer player)
    {
        if (AGame.IsServiceRegistered<HexInitialTutMatchController>() || FindRealm(player) is not { } place || !AGame.TryGetService(out CameraController? camera))
            return;
        var scale = camera.CameraScale;
        (camera.LookAtPosition, camera.CameraScale) = (place, NearScale);
        World.MapSequencer.AddSingleImmediate(MoveCameraSAction.GoTo(place, FocusTime).AddScaleAction(scale, ZoomOutTime, Ease.InOutQuad));
    }

    /// <summary>While others begin, the map lies under clouds: it opens with the player's own first turn.</summary>
    private void ShowMap(IPlayer player)
    {
        if (World.TurnNumber == 1 && World.CurrentPlayer != player && _world.WorldGraphics.CellShadowOnEntireMap)
            _world.WorldGraphics.CoverMap();
        else
            World.SetObserver(player.PlayerNumber);
    }

    /// <summary>A talent makes the treasury larger, then the world of the campaign adds something.</summary>
    private void PayStartingBonus(IPlayer player)
    {
        if (AGame.TryGetService(out PlayerAttributesManager? attributes) && attributes.LocalStartingCoins.TotalValue > 0
            && player.Wallet.GetCurrencyPocket<int>(_world.MapData.MainCurrency) is { } coins)
        {
            player.Wallet.AddCurrency(coins.Definition, MathHelper.AddPercent(coins.Value, attributes.LocalStartingCoins.TotalValue) - coins.Value, DirtyFlag.Manual);
        }
        if (_world.MapData is SinglePlayerMapData && AGame.TryGetService(out LevelManager? levels)
            && levels.CurrentLevelContext is WorldLevelContext { World.StartingCoinsBonus: { } bonus })
            player.Wallet.AddCurrency(bonus, DirtyFlag.Manual);
    }

    private void HandleUIEvent(UIEvent uiEvent)
    {
        if (uiEvent.ID == UIEvent.ResearchTreeBtnClicked)
            World.MapEventAggregator.Trigger(new ShowResearchTreeUIEvent((ATechPlayer)World.CurrentPlayer!, null));
        else if (uiEvent.ID == UIEvent.DeselectMapObjectBtnClicked)
            DeselectAll();
    }

    private void HandleSetObserverEvent(SetObserverEvent observer) => World.SetObserver(observer.ObserverPlayerNumber);
}
