/*
 * Wraps the wheel in a window: it passes the context in, turns the back key into the wheel's next
 * step instead of closing, and ends the wheel together with the window.
 */
using Shop;
using Tavu.View.Window.Events;
using UI.Menu;

namespace UI.LevelUI;

/// <summary>Holds the wheel before a match, and closes when that has turned.</summary>
public sealed class LuckyWheelWindowController : WindowControllerExtended<LuckyWheelContext>
{
    [Authored] private LuckyWheelController luckyBallWheelController = null!;
    /// <summary>What was won flies from there.</summary>
    [Authored] private Transform _currencyFlyInTransformPosition = null!;

    public override void HandleBackKeyPress() => luckyBallWheelController.GoOn();

    public override void OnWindowClosed(bool onPreload)
    {
        base.OnWindowClosed(onPreload);
        // Stops a turn that is still running, so OnWon is not reached then.
        luckyBallWheelController.End();
    }

    protected override void Prepare(LuckyWheelContext context) => luckyBallWheelController.Initialize(context);

    protected override void HandleGameEvent(string eventID, out bool stopPropagation, object? param)
    {
        // The event carries its own copy of the changes, so End can empty the wheel's list without
        // taking anything from this flight.
        if (param is CloseWindowEvent { Result: WheelRewardHolderContext won })
            won.Fly(_currencyFlyInTransformPosition);
        base.HandleGameEvent(eventID, out stopPropagation, param);
    }
}
