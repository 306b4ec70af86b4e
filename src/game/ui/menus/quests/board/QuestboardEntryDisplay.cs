/*
 * Shows one quest in a reusable row and carries out what the player chooses there. DisplayQuest
 * links the row to a quest and fills what stays the same; UpdateProgress then draws the count and
 * the buttons, and runs again whenever the quest signals a change. The buttons are hooked up once,
 * at creation, and look up the linked quest when tapped. Claiming and cancelling first check that
 * the board still holds the quest, since an advert or a question may have come between.
 */
using Engine.Ui;
using Questboard.Events;
using Shop;
using Tavu.Adverts;
using Tavu.View;
using Tavu.View.Window.Util;
using UI.Menu;
using UI.Shared;

namespace Questboard.QuestboardWindow;

/// <summary>A quest or an achievement: how far it is, what it pays, and what the player can do about it.</summary>
public sealed class QuestboardEntryDisplay : Component
{
    [Authored] private Panel Ground = null!;
    [Authored] private Image Icon = null!;
    [Authored] private Text Title = null!;
    [Authored] private Text Desc = null!;
    [Authored] private DeltaProgressBarController ProgressBar = null!;
    [Authored] private Image ProgressFill = null!;
    [Authored] private Text ProgressText = null!;
    [Authored] private RewardAmounts RewardDisplay = null!;
    [Authored] private SceneObject? NewRibbon;
    /// <summary>Of an achievement.</summary>
    [Authored] private Text? Level;
    [Authored] private Button ClaimButton = null!;
    [Authored] private VideoButton MultiplicationClaimButton = null!;
    [Authored] private Text Multiplier = null!;
    [Authored] private Button RedirectButton = null!;
    [Authored] private VideoButton WatchAdButton = null!;
    /// <summary>None where nothing can be given up.</summary>
    [Authored] private Button? CancelButton;
    [Authored] private ConfirmationWindowSetup? CancelConfirmation;
    [Authored] private WindowDefinition? CancelConfirmationWindow;
    // The same row, and its button, for each thing that it says.
    [Authored] private PanelLook OpenLook = null!;
    [Authored] private PanelLook WaitingLook = null!;
    [Authored] private PanelLook TakeLook = null!;
    [Authored] private PanelLook TakeFirstLook = null!;
    /// <summary>Of the bar and the count.</summary>
    [Authored] private Color ProgressColor;
    [Authored] private Color DoneColor;

    /// <summary>
    /// Set by the list through DisplayQuest and kept, because later updates from the quest's signal
    /// must choose the same look for the claim button.
    /// </summary>
    private bool _isFirst;
    /// <summary>While the bard sings, the row may get another quest.</summary>
    private Quest? _questOfSong;

    public Quest? LinkedQuest { get; private set; }
    /// <summary>It has neither been paid nor given up, and its time has not ended.</summary>
    public bool IsQuestHeld => LinkedQuest is { } quest && IsHeld(quest);

    public void DisplayQuest(Quest quest, bool isFirst, bool isNew)
    {
        // Must come before UpdateProgress, which reads LinkedQuest and would otherwise draw the
        // quest that the row had before.
        LinkQuest(quest);
        _isFirst = isFirst;
        var definition = quest.Definition;
        Icon.Sprite = definition.Icon;
        Title.Value = definition.TitleTerm;
        Desc.Value = Localization.Fill(definition.DescTerm, new Dictionary<string, string> { ["PARAM1"] = quest.RequiredCount.InLanguage() });
        NewRibbon.OrNull()?.SetActive(isNew);
        UpdateProgress();
    }

    public void UpdateProgress()
    {
        // Without a quest or a board the row keeps what it last showed.
        if (LinkedQuest is not { } quest || !AGame.TryGetService(out QuestboardManager? board))
            return;
        ShowCount(quest);
        ShowButtons(quest, board);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        ClaimButton.Clicked.Add(() => Claim(LinkedQuest, 1));
        // The ID follows the place of the row when it was created, not the quest: sibling index 2
        // gives "QuestReward2" for every quest shown there.
        MultiplicationClaimButton.LocationID = $"QuestReward{Transform.SiblingIndex}";
        MultiplicationClaimButton.Button.Clicked.Add(() => _questOfSong = LinkedQuest);
        // The multiplier is asked for when the video has ended, not when the button was tapped.
        MultiplicationClaimButton.SignalVideoWatched.AddListener(() => Claim(_questOfSong, AGame.Service<QuestboardManager>().GetAdClaimMultiplicator()));
        WatchAdButton.LocationID = $"QuestSong{Transform.SiblingIndex}";
        RedirectButton.Clicked.Add(() => LinkedQuest!.Definition.Redirect());
        CancelButton?.Clicked.Add(AskToCancel);
    }

