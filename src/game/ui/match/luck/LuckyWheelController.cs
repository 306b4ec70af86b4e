/*
 * Runs two turns of one wheel in a single window. Initialize draws the coin prizes and shows the
 * start button; the base class picks the winner, pays amounts, turns the wheel and calls OnWon.
 * After the first turn OnWon swaps in the second set of prizes and its two buttons; after the
 * second it applies the prize to the match and closes the window. _isInAdWheelMode tells the turns
 * apart, and the active buttons tell GoOn what the back key means.
 */
using Engine.Animation;
using Engine.Ui;

namespace Shop;

/// <summary>
/// The wheel before a match: the first turn is free and brings gold. After it the wheel has other prizes, most of them for the match, and turns once
/// more for a song or a ticket.
/// </summary>
public sealed class LuckyWheelController : ALuckyWheelController
{
    private const int FreeFields = 6;
    private const string SwitchToAdWheelTrigger = "SwitchToAdWheel";

    [Authored] private Animator _animator = null!;
    [Authored] private Button _startSpinButton = null!;
    [Authored] private VideoButtonWithCurrencySkip _startSpinButtonAd = null!;
    /// <summary>Leaves without the second turn.</summary>
    [Authored] private Button _exitAdWheelButton = null!;
    /// <summary>Both buttons of the second turn.</summary>
    [Authored] private SceneObject _adButtons = null!;
    [Authored] private CurrencyDisplay _firstGain = null!;
    [Authored] private Color[] _adSegmentColors = [];

    [Authored] private CurrencyAmountInt[] _metaCoinRewardsPool = [];
    [Authored] private ABaseIngameReward _freeRandomResearchIngameReward = null!;
    /// <summary>Each has its field, with other prizes between them.</summary>
    [Authored] private CurrencyIngameReward[] _adLevelCurrencyIngameRewardsPool = [];
    [Authored] private CurrencyAmountInt[] _adPremiumCurrRewardsPool = [];

    private bool _isInAdWheelMode;

    public void Initialize(LuckyWheelContext context)
    {
        _isInAdWheelMode = false;
        // Six separate draws from the pool, so the same amount can lie on several fields.
        Begin(context.Player, [.. Enumerable.Range(0, FreeFields).Select(_ => DrawAmount(_metaCoinRewardsPool))]);
        _startSpinButton.SceneObject.SetActive(true);
        _adButtons.SetActive(false);
    }

    /// <summary>What the back key does: the first turn costs nothing, so it leads through it.</summary>
    public void GoOn()
    {
        // With no button active the wheel is under way, since each successful start hides its own
        // buttons; the key then only hurries it.
        if (_adButtons.Active)
            ExitAdWheel();
        else if (_startSpinButton.SceneObject.Active)
            TrySpinWheel();
        else
            Hurry();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _startSpinButton.Clicked.Add(TrySpinWheel);
        _startSpinButtonAd.SignalVideoWatched.AddListener(TrySpinTheWheelAd);
        // A cancelled video closes the window as well, but without the rejection that ExitAdWheel
        // reports.
        _startSpinButtonAd.SignalVideoCanceled.AddListener(CloseWindow);
        _exitAdWheelButton.Clicked.Add(ExitAdWheel);
    }

    protected override void OnWon(SingleLuckyWheelPoolMember prize)
    {
        // Must come before the switch: SwitchToAdWheel sets the mode that Record reads, and the
        // free prize would be noted as "Ad|".
        Record(prize);
        if (!_isInAdWheelMode)
        {
            SwitchToAdWheel(prize);
            return;
        }
        // Does nothing for a premium amount, which has no IngameReward and was claimed before the
        // turn.
        ApplyInMatch(prize);
        CloseWindow();
    }

    private void TrySpinWheel()
    {
        if (AnimateWheel())
            _startSpinButton.SceneObject.SetActive(false);
    }

    private void TrySpinTheWheelAd()
    {
        if (AnimateWheel())
            _adButtons.SetActive(false);
    }

    private void SwitchToAdWheel(SingleLuckyWheelPoolMember won)
    {
        _isInAdWheelMode = true;
        _firstGain.SetAmount(won.CurrencyReward);
        var coins = Array.ConvertAll(_adLevelCurrencyIngameRewardsPool,
            reward => new SingleLuckyWheelPoolMember { RewardType = LuckyWheelRewardType.LevelCurrency, IngameReward = reward });
        // Takes three rewards from the coin pool: with fewer the index throws, and further ones
        // get no field. Coins on every second field keep research and premium amounts apart, also
        // where the last field meets the first.
        ShowPrizes([new() { RewardType = LuckyWheelRewardType.Research, IngameReward = _freeRandomResearchIngameReward },
            coins[0], DrawAmount(_adPremiumCurrRewardsPool), coins[1], DrawAmount(_adPremiumCurrRewardsPool), coins[2]], _adSegmentColors);
        _animator.SetTrigger(SwitchToAdWheelTrigger);
        _adButtons.SetActive(true);
        // It lies where the first turn was asked for.
        _exitAdWheelButton.Deafen();
    }

    private void ExitAdWheel()
    {
        VevIvaz.Tell(new MatchGameplayAdPlacementInteraction(MatchGameplayAdInteractionType.Rejection, _startSpinButtonAd.LocationID, GemSpend: 0));
        CloseWindow();
    }

    private void Record(SingleLuckyWheelPoolMember prize)
    {
        if (!AGame.TryGetService(out AggregativeLevelStatsManager? statistics))
            return;
        // An amount of 50 in a currency with the ID X is noted as "Free|XGained|50". Research and
        // level coins have no CurrencyReward and give "Ad|null".
        var gain = prize.CurrencyReward is { CurrencyDefinition: { } currency } amount ? $"{currency.UniqueID}Gained|{amount.Value}" : "null";
        if (_isInAdWheelMode)
            statistics.HandleBonusLuckyWheelResult("Ad|" + gain);
        else
            statistics.HandleBaseLuckyWheelResult("Free|" + gain);
    }

    /// <summary>
    /// The type matters: the base class claims an amount only if it is marked MetaCurrency.
    /// </summary>
    private static SingleLuckyWheelPoolMember DrawAmount(CurrencyAmountInt[] pool) =>
        new() { RewardType = LuckyWheelRewardType.MetaCurrency, CurrencyReward = RandomHelper.RandomItem(pool) };
}
