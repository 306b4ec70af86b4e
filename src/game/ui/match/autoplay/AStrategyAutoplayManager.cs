using Analytics;
using Analytics.AnalyticsEvent;
using Tavu.Purchasing;
using Tavu.TurnBasedGame.AI;
using Tavu.View.BaseEvents;

namespace UI.LevelUI;

/// <summary>
/// Lets a computer player play the turns of the human, all or one, and knows which ones he may choose. A service while the match
/// is open; its views hear of each change. Where brains and prices come from is left to its heirs.
/// </summary>
public abstract class AStrategyAutoplayManager : Component
{
    public enum AutoplayModeType { TurnedOff, Continuous, OneTurn }

    private const string NoBrainId = "null";

    [Authored] private WindowDefinition? _AutoplayWindow;
    /// <summary>Whose brain is driven.</summary>
    [Authored] protected int TargetPlayerNumber = 1;

    private float _previousGameSpeed = 1;
    private readonly EventSubscriptions _subscriptions = new();
    private IStrategyAutoplaySupportBrain? _targetAutoplayBrain;
    /// <summary>The copy that is listened to.</summary>
    private PlayerBrain? _slave;

    public event Action<AStrategyAutoplayManager>? OnChangeEvent;

    /// <summary>Whether autoplay is offered at all.</summary>
    public abstract bool IsUnlockable { get; }
    public abstract bool IsUnlocked { get; }
    public abstract bool IsPremiumUnlocked { get; }
    public abstract AutoplayModeType AutoplayMode { get; set; }
    /// <summary>Kept with the match.</summary>
    public abstract PlayerBrain? SelectedBrain { get; set; }
    public abstract float BaseAutoplayGameSpeed { get; }
    public abstract float PremiumAutoplayGameSpeed { get; }
    public abstract bool IsAutoplayAvailableForAd { get; }
    public abstract bool IsAutoplayAvailableForPremium { get; }
    /// <summary>Below 0 once the game has become less generous.</summary>
    public abstract int RemainingFreeAutoplayCount { get; }
    public abstract int FreeAutoplayUseCount { get; set; }
    public abstract PlayerBrain? BasicPlayerBrain { get; }
    public abstract PlayerBrain[]? PremiumPlayerBrains { get; }

    /// <summary>Whether the computer plays a turn at this moment.</summary>
    public bool IsAutoplayActive { get; private set; }

    /// <summary>Whether the next turns are the computer's.</summary>
    public bool IsAutoplayRequested => _targetAutoplayBrain is { AutoplayEnabled: true };

    /// <summary>Whether the computer takes this turn as soon as all is shown.</summary>
    public bool IsOneTurnAwaited => _targetAutoplayBrain is { IsOneTurnAwaited: true };

    /// <summary>Whether it is the player's turn, by hand or not.</summary>
    public bool IsBrainPlaying => _targetAutoplayBrain is { IsPlaying: true };

    protected AGameStateController? GameStateController { get; private set; }

    public abstract ICurrencyAmount? GetPriceForPremiumAutoplay();

    public bool GetAutoplayState() => IsAutoplayRequested;

    /// <summary>False for somebody who is not on offer here. A computer that already plays cannot be replaced.</summary>
    public bool SelectBrain(PlayerBrain brain)
    {
        if (!IsUnlocked)
            return false;
        if (_targetAutoplayBrain?.SlavePlayerBrain.OrNull() is { IsPlaying: true })
            throw new InvalidOperationException("Cannot change brain while current one is being used");
        if (brain != BasicPlayerBrain && !(IsPremiumUnlocked && PremiumPlayerBrains?.Contains(brain) == true))
            return false;

        SelectedBrain = brain;
        // While the rivals play, the next turn is already given away: it belongs to whom the player sees there.
        if (IsAutoplayRequested)
            InstallSelectedBrain();
        RaiseChange();
        return true;
    }

    /// <summary>False when nobody is chosen, or somebody plays already.</summary>
    public bool TryPlayWithSelectedBrain()
    {
        if (!SelectedBrain.Exists() || _targetAutoplayBrain is not { AutoplayEnabled: false })
            return false;
        // Switched off and on again in the middle of a turn, the one who is still at it goes on.
        if (!IsAutoplayActive)
            InstallSelectedBrain();
        _targetAutoplayBrain.AutoplayEnabled = true;
        RaiseChange();
        return true;
    }

    public void SetAutoplayState(bool state)
    {
        if (_targetAutoplayBrain == null)
            return;
        _targetAutoplayBrain.AutoplayEnabled = state;
        RaiseChange();
    }

    public void SetAutoplayMode(AutoplayModeType mode)
    {
        AutoplayMode = mode;
        if (mode != AutoplayModeType.TurnedOff)
            TryPlayWithSelectedBrain();
        else if (_targetAutoplayBrain != null)
            _targetAutoplayBrain.IsOneTurnAwaited = false;
        if (mode == AutoplayModeType.OneTurn)
            VevIvaz.Tell(new AutoplaySingleTurnUse());
        else
            VevIvaz.Tell(new AutoplayModeChange(mode == AutoplayModeType.Continuous, SelectedBrain.OrNull()?.AnalyticsId ?? NoBrainId));
        // Who has begun a turn plays it to its end.
        if (mode != AutoplayModeType.Continuous)
            SetAutoplayState(false);
    }

