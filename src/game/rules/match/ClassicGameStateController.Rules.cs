using UI.LevelUI;

namespace Map.Rules;

using Tavu.Core.Events;

/// <summary>
/// Everything that players do and that happens in a match, each with the rule that decides it. A new subject is a class of its own
/// in a folder of its own; it gets a property here and its events in the list.
/// </summary>
public sealed partial class ClassicGameStateController
{
    private readonly EventSubscriptions _subscriptions = new();

    public ClassicGameStateController()
    {
        Gate = new(this);
        Defeats = new(this);
        Incomes = new(this);
        Fog = new(this);
        Movement = new(this);
        Taps = new(this);
        CityGrowth = new(this);
        CityCapture = new(this);
        UnitCreation = new(this);
        Embarking = new(this);
        Researches = new(this);
        TechnologyUse = new(this);
        Discoveries = new(this);
        Attacks = new(this);
        Deaths = new(this);
        Revivals = new(this);
        Upkeep = new(this);
        OnNextTurnStarted += CityGrowth.OfferGiftsLeftOpen;
    }

    /// <summary>Judges every action of a player. Those in the list have passed it.</summary>
    public ActionGate Gate { get; }
    public DefeatRules Defeats { get; }
    public IncomeRules Incomes { get; }
    public FogRules Fog { get; }
    public MovementRules Movement { get; }
    public TapRules Taps { get; }
    public CityGrowthRules CityGrowth { get; }
    public CityCaptureRules CityCapture { get; }
    public UnitCreationRules UnitCreation { get; }
    public EmbarkingRules Embarking { get; }
    public ResearchRules Researches { get; }
    public TechnologyUseRules TechnologyUse { get; }
    public DiscoveryRules Discoveries { get; }
    public AttackRules Attacks { get; }
    public DeathRules Deaths { get; }
    public RevivalRules Revivals { get; }
    public UpkeepRules Upkeep { get; }

    public override bool IsThereAWinnerTeam { get; set; }

    public override bool CanCaptureCity(ABaseUnit unit) => CityCapture.CanCaptureCity(unit);
    public override bool CanDiscoverMapObject(ABaseUnit unit) => Discoveries.CanDiscoverMapObject(unit);
    public override int GetTotalIncomePerTurn(int playerNumber) => Incomes.GetTotalIncomePerTurn(playerNumber);

    /// <summary>True when the player has neither cities nor units left, and so is out of the match.</summary>
    public bool CheckPlayerDefeat(IPlayer player, IPlayer? byPlayer) => Defeats.CheckPlayerDefeat(player, byPlayer);

    /// <summary>By chance, and other than the first time if it has been made in this match.</summary>
    public bool CanShowIngameAdPopupOffer(string placementID) => Incomes.CanShowIngameAdPopupOffer(placementID);

    /// <summary>Where nobody keeps the score, nothing happens.</summary>
    /// <param name="location">Where on the map the points appear.</param>
    /// <param name="number">How many times the player has done it.</param>
    /// <param name="animate">The points fly to the display.</param>
    public void AddScore(IPlayer? player, Func<ScoreManager, ScoreAction> action, IMapEntityContainerLocation? location, int number, bool animate = true)
    {
        if (player != null && ScoreManager.Exists())
            World.MapEventAggregator.Trigger(new AddPlayerScoreEvent(player.PlayerNumber, action(ScoreManager), location, number, animate));
    }

    /// <summary>The player watches what has been queued. Afterwards nothing is selected. Computer players look for themselves.</summary>
    public void WaitForActions()
    {
        if (CanPlayerWait)
            GameState = new WaitingForActionToEndState(this);
    }

    /// <summary>Afterwards the unit is selected again, if it can still act.</summary>
    public void WaitForActions(int unitEntityID)
    {
        if (CanPlayerWait)
            GameState = new WaitingForActionToEndState(this, unitEntityID);
    }

    /// <summary>What happens between two turns or after the end gives nobody the helm.</summary>
    private bool CanPlayerWait => GameState is not (AITurnState or WaitingForActionToEndState or TurnChangingState or GameOverState);

    /// <summary>Asks the player. Where there is no interface, or nothing to be asked any more, the answer is null and comes at once.</summary>
    public void OpenWindow(WindowDefinition? window, object context, Action<object?> onAnswer)
    {
        if (!window.Exists() || MatchWindows.Open(window, context, closed => onAnswer(closed.Result)) == null)
            onAnswer(null);
    }

    protected override bool CheckEndGame()
    {
        UpdateLastTurn();
        return Defeats.IsMatchOver();
    }

    public override void OnGameOver()
    {
        Defeats.RecordResult();
        base.OnGameOver();
    }

