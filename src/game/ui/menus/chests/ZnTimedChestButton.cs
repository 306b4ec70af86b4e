using Analytics.AnalyticsEvent;
using Currency;
using Engine.Ui;
using Shop;
using Tavu.Offers;
using Tavu.StateControls.StateChange;
using Tavu.Timer.View;

namespace UI.Menu;

/// <summary>
/// All that can be done with a chest in its slot: start it, hear a song for it, open it. Opening it is an exchange, which costs nothing
/// once the time of the chest is over.
/// </summary>
public sealed class ZnTimedChestButton : AZNConfirmOfferExchangeButton
{
    /// <summary>Shows a <see cref="TimeChestState"/>.</summary>
    [Authored] private AMultiStateBehaviour States = null!;
    [Authored] private Button StartOpening = null!;
    /// <summary>A song takes some of the time off, for a ticket.</summary>
    [Authored] private VideoButton VideoButton = null!;
    [Authored] private Text VideoSkipAmount = null!;
    /// <summary>How many tickets there are: "{[COUNT]}".</summary>
    [Authored] private Text RemainingVideoAds = null!;
    [Authored, Term] private string TicketsTerm = "";
    /// <summary>"{[TIME]}" is what the song takes off.</summary>
    [Authored, Term] private string LessTerm = "";
    /// <summary>For a song that opens it.</summary>
    [Authored, Term] private string OpenTerm = "";

    [Authored] private Text DefName = null!;
    [Authored] private Text DefDescription = null!;
    /// <summary>In the order of <see cref="TimeChestState"/>.</summary>
    [Authored] private List<LocalizedString> Descriptions = [];
    [Authored] private Image ClosedChest = null!;
    [Authored] private Image OpenedChest = null!;
    [Authored] private RewardAmounts Amounts = null!;
    [Authored] private Text WholeTime = null!;
    [Authored] private TimerView timerView = null!;

    /// <summary>Tells all that the chest can hold.</summary>
    [Authored] private Button InfoButton = null!;
    [Authored] private WindowDefinition InfoWindowDefinition = null!;

    private ChestSlotController? _controller;

    private static TimedChestsManager Chests => AGame.Service<TimedChestsManager>();

    protected override PurchaseType PurchaseType => PurchaseType.TimeChest;

    public override bool ShouldClaimAgain() => false;

    public void InitializeState(ChestSlotController slot)
    {
        _controller = slot;
        timerView.BaseTimerController = slot.ChestTimer;
        VideoButton.LocationID = $"TimedChest_{OfferDefinition!.OfferID}";
        States.ApplyState(slot.DetermineState());
        UpdateDisplay();
    }

    public override void ShowRewardDefinitionGraphic(IRewardDefinition? rewardDefinition)
    {
        var chest = ((TimedChestOfferDefinition)OfferDefinition!).ChestDefinition;
        DefName.Value = chest.ChestNameLocalized;
        ClosedChest.Sprite = chest.ChestSpriteClosed;
        OpenedChest.Sprite = chest.ChestSpriteFull;
        Amounts.Show(rewardDefinition);
    }

    /// <summary>It falls with the time that is left.</summary>
    public void UpdatePrice() => Price = _controller.Exists() ? Chests.ComputePrice(_controller) : null;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        StartOpening.Clicked.Add(() =>
        {
            Chests.StartOpening(_controller!);
            SendGameEvent(ConfirmClaimExchangeWindowController.CloseEventID);
        });
        VideoButton.SignalVideoWatched.AddListener(VideoWatched);
        InfoButton.Clicked.Add(() => VevIvaz.WindowManager.OpenWindowOnRoot(InfoWindowDefinition, OfferDefinition));
    }

    protected override void OnShow()
    {
        base.OnShow();
        Chests.SlotsChanged.AddListener(UpdateDisplay);
        UpdateDisplay();
    }

    protected override void OnHide()
    {
        if (AGame.TryGetService(out TimedChestsManager? chests))
            chests.SlotsChanged.RemoveListener(UpdateDisplay);
        base.OnHide();
    }

    /// <summary>The slot is free in the same frame in which the player is paid.</summary>
    protected override bool Claim(IVirtualCurrencyOfferInstance offerInstance)
    {
        if (!base.Claim(offerInstance))
            return false;
        Chests.RemoveChestFromSlot(_controller!);
        return true;
    }

    protected override void Unpack(IVirtualCurrencyOfferDefinition? offerDefinition, IVirtualCurrencyOfferInstance offerInstance)
    {
        base.Unpack(offerDefinition, offerInstance);
        SendGameEvent(ConfirmClaimExchangeWindowController.CloseEventID);
    }

    private void VideoWatched()
    {
        if (_controller is not { IsEmpty: false } slot)
            return;
        Chests.RemoveTimeFromChest(slot);
        if (slot.IsReadyToClaim)
            OnClick();
    }

    private void UpdateDisplay()
    {
        if (_controller is not { OfferDefinition: { } chest } slot)
            return;
        var state = slot.DetermineState();
        if (States.CurrentState != state.ToString())
            foreach (var button in new[] { StartOpening, VideoButton.Button, Button!, Free! })
                button.Deafen();
        States.ApplyState(state);
        DefDescription.Value = Descriptions[(int)state];
        WholeTime.Value = DateTimeHelper.TimeToStringRelevantValues(Chests.TryToOverrideWithOnboardUnlockTime(chest.UnlockTime)).InLanguage();
        UpdatePrice();

        var isOpenedBySong = Chests.IsOpenedBySong(slot);
        VideoButton.SceneObject.SetActive(Chests.Tickets > 0 && state != TimeChestState.ReadyToClaim && (isOpenedBySong || state == TimeChestState.Running));
        VideoSkipAmount.Value = isOpenedBySong ? Localization.Translate(OpenTerm)
            : Localization.TranslateWith(LessTerm, ("TIME", DateTimeHelper.TimeToStringRelevantValues(Chests.VideoSkipSeconds).InLanguage()));
        RemainingVideoAds.Value = Localization.TranslateWith(TicketsTerm, ("COUNT", $"{Chests.Tickets}"));
    }
}
