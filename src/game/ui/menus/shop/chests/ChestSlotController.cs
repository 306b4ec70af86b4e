using Engine.Animation;
using Engine.Rendering;
using Engine.Ui;
using Shop;
using Tavu.Currency;
using Tavu.StateControls.StateChange;
using Tavu.Timer;
using Tavu.Timer.View;
using Tavu.View.Behaviour;
using Tavu.View.Window;

namespace UI.Menu;

public enum TimeChestState { NotRunning, Running, ReadyToClaim, InstantClaim }

/// <summary>A place for a timed chest on the isles. Its timer tells whether the chest is closed, opens by itself, or waits to be emptied.</summary>
public sealed class ChestSlotController : ParentViewBehaviour
{
    /// <summary>Together they are the name of its timer and of its chest in the saved game.</summary>
    [Authored] private string Prefix = "";
    /// <summary>The first free slot gets the next chest.</summary>
    [Authored] public int Position { get; private set; }
    [Authored] private BaseTimerController chestTimer = null!;

    /// <summary>A chest has come since the slot was last seen.</summary>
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

    public TimeChestState DetermineState() => chestTimer.State switch
    {
        TimerState.Running => TimeChestState.Running,
        TimerState.Expired => TimeChestState.ReadyToClaim,
        _ => Chests.IsAnyChestRunning ? TimeChestState.InstantClaim : TimeChestState.NotRunning,
    };

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Chests.RegisterController(this);
        chestTimer.SetTimerID(UniqueID);
    }

    protected override void WhenDestroyed()
    {
        if (AGame.TryGetService(out TimedChestsManager? chests))
            chests.UnRegisterController(this);
        base.WhenDestroyed();
    }
}
