/*
 * Pays what a place holds and may offer a bonus on top or in exchange. The base class runs Find
 * first, then adds the score, then runs OfferBonus. Find draws the reward into _reward and waits
 * until it is confirmed; OfferBonus waits likewise for the bonus window. Both waits end through
 * flags that the closing callbacks set. If the bonus replaces the reward, payment for the local
 * player is held back until OfferBonus.
 */
using Map.Rules;
using Tavu.View.Notifications;
using UI.LevelUI;

namespace Map.Presentation;

/// <summary>A place that holds a reward, and maybe a bonus that comes on top of it or instead.</summary>
public sealed class InteractableWRewardDiscoverAction : ADiscoverAction
{
    /// <summary>The toast must be gone before the bonus is offered.</summary>
    private const float NotificationTime = 1.4f;

    private readonly InteractableWRewardMO _place;
    private readonly InteractableWRewardMOPreset _preset;
    private readonly WindowDefinition? _rewardInfoWindow;
    private ABaseIngameReward? _reward;
    private bool _baseRewardConfirmed;
    private bool _adRewardConfirmed;
    private bool _isNotificationShown;

    /// <param name="rewardInfoWindow">Tells what was found; without one a toast does.</param>
    public InteractableWRewardDiscoverAction(ClassicGameStateController gameStateController, InteractableWRewardMO interactableWRewardMo,
        BaseHexUnit byUnit, WindowDefinition? rewardInfoWindow)
        : base(gameStateController, interactableWRewardMo, byUnit)
    {
        StringID = "RuinsDiscover";
        _place = interactableWRewardMo;
        _preset = interactableWRewardMo.InteractableWRewardPreset!;
        _rewardInfoWindow = rewardInfoWindow;
    }

    public bool SkipNotifications { get; set; }

    public void OnBaseRewardConfirmed() => _baseRewardConfirmed = true;
    public void OnAdRewardConfirmed() => _adRewardConfirmed = true;

    /// <summary>
    /// While this holds, a local player is paid in OfferBonus and not in Find: either the bonus or
    /// the reward, not both.
    /// </summary>
    private bool HasReplacingBonus => _preset is { HasBonusAdReward: true, IsBonusReplacingBaseRew: true };

    protected override IEnumerator Find(HexPlayer player)
    {
        // Drawn once and kept, so that what is announced, put up for exchange and paid is the same
        // reward.
        _reward = _preset.GetDiscoveryReward();
        if (!IsShown)
        {
            // A bonus that replaces it is still to come, and pays it if it is refused.
            if (!(HasReplacingBonus && player.IsLocalPlayer))
                Pay(_reward, player, Unit);
            yield break;
        }
        // What may still be exchanged for a bonus is told with that.
        if (_rewardInfoWindow.Exists() && CanOpenWindows && !HasReplacingBonus)
            ShowWindow(player);
        else
            ShowFirst(ShowWithoutWindow(HasReplacingBonus ? null : () => _isNotificationShown = Notify(_reward), () => CloseBaseReward(player)));
        // Released by CloseBaseReward, which runs when the window closes or as the last of the
        // actions shown without one.
        while (!_baseRewardConfirmed)
            yield return null;
    }

    protected override IEnumerator OfferBonus(HexPlayer player)
    {
        // Other players have had their reward in Find, even where a bonus could replace it.
        if (!player.IsLocalPlayer)
            yield break;
        if (_preset.HasBonusAdReward && !SkipBlockingWindows && !TurnLedger.Current.IsTaken(_place.EntityID) && GameStateController.CanShowIngameAdPopupOffer(_preset.PlacementID))
        {
            // A state that already waits, or the turn of a computer player, is left as it is.
            if (GameStateController.GameState is not (WaitingForActionToEndState or AITurnState))
                GameStateController.GameState = new WaitingForActionToEndState(GameStateController, Unit.EntityID);
            // After a toast the window comes 1.4 seconds later. If none was raised, or the action
            // is instant, it comes without delay.
            World.MapSequencer.PrependMapEvent(() => OpenBonusWindow(player), _isNotificationShown && !IsInstant ? NotificationTime : 0);
            while (!_adRewardConfirmed)
                yield return null;
        }
        else if (HasReplacingBonus)
        {
            // No offer can be made, so the reward held back in Find is due now.
            PayWithNotification(_reward, player);
        }
    }

    private void ShowWindow(HexPlayer player)
    {
        // Without arguments only the camera move is put on the track.
        ShowFirst();
        GameStateController.OpenWindow(_rewardInfoWindow, new GenericInfoWindowParams(_preset.Icon, _reward?.TitleTranslation ?? default), _ => CloseBaseReward(player));
    }

    private void CloseBaseReward(HexPlayer player)
    {
        // Confirmed even when nothing is paid yet, or Find would go on waiting.
        OnBaseRewardConfirmed();
        if (!HasReplacingBonus)
            Pay(_reward, player, _place);
    }

    private void OpenBonusWindow(HexPlayer player)
    {
        (World.MapData as SinglePlayerMapData)?.SetAdPopupOfferAsShowed(_preset.PlacementID);
        GameStateController.OpenWindow(_preset.BonusAdRewardWindow, new IngameInteractibleObjAdContext(_preset, _reward, _place.EntityID),
            bonus => CloseBonus(player, bonus as ABaseIngameReward));
    }

    private void CloseBonus(HexPlayer player, ABaseIngameReward? bonus)
    {
        OnAdRewardConfirmed();
        // A bonus that was taken is paid. If it was refused, a replacing bonus falls back to the
        // reward, while an additional one gives null and pays nothing, since the reward was paid
        // before.
        PayWithNotification(bonus ?? (HasReplacingBonus ? _reward : null), player);
    }

    private void PayWithNotification(ABaseIngameReward? reward, HexPlayer player)
    {
        Notify(reward);
        Pay(reward, player, Unit);
    }

    private bool Notify(ABaseIngameReward? reward)
    {
        // The result tells Find whether a toast was raised, and with it whether the bonus window
        // must wait.
        if (reward == null || SkipNotifications)
            return false;
        World.MapEventAggregator.Trigger(new CustomUniversalNotificationEvent(reward.TitleTranslation, _preset.Icon));
        return true;
    }

    /// <summary>Some rewards make the unit better that has found them.</summary>
    private void Pay(ABaseIngameReward? reward, HexPlayer player, IMapEntity source) => reward?.ApplyReward(player, source, Unit);
}