    protected override void WhenDestroyed()
    {
        // Takes the listener off the quest, which may live longer than the row and would go on
        // calling it.
        LinkQuest(null);
        base.WhenDestroyed();
    }

    private void LinkQuest(Quest? quest)
    {
        // The old quest is let go first. Otherwise it would still redraw a row that now belongs to
        // another, and linking the same quest twice would add the listener twice.
        LinkedQuest?.SignalStateChanged.RemoveListener(UpdateProgress);
        LinkedQuest = quest;
        quest?.SignalStateChanged.AddListener(UpdateProgress);
    }

    private void ShowCount(Quest quest)
    {
        var isDone = quest.IsClaimable;
        // The cast keeps the fraction: 3 of 4 gives 0.75.
        ProgressBar.StaticProgress = (float)quest.CurrentCount / quest.RequiredCount;
        ProgressFill.Color = isDone ? DoneColor : ProgressColor;
        ProgressText.Value = $"{quest.CurrentCount.InLanguage()}/{quest.RequiredCount.InLanguage()}";
        ProgressText.Color = isDone ? DoneColor : Color.White;
        if (Level.Exists() && quest is IncrementalQuest achievement)
            Level.Value = $"{achievement.State.CurrentLevel}";
        RewardDisplay.Show(quest.GetCompletionReward());
        (isDone ? WaitingLook : OpenLook).ApplyTo(Ground);
    }

    private void ShowButtons(Quest quest, QuestboardManager board)
    {
        // A finished quest offers the claim buttons, an unfinished one the ways to get on with it
        // or to give it up. The two sets never show together.
        var isDone = quest.IsClaimable;
        // Who takes a reward twice does not want what the next quest has there.
        if (!isDone && ClaimButton.SceneObject.ActiveSelf)
        {
            RedirectButton.Deafen();
            WatchAdButton.Button.Deafen();
        }
        (_isFirst ? TakeFirstLook : TakeLook).ApplyTo(ClaimButton.Require<Panel>());
        // Changed only after the check above, which needs the state from the last drawing: a claim
        // button still active under an unfinished quest means that a claimable one was here a
        // moment ago.
        ClaimButton.SceneObject.SetActive(isDone);
        // False without an advert service, too, which hides both video buttons.
        var sings = AGame.TryGetService(out IAds? ads) && !ads.IsRewardedVideoTurnedOff;
        MultiplicationClaimButton.SceneObject.SetActive(isDone && sings && board.RewardMultiplicationAvailable());
        Multiplier.Value = $"<sprite name=\"IconBard\"> × {board.GetAdClaimMultiplicator()}";
        // In a match it would end the player's turn without a word.
        RedirectButton.SceneObject.SetActive(!isDone && quest.Definition.CanRedirect() && !AGame.TryGetService<AGameController>(out _));
        WatchAdButton.SceneObject.SetActive(!isDone && sings && quest.Definition.HasWatchAdButton());
        CancelButton.OrNull()?.SceneObject.SetActive(!isDone);
    }

    /// <summary>
    /// Serves the plain claim with a multiplier of 1 and the one after a video. The quest is passed
    /// in because the latter may no longer be the one in the row. Null, unfinished or dropped
    /// quests are ignored.
    /// </summary>
    private void Claim(Quest? quest, int multiplier)
    {
        // Its time may have ended while the bard sang.
        if (quest is not { IsClaimable: true } || !IsHeld(quest))
            return;
        quest.Claim(multiplier, out var currencies);
        AGame.Service<ViewExtensions>().PerformCurrencyFlyIn(currencies, RewardDisplay.Transform);
    }

    private void AskToCancel()
    {
        // Kept in a local, since the row may be linked to another quest before the player answers.
        var quest = LinkedQuest!;
        VevIvaz.WindowManager.OpenWindowOnRoot(CancelConfirmationWindow, CancelConfirmation, answer =>
        {
            // By now another quest may count with the same definition.
            if (answer.TryCastResult<bool>(out var isSure) && isSure && IsHeld(quest))
                quest.Cancel(QuestCancelSourceType.User);
        });
    }

    /// <summary>
    /// Asks for this very quest among the active ones, and ATasksTab uses the answer to find the
    /// rows that must shrink away. Without a board no quest counts as held.
    /// </summary>
    private static bool IsHeld(Quest quest) =>
        AGame.TryGetService(out QuestboardManager? board) && (board.ActiveQuests.Contains(quest) || board.ActiveAchievements.Contains(quest));
}
