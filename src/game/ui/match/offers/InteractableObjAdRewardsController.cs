/*
 * Fills the bonus window for a place on the map and decides what taking the bonus means. Preparing
 * it chooses between a lucky wheel and one random reward from the preset's pool; the base class
 * runs the clock, the buttons and the statistics, and reaches back through the overridden members.
 * Without a wheel, the chosen reward is the answer with which the window closes. With one,
 * TakeBonus only starts the spin, and the window stays open until a close event arrives in
 * HandleGameEvent.
 */
using Engine.Animation;
using Engine.Ui;
using Shop;
using Tavu.I2Utils.UniversalTranslation;
using Tavu.StateControls.StateChange;
using Tavu.StateControls.Toggle;
using Tavu.View.Window.Events;

namespace UI.LevelUI;

/// <summary>More from a place that was found: on top of the find, instead of it, or whatever a lucky wheel brings.</summary>
public sealed class InteractableObjAdRewardsController : IngameAdBonusWindowController
{
    /// <summary>
    /// Bounds of the random scale that the amount gets at each step of its count.
    /// </summary>
    private const float LeastJump = 1.45f, GreatestJump = 1.55f;

    /// <summary>One of "CurrRew", "IngameRew", "ReplacingRew" and "LuckyWheel".</summary>
    [Authored] private AMultiStateBehaviour _rewDisplayStatePreset = null!;
    [Authored] private SingleLuckyWheelController _singleLuckyWheelController = null!;
    /// <summary>On for a wheel.</summary>
    [Authored] private AToggleableBehaviour _wheelFrame = null!;
    [Authored] private SingleLuckyWheelPoolRewards _luckyWheelRewardsPool = null!;
    /// <summary>Currencies from the wheel start there.</summary>
    [Authored] private Transform _currencyFlyInTransformPosition = null!;
    [Authored] private LocalizedText _title = null!;
    [Authored] private Image _placeImage = null!;
    /// <summary>What the bard says.</summary>
    [Authored] private LocalizedText _confirmQuestionText = null!;
    [Authored] private Text _currRewText = null!;
    [Authored] private Image _ingameRewImage = null!;
    [Authored] private I2UniversalTranslationBehaviour _ingameRewText = null!;
    [Authored] private Image _baseRewImage = null!;
    [Authored] private I2UniversalTranslationBehaviour _baseRewText = null!;
    [Authored] private Image _replacingRewImage = null!;
    [Authored] private I2UniversalTranslationBehaviour _replacingRewText = null!;
    /// <summary>Seconds for which an amount counts up.</summary>
    [Authored] private float _tweenDuration = 0.8f;
    [Authored] private Ease valueEase = Ease.OutCubic;

    /// <summary>
    /// Set before anything else in a valid opening, because PlacementID and the reward pool are
    /// read from it.
    /// </summary>
    private IngameInteractibleObjAdContext? _context;
    /// <summary>
    /// Null with a wheel, so nothing chosen here can be answered then.
    /// </summary>
    private ABaseIngameReward? _selectedReward;
    private bool _useLuckyWheel;
    /// <summary>
    /// Where the count ends. It stays 0 unless a currency is shown as an addition, and then
    /// ShowWindow starts no count.
    /// </summary>
    private int _value;
    private float _currentDisplayValue;
    private Tween? _counting;

    protected override string PlacementID => _context!.Preset.PlacementID;
    protected override object? AnswerWhenTaken => _selectedReward;
    protected override object? AnswerWhenExpired => null;
    /// <summary>
    /// With a wheel, a purchase with gems adds no price to the turn's ledger; TakeBonus records the
    /// place there instead.
    /// </summary>
    protected override bool OutlivesTurn => _useLuckyWheel;

    public override void PrepareToOpenWindow(object? context)
    {
        if (context is not IngameInteractibleObjAdContext place)
        {
            Debug.LogErrorFormat("[{0}] Invalid window context", this);
            CloseWindowImmediately();
            return;
        }
        // Place and location are known before the base prepares, since it asks the video button
        // whether a video is ready.
        _context = place;
        VideoButton.LocationID = place.Preset.PlacementID;
        base.PrepareToOpenWindow(context);
        _title.Term = place.Preset.TitleTerm;
        _placeImage.Sprite = place.Preset.Icon;
        _confirmQuestionText.Term = place.Preset.BonusAdPrompt;
        // Stays null without a running match, or if the current player is no ABasePlayer. The
        // wheel needs a finder, so a plain reward is offered then, even if preset and config allow
        // a wheel.
        var finder = AGame.TryGetService(out AGameController? match) ? match.GameStateController.World.CurrentPlayer as ABasePlayer : null;
        _useLuckyWheel = finder != null && place.Preset.CanUseLuckyWheel && OfferConfigTable.Config is { UseLuckyWheel: true };
        _wheelFrame.State = _useLuckyWheel;
        _currentDisplayValue = _value = 0;
        _selectedReward = _useLuckyWheel ? null : GetRandomRewardFromPool();
        if (_useLuckyWheel)
            PrepareWheel(finder!);
        else
            ShowBonus();
    }

