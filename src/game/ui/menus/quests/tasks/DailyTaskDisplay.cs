using Analytics;
using Analytics.AnalyticsEvent;
using Engine.Animation;
using Engine.Ui;
using Offers.Pricing;
using Shop;
using Tavu.Timer.View;
using UI.Menu;
using UI.Shared;

namespace Questboard;

/// <summary>The card of a task: what it is, what it pays, and the button that starts its match.</summary>
public class DailyTaskDisplay : Component
{
    [Authored] private ScenePicture bigImage = null!;
    /// <summary>Tells more about the task.</summary>
    [Authored] private Button Details = null!;
    [Authored] private WindowDefinition DetailsWindow = null!;
    [Authored] private SimpleTimerView timerController = null!;
    [Authored] private Text titleLocalize = null!;
    [Authored] private Text Rivals = null!;
    [Authored] private Text Turns = null!;
    [Authored] protected Text Words = null!;
    [Authored] private RewardAmounts rewardDefinitionDisplay = null!;
    [Authored] private SceneObject isNewNotification = null!;
    [Authored] private UniversalPriceButton priceButton = null!;
    /// <summary>The sides of that button.</summary>
    [Authored] private List<Panel> PlayButtons = [];
    [Authored] private PanelLook PlayLook = null!;
    [Authored] private PanelLook PlayFirstLook = null!;
    [Authored] private SceneObject Completed = null!;
    /// <summary>Takes the place of the price while another match waits.</summary>
    [Authored] private Button savedGameAvailableButton = null!;
    [Authored] private WindowDefinition resumeProgressWindow = null!;

    /// <summary>Marked until the screen is shown again, though it counts as seen at once.</summary>
    private DailyTaskDefinition? _newTask;
    /// <summary>The one that the player pays for. The card may show the next one before the bard has ended.</summary>
    private DailyTaskDefinition? _chosenTask;

    private static LevelManager Matches => AGame.Service<LevelManager>();

    /// <summary>The task shown.</summary>
    public DailyTaskDefinition? TaskDefinition { get; private set; }

    /// <param name="timerID">Counts to its end.</param>
    /// <param name="isFirst">Of all that can be played it is the one to play next.</param>
    public virtual void SetTaskDefinition(DailyTaskDefinition task, string timerID, bool isFirst)
    {
        TaskDefinition = task;
        ShowPicture(task.BigImage);
        titleLocalize.Value = task.NameLocalized;
        timerController.TimerListener.SetTimerID(timerID);
        foreach (var button in PlayButtons)
            (isFirst ? PlayFirstLook : PlayLook).ApplyTo(button);
        var level = task.GetPreview();
        (Rivals.Value, Turns.Value) = ($"{level.AIPlayers.Count}", $"{level.MaxTurnsLimit}");
        Words.Value = Localization.TranslateWith("Task/Target", ("Score", task.TargetScore.InLanguage()));
        UpdateDisplay(task);
    }

    public void ShowPicture(SceneObject? land) => bigImage.Show(land);

    public void Forget() => _newTask = null;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        priceButton.Pressed.AddListener(() => _chosenTask = TaskDefinition);
        priceButton.PaymentSuccessful.AddListener(OnPaid);
        savedGameAvailableButton.Clicked.Add(() => MatchEntrance.AskAboutSavedMatch(resumeProgressWindow, () => UpdateDisplay(TaskDefinition!)));
        Details.Clicked.Add(() => VevIvaz.WindowManager.OpenWindowOnRoot(DetailsWindow, TaskDefinition));
    }

    private void UpdateDisplay(DailyTaskDefinition task)
    {
        var isReady = task.CurrentState == DailyTaskState.Ready;
        var waits = Matches.HasSavedMap;
        priceButton.SetPrice(task.CurrentStartPrice);
        priceButton.SceneObject.SetActive(isReady && !waits);
        savedGameAvailableButton.SceneObject.SetActive(isReady && waits);
        Completed.SetActive(task.CurrentState == DailyTaskState.Completed);
        rewardDefinitionDisplay.Show(task.TryGetDisplayRewardForWorld(AGame.Service<WorldManager>().GetHighestReachedWorld(WorldModeDiffType.Normal), out var reward) ? reward : null);
        if (!task.HaveSeen)
        {
            _newTask = task;
            Require<ClipPlayer>().Play();
        }
        isNewNotification.SetActive(task == _newTask);
        task.HaveSeen = true;
    }

    private void OnPaid(SuccessfulPaymentType payment)
    {
        var task = _chosenTask!;
        var price = payment == SuccessfulPaymentType.CurrencyPaid ? (task.CurrentStartPrice as CurrencyPrice)?.Price : null;
        Matches.NotePaidStart(price, task);
        if (price != null)
            VevIvaz.Tell(new EventPurchaseCompleted(task.SaveID, PurchaseType.DailyTaskStart, price));
        // On the game's root, since the card goes with its screen.
        AGame.Instance!.StartRoutine(MatchEntrance.Enter(() => Matches.StartDailyTask(task)));
    }
}
