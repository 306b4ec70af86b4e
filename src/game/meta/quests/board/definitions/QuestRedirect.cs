/*
 * Maps event types to places in the game and takes the player there. Event-based definitions get
 * their place from Of, and AQuestDefinition asks IsOpen whether the quest is viable and CanGo
 * whether it may lead there, then calls Go. Most places are built by To, which closes the quests
 * window, changes the screen and may pick a campaign; the shop only sends an event.
 */
using Questboard.Events;
using TalentSystem;
using Tavu.View.BaseEvents;
using UI.Menu;

namespace Questboard;

/// <summary>Where a quest leads the player.</summary>
/// <param name="isOpen">Whether the quest makes sense yet; always, unless said.</param>
/// <param name="canGo">Whether the place can be entered now; always, unless said.</param>
public sealed class QuestRedirect(Action go, Func<bool>? isOpen = null, Func<bool>? canGo = null)
{
    /// <summary>Opens above the quests.</summary>
    public static readonly QuestRedirect Shop = new(() => VevIvaz.Tell(new ShowShopEvent(null)),
        canGo: () => AGame.TryGetService(out ViewExtensions? view) && view.HasShop);
    public static readonly QuestRedirect Army = To(ScreenIDs.EQUIP_SCREEN);
    /// <summary>
    /// Locked talents stop only the way there, since the check is canGo; a quest about them stays
    /// viable.
    /// </summary>
    public static readonly QuestRedirect Talents = To(ScreenIDs.TALENT_SCREEN, canGo: () => AGame.TryGetService(out TalentManager? talents) && talents.SystemUnlocked);
    public static readonly QuestRedirect Tasks = To(ScreenIDs.EVENTS_SCREEN, isOpen: () => AGame.TryGetService(out GameEventsManager? events) && events.SystemUnlocked);
    /// <summary>The chests lie beside them.</summary>
    public static readonly QuestRedirect Isles = To(ScreenIDs.PLAY_SCREEN);
    public static readonly QuestRedirect NormalCampaign = To(ScreenIDs.PLAY_SCREEN, WorldModeDiffType.Normal);
    /// <summary>
    /// Given as isOpen, the lock holds back the quest itself and, through CanGo, the way there too.
    /// </summary>
    public static readonly QuestRedirect HardCampaign = To(ScreenIDs.PLAY_SCREEN, WorldModeDiffType.Hard,
        () => AGame.TryGetService(out WorldManager? worlds) && worlds.ModeUnlocked(WorldModeDiffType.Hard));

    /// <summary>
    /// Has to stand below the places, since static fields are set in the order they are written and
    /// a place further down would still be null here. Looked up by exact type; an event that is
    /// missing gives no redirect, and its quest then counts as viable.
    /// </summary>
    private static readonly Dictionary<Type, QuestRedirect> _places = new()
    {
        [typeof(EventQuestboardTalentBought)] = Talents,
        [typeof(EventQuestboardEventPlayed)] = Tasks,
        [typeof(EventQuestboardWorldUnlocked)] = Isles,
        [typeof(EventQuestboardMatchPlayed)] = Isles,
        [typeof(EventQuestboardNormalMatchWin)] = NormalCampaign,
        [typeof(EventQuestboardHardMatchWin)] = HardCampaign,
        [typeof(EventQuestboardIAPPurchaseCompleted)] = Shop,
        [typeof(EventQuestboardTimedChestOpened)] = Isles,
        [typeof(EventQuestboardUnitRarityUp)] = Army,
        [typeof(EventQuestboardUnitUpgrade)] = Army,
        [typeof(EventQuestboardUnitStarUp)] = Army,
    };

    /// <summary>Null for what happens in any match.</summary>
    public static QuestRedirect? Of<TEvent>() => _places.GetValueOrDefault(typeof(TEvent));

    public bool IsOpen() => isOpen?.Invoke() ?? true;
    public bool CanGo() => IsOpen() && (canGo?.Invoke() ?? true);
    public void Go() => go();

    private static QuestRedirect To(string screenID, WorldModeDiffType? campaign = null, Func<bool>? isOpen = null, Func<bool>? canGo = null) => new(() =>
    {
        CloseQuests();
        // A change to where the player is would load it anew.
        if (VevIvaz.ScreenManager.CurrentScreenID != screenID)
            VevIvaz.ScreenManager.ChangeScreen(screenID, []);
        // Without a campaign, as for Isles, the present one is kept. A given one is applied even
        // when the screen was already showing.
        if (campaign is { } wanted && AGame.TryGetService(out WorldManager? worlds))
            worlds.CurrentModeDiff = wanted;
    }, isOpen, canGo);

    private static void CloseQuests()
    {
        if (AGame.TryGetService(out QuestboardManager? board) && board.QuestsWindow is { } window && VevIvaz.WindowManager.GetOpenedWindow(window) is { } opened)
            VevIvaz.WindowManager.CloseWindow(opened);
    }
}