    public override void ShowWindow()
    {
        base.ShowWindow();
        // An amount of 20 counts up from 0 at the first showing; once it stands at 20, showing the
        // window again starts nothing.
        if (_currentDisplayValue < _value)
            CountUp();
    }

    public override void HideWindow()
    {
        base.HideWindow();
        // Brings a running count to its end instead of leaving a half-counted, enlarged number.
        _counting?.Complete();
    }

    public override void OnWindowClosed(bool onPreload)
    {
        base.OnWindowClosed(onPreload);
        _singleLuckyWheelController.End();
    }

    /// <summary>A wheel only begins to turn, and closes the window when it has paid.</summary>
    protected override void TakeBonus()
    {
        if (!_useLuckyWheel)
        {
            base.TakeBonus();
            return;
        }
        // The clock must not run out during the spin, or it would report a rejection and close the
        // window. The base leads here after a watched video as well as after a purchase.
        StopExpirationTimeout();
        TurnLedger.Current.Take(_context!.PlaceID);
        _singleLuckyWheelController.TrySpinWheel();
    }

    /// <summary>Who sends the bard away does not want the wheel.</summary>
    protected override void HandleVideoCanceled()
    {
        // Closes without an answer, where the base would let the clock go on.
        if (_useLuckyWheel)
            CloseWindow();
        else
            base.HandleVideoCanceled();
    }

    protected override void HandleGameEvent(string eventID, out bool stopPropagation, object? param)
    {
        // Only the close event is kept from going further; for others the base sets the flag anew.
        stopPropagation = eventID == CloseWindowEvent.EventName;
        if (!stopPropagation)
        {
            base.HandleGameEvent(eventID, out stopPropagation, param);
            return;
        }
        // A close event without winnings from the wheel still closes the window, but nothing
        // flies.
        if (param is CloseWindowEvent { Result: WheelRewardHolderContext won })
            won.Fly(_currencyFlyInTransformPosition);
        CloseWindow();
    }

    private ABaseIngameReward? GetRandomRewardFromPool() => RandomHelper.RandomItem(_context!.Preset.BonusRewardPool);

    private void PrepareWheel(ABasePlayer finder)
    {
        _rewDisplayStatePreset.ApplyState("LuckyWheel");
        _singleLuckyWheelController.Initialize(new SingleLuckyWheelContext(finder, _luckyWheelRewardsPool, PlacementID));
    }

    private void ShowBonus()
    {
        // Asked first, so a currency that replaces the find is shown beside it and does not count
        // up.
        if (_context!.Preset.IsBonusReplacingBaseRew)
        {
            _rewDisplayStatePreset.ApplyState("ReplacingRew");
            Show(_context.BaseReward, _baseRewImage, _baseRewText);
            Show(_selectedReward, _replacingRewImage, _replacingRewText);
        }
        else if (_selectedReward is CurrencyIngameReward { BaseReward: { } amount })
        {
            _rewDisplayStatePreset.ApplyState("CurrRew");
            // Only sets the goal and shows "00"; the count itself begins in ShowWindow.
            _value = amount.Value;
            ShowAmount(0);
        }
        else
        {
            _rewDisplayStatePreset.ApplyState("IngameRew");
            Show(_selectedReward, _ingameRewImage, _ingameRewText);
        }
    }

    private static void Show(ABaseIngameReward? reward, Image image, I2UniversalTranslationBehaviour name)
    {
        // Without a reward, picture and name are emptied, so nothing from an earlier opening
        // stays.
        image.Sprite = reward?.Icon;
        name.SetTranslation(reward?.TitleTranslation ?? default);
    }

    /// <summary>The number trembles on its way.</summary>
    private void CountUp() =>
        _counting = Tweens.To(() => _currentDisplayValue, value =>
        {
            // Also stores the value, from which the tween reads its start and ShowWindow sees
            // whether the count is done.
            ShowAmount(value);
            _currRewText.Transform.LocalScale = new Vector3(GlobalRandom.Range(LeastJump, GreatestJump));
        }, _value, _tweenDuration).Eased(valueEase).RealTime().On(this).OnComplete(() => _currRewText.Transform.LocalScale = Vector3.One);

    private void ShowAmount(float value)
    {
        _currentDisplayValue = value;
        // Rounds to whole numbers with at least two digits: 3.7 becomes "04", 125 stays "125".
        _currRewText.Value = value.ToString("00");
    }
}