    /// <param name="position">Where the window is to hang, on the screen.</param>
    public void ShowSelectionWindow(Vector3? position = null) => MatchWindows.Open(_AutoplayWindow, position);

    public bool TryUnlockBasicAIForFree()
    {
        if (RemainingFreeAutoplayCount < 1)
            return false;
        FreeAutoplayUseCount++;
        SetAutoplayUnlockedForMap(premiumOption: false);
        return true;
    }

    /// <summary>To be called when the bard has sung.</summary>
    public bool TryUnlockBasicAIForAd()
    {
        SetAutoplayUnlockedForMap(premiumOption: false);
        return true;
    }

    /// <summary>Without enough to pay the player is shown where he gets more.</summary>
    public bool TryPurchasePremiumAI(PlayerBrain brain)
    {
        if (GetPriceForPremiumAutoplay() is not { } price)
            return false;
        if (!AGame.TryGetService(out ICurrencyManager? currencies) || !currencies.HasEnoughCurrency(price))
        {
            if (!Trade.OfferMissing(price))
                VevIvaz.Tell(new ShowShopEvent(price.CurrencyDefinition));
            return false;
        }
        var isBought = Trade.TryBuy(price, () =>
        {
            SetAutoplayUnlockedForMap(premiumOption: true);
            // The match forgets it if the player leaves in this turn.
            if (price is CurrencyAmountInt amount)
                TurnLedger.Current.AddPrice(amount);
        });
        if (!isBought)
            return false;
        VevIvaz.Tell(new EventPurchaseCompleted(brain.AnalyticsId, PurchaseType.Autoplay, price as CurrencyAmountInt));
        return true;
    }

    public void SetAutoplayUnlockedForMap(bool premiumOption)
    {
        if (GetMapData() is not { } match)
            return;
        match.AutoplayPremiumPurchased |= premiumOption;
        match.AutoplayPurchased = true;
        RaiseChange();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        AGame.AddOnServiceCallback<AGameController>(Initialize);
    }

    protected override void WhenDestroyed()
    {
        if (AGame.HasInstance)
        {
            AGame.RemoveOnServiceCallback<AGameController>(Initialize);
            if (AGame.IsServiceRegisteredWith(this))
                AGame.UnregisterService(this);
        }
        _subscriptions.End();
        ListenToSlave(null);
        if (_targetAutoplayBrain != null)
            _targetAutoplayBrain.OnPlayingChangeEvent -= HandleTargetPlayingChange;
        _targetAutoplayBrain = null;
        base.WhenDestroyed();
    }

    /// <summary>Null in another kind of match.</summary>
    protected SinglePlayerMapData? GetMapData() => GameStateController?.World?.MapData as SinglePlayerMapData;

    private void Initialize(AGameController gameController)
    {
        GameStateController = gameController.GameStateController;
        UpdateTargetPlayer(gameController);
        _subscriptions.Add<GameStateChangedEvent>(GameStateController.MapEventAggregator, HandleGameStateChanged);
        AGame.RegisterService(this);
    }

    private void UpdateTargetPlayer(AGameController gameController)
    {
        if (_targetAutoplayBrain != null)
            _targetAutoplayBrain.OnPlayingChangeEvent -= HandleTargetPlayingChange;
        _targetAutoplayBrain = gameController.IntelligenceController is AIntelligenceController brains
            && brains.TryGetBrainForPlayer(TargetPlayerNumber, out var brain) ? brain as IStrategyAutoplaySupportBrain : null;
        if (_targetAutoplayBrain != null)
            _targetAutoplayBrain.OnPlayingChangeEvent += HandleTargetPlayingChange;
        RaiseChange();
    }

    /// <summary>The target takes a copy; the one before is gone then.</summary>
    private void InstallSelectedBrain()
    {
        ListenToSlave(null);
        _targetAutoplayBrain!.SlavePlayerBrain = SelectedBrain;
        ListenToSlave(_targetAutoplayBrain.SlavePlayerBrain);
    }

    private void ListenToSlave(PlayerBrain? slave)
    {
        if (_slave.Exists())
            _slave.OnPlayingChangeEvent -= SetActive;
        _slave = slave;
        if (slave != null)
            slave.OnPlayingChangeEvent += SetActive;
    }

    /// <summary>The match is shown at the speed of autoplay while the computer is at it.</summary>
    private void SetActive(bool isActive)
    {
        if (IsAutoplayActive == isActive)
            return;
        IsAutoplayActive = isActive;
        if (VevIvaz.Map.Sequencer is { } sequencer)
        {
            if (isActive)
                _previousGameSpeed = sequencer.TimeScale;
            sequencer.TimeScale = !isActive ? _previousGameSpeed : IsPremiumUnlocked ? PremiumAutoplayGameSpeed : BaseAutoplayGameSpeed;
        }
        RaiseChange();
    }

    private void HandleTargetPlayingChange(bool isPlaying) => RaiseChange();
    private void HandleGameStateChanged(GameStateChangedEvent change) => RaiseChange();
    private void RaiseChange() => OnChangeEvent?.Invoke(this);
}