    private void RegisterEvents()
    {
        MapEventAggregator!.ActionGate = Gate.Admit;
        On<UI.LevelUI.UIEvent>(HandleUIEvent);
        On<SetObserverEvent>(HandleSetObserverEvent);
        On<CellClickedEvent>(Taps.HandleCellClickedEvent);
        On<TappedBesideMapEvent>(Taps.HandleTappedBesideMapEvent);

        On<PlayerDefeatedEvent>(Defeats.HandlePlayerDefeatedEvent);
        On<AfterReviveUnitHealEvent>(Defeats.HandleAfterReviveHealEvent);
        On<ForceWinGameEvent>(Defeats.HandleForceWinGame);

        On<AddCurrencyToPlayerEvent>(Incomes.HandleAddCurrencyToPlayerEvent);
        On<AddPlayerScoreEvent>(Incomes.HandleAddScoreToPlayer);

        On<UnitCompoundMovePAEvent>(Movement.HandleUnitCompoundMovePAEvent);
        On<UnitMoveEvent>(Movement.HandleUnitMoveEvent);
        On<UnitRotateEvent>(Movement.HandleUnitRotateEvent);
        On<UnitLeftCellEvent>(Movement.HandleUnitLeftCellEvent);
        On<UnitStoppedOnCellEvent>(Movement.HandleUnitStoppedOnCellEvent);

        On<UnitAttackPAEvent>(Attacks.HandleUnitAttackEvent);
        On<UnitAttackedEvent>(Attacks.HandleUnitAttackedEvent);
        On<UnitAttackEndedEvent>(Attacks.HandleUnitAttackEndedEvent);
        On<UnitAttackRetaliateEvent>(Attacks.HandleUnitAttackRetaliateEvent);
        On<UnitBoostEvent>(Attacks.HandleUnitBoostEvent);

        On<UnitAddKillEvent>(Deaths.HandleUnitAddKillEvent);
        On<UnitDeathEvent>(Deaths.HandleUnitDeathEvent);
        On<UnitDiedEvent>(Deaths.HandleUnitDiedEvent);

        On<UnitHealByPlayerPAEvent>(Upkeep.HandleUnitHealEvent);
        On<UnitEnteredDefensiveStanceEvent>(Upkeep.HandleUnitDefensiveStanceEnteredEvent);
        On<UnitDisbandedEvent>(Upkeep.HandleUnitDisbandedEvent);
        On<UnitLevelUpPAEvent>(Upkeep.HandleUnitLevelUpEvent);

        On<RevealCellsInRadiusEvent>(Fog.HandleRevealCoordinatesInRadiusEvent);
        On<RevealCellsInCellRadiusEvent>(Fog.HandleRevealCellsInRadiusEvent);
        On<RevealCoordinatesEvent>(Fog.HandleRevealCoordinatesEvent);
        On<RevealCellsEvent>(Fog.HandleRevealCellsEvent);
        On<DoSpiralRevealEvent>(Fog.HandleSpiralRevealEvent);

        On<AddPopulationToCityEvent>(CityGrowth.HandleAddPopulationEvent);
        On<CityConnectedToOtherCitiesEvent>(CityGrowth.HandleCityConnectedToOtherCitiesEvent);
        On<CapitalCityConnectedToCityEvent>(CityGrowth.HandleCapitalCityConnectedToCityEvent);
        On<CityLevelledUpEvent>(CityGrowth.HandleCityLevelledUpEvent);
        On<CityUpdateBorderEvent>(CityGrowth.HandleCityUpdateBorderEvent);
        On<CitySiegeStartedEvent>(CityGrowth.HandleCitySiegeStartedEvent);
        On<CitySiegeEndedEvent>(CityGrowth.HandleCitySiegeEndedEvent);
        On<CaptureCityByUnitPAEvent>(CityCapture.HandleCaptureCityByUnitEvent);
        On<CityCapturedEvent>(CityCapture.HandleCityCapturedEvent);

        On<CreateFreeUnitPAEvent>(UnitCreation.HandleCreateUnitEvent);
        On<UnitEmbarkEvent>(Embarking.HandleEmbarkUnitEvent);
        On<UnlockResearchPAEvent>(Researches.HandleUnlockResearchEvent);
        On<UnlockFreeResearchPAEvent>(Researches.HandleUnlockFreeResearchEvent);
        On<UseTechnologyOnCellPAEvent>(TechnologyUse.HandleUseTechnologyEvent);
        On<SteppedOnInteractableMOEvent>(Discoveries.HandleSteppedOnInteractableMOEvent);
        On<ExitedInteractableMOEvent>(Discoveries.HandleExitedInteractableMOEvent);
        On<InteractableMODiscoveredPAEvent>(Discoveries.HandleInteractableMODiscoveredEvent);
    }

    private void On<T>(EventHandler<T> handler) where T : IEvent => _subscriptions.Add(MapEventAggregator!, handler);
}
