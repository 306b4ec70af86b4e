using Engine.Animation;
using Engine.Ui;
using Shop;
using Tavu.StateControls.StateChange;
using Tavu.Timer;

namespace UI.Menu;

public enum TimeChestState { NotRunning, Running, ReadyToClaim, InstantClaim }

/// <summary>A place for a timed chest on the isles. Its timer tells whether the chest is closed, opens by itself, or waits to be emptied.</summary>
public sealed class ChestSlotController : ParentViewBehaviour
{
    private const string Empty = "Empty";

    /// <summary>With the position, it names the timer of the slot and its chest in the saved game.</summary>
    [Authored] private string Prefix = "";
    /// <summary>The first free slot gets the next chest.</summary>
    [Authored] public int Position { get; private set; }
    [Authored] private BaseTimerController chestTimer = null!;
    /// <summary>A <see cref="TimeChestState"/>, or "Empty".</summary>
    [Authored] private AMultiStateBehaviour States = null!;
    [Authored] private Text ChestWholeTime = null!;
    [Authored] private CurrencyDisplay RibbonPrice = null!;
    [Authored] private Image ClosedChest = null!;
    [Authored] private Image OpenedChest = null!;
    [Authored] private ClipPlayer ChestFlyin = null!;
    [Authored] private Button OpenExchange = null!;
    [Authored] private WindowDefinition ConfirmWindowDefinition = null!;

    /// <summary>A chest has come that the player has not seen yet.</summary>
    public bool HasNewChest { get; set; }

    /// <summary>The time of its chest is over.</summary>
    public Signal ChestExpired { get; } = new();

    public string UniqueID => $"{Prefix}{Position}";
    public BaseTimerController ChestTimer => chestTimer;
    public TimedChestOfferDefinition? OfferDefinition => Chests.GetChestIn(UniqueID);

    public bool IsEmpty => OfferDefinition == null;
    public bool IsClosed => !IsEmpty && chestTimer.State == TimerState.NotRunning;
    public bool IsRunning => !IsEmpty && chestTimer.IsRunning;
    public bool IsReadyToClaim => !IsEmpty && chestTimer.State == TimerState.Expired;

    private static TimedChestsManager Chests => AGame.Service<TimedChestsManager>();

    /// <summary>The isles come while the result of the match opens above them. A new chest waits until the player looks.</summary>
    private static bool IsCovered =>
        VevIvaz.WindowManager.OpenedWindows.Exists(window => window.State is WindowDetail.WindowState.Opening or WindowDetail.WindowState.Opened);

    public TimeChestState DetermineState() => chestTimer.State switch
    {
        TimerState.Running => TimeChestState.Running,
        TimerState.Expired => TimeChestState.ReadyToClaim,
        _ => Chests.IsAnyChestRunning ? TimeChestState.InstantClaim : TimeChestState.NotRunning,
    };

    /// <summary>It falls with the time that is left.</summary>
    public void ShowPrice() => RibbonPrice.SetAmount(Chests.ComputePrice(this));

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Chests.RegisterController(this);
        chestTimer.SignalOnTimerStateChange.AddListener(OnTimerChanged);
        chestTimer.SetTimerID(UniqueID);
        OpenExchange.Clicked.Add(Open);
    }

    protected override void WhenDestroyed()
    {
        if (AGame.TryGetService(out TimedChestsManager? chests))
            chests.UnRegisterController(this);
        base.WhenDestroyed();
    }

    protected override void OnShow()
    {
        base.OnShow();
        Chests.SlotsChanged.AddListener(Draw);
        Draw();
    }

    protected override void OnHide()
    {
        if (AGame.TryGetService(out TimedChestsManager? chests))
            chests.SlotsChanged.RemoveListener(Draw);
        base.OnHide();
    }

    private void OnTimerChanged(TimerState state)
    {
        if (state == TimerState.Expired)
            ChestExpired.DispatchGuarded();
        Chests.SlotsChanged.DispatchGuarded();
    }

    private void Draw()
    {
        if (OfferDefinition is not { } chest || HasNewChest && IsCovered)
        {
            States.ApplyState(Empty);
            OpenExchange.Interactable = false;
            return;
        }
        States.ApplyState(DetermineState());
        OpenExchange.Interactable = true;
        ClosedChest.Sprite = chest.ChestDefinition.ChestSpriteClosed;
        OpenedChest.Sprite = chest.ChestDefinition.ChestSpriteFull;
        ChestWholeTime.Value = DateTimeHelper.TimeToStringRelevantValues(Chests.TryToOverrideWithOnboardUnlockTime(chest.UnlockTime)).InLanguage();
        ShowPrice();
        if (HasNewChest)
            ChestFlyin.Play();
        HasNewChest = false;
    }

    private void Open()
    {
        if (OfferDefinition is { } chest)
            VevIvaz.WindowManager.OpenWindowOnRoot(ConfirmWindowDefinition, new TimedChestContext(this, chest));
    }
}

/// <summary>What the window about a chest is opened with.</summary>
public readonly record struct TimedChestContext(ChestSlotController Controller, TimedChestOfferDefinition OfferDefinition);
