/*
 * Turns a timer's state into a look, a written time and a repeating update. Subclasses report each
 * state to UpdateState, which applies the matching preset, writes the time and starts or stops the
 * routine. The routine calls the subclass's DoTimeUpdate, which is expected to hand the remaining
 * time to UpdateTime. The only state kept between calls is the routine in _ticking, so it has to
 * be stopped when the view no longer needs it.
 */
using Engine.Ui;
using Tavu.StateControls.StateChange;
using Tavu.View.Behaviour;

namespace Tavu.Timer.View;

public enum TimerDisplayFormat { Full, RelevantValues, HighestTwo, HighestOne, Digital }

/// <summary>Writes the time that is left and gives its object the look of the timer's state.</summary>
public abstract class ATimerView : AViewBehaviour
{
    [Authored] public Text? TimeText;
    [Authored] public TimerDisplayFormat DisplayFormat = TimerDisplayFormat.HighestTwo;

    /// <summary>Stands between hours, minutes and so on.</summary>
    [Authored] public string? OptionalDivider;

    /// <summary>Real seconds from one writing to the next.</summary>
    [Authored] public float UpdateFrequency = 0.25f;

    [Authored] public BaseStatePreset? IdleStatePreset;
    [Authored] public BaseStatePreset? RunningStatePreset;
    [Authored] public BaseStatePreset? PausedStatePreset;
    [Authored] public BaseStatePreset? ExpiredStatePreset;

    private Routine? _ticking;

    protected virtual void OnTimerIdle() => IdleStatePreset?.Apply();
    protected virtual void OnTimerRunning() => RunningStatePreset?.Apply();
    protected virtual void OnTimerPaused() => PausedStatePreset?.Apply();
    protected virtual void OnTimerExpired() => ExpiredStatePreset?.Apply();
    protected abstract void DoTimeUpdate();

    protected void UpdateState(TimerState state)
    {
        // A paused timer still has time left, so it is written once here and then stands still.
        // Writing comes before ticking because the routine waits a full interval before its first
        // update.
        if (state is TimerState.Running or TimerState.Paused)
        {
            if (state == TimerState.Running)
                OnTimerRunning();
            else
                OnTimerPaused();
            DoTimeUpdate();
            Tick(state == TimerState.Running);
            return;
        }
        // Nothing is left to count in the other states, so zero is written. A state that is
        // neither NotRunning nor Expired, such as Undefined, applies no preset and the last look
        // stays.
        Tick(false);
        UpdateTime(TimeSpan.Zero);
        if (state == TimerState.NotRunning)
            OnTimerIdle();
        else if (state == TimerState.Expired)
            OnTimerExpired();
    }

    protected void UpdateTime(TimeSpan time)
    {
        if (TimeText != null)
            TimeText.Value = Format(time, DisplayFormat, OptionalDivider).InLanguage();
    }

    /// <summary>Runs on the game's root, whether this object is active or not.</summary>
    protected void Tick(bool on)
    {
        // A repeated Running report keeps the present routine, so there are never two at once. A
        // routine that has ended counts as none and is replaced.
        if (on && _ticking is not { IsRunning: true })
        {
            _ticking = AGame.Instance?.StartRoutine(TickRoutine());
        }
        else if (!on)
        {
            _ticking?.Stop();
            _ticking = null;
        }
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        // The routine belongs to the game's root and would go on calling this view after its end.
        Tick(false);
    }

    private static string Format(TimeSpan time, TimerDisplayFormat format, string? divider) => format switch
    {
        TimerDisplayFormat.Full => DateTimeHelper.TimeSpanToString(time, divider),
        TimerDisplayFormat.RelevantValues => DateTimeHelper.TimeSpanToStringRelevantValues(time, divider),
        TimerDisplayFormat.HighestTwo => DateTimeHelper.TimeSpanToStringHighest2(time, divider),
        TimerDisplayFormat.HighestOne => DateTimeHelper.TimeSpanToStringHighestOne(time, divider),
        TimerDisplayFormat.Digital => DateTimeHelper.TimeSpanToIntervalDigital(time),
        _ => throw new ArgumentOutOfRangeException(nameof(format), format, null),
    };

    private IEnumerator TickRoutine()
    {
        while (true)
        {
            // The interval is read anew in each round, so a changed UpdateFrequency counts from
            // the next wait on. At 0.25 the time is written about four times a second.
            yield return Wait.RealSeconds(UpdateFrequency);
            DoTimeUpdate();
        }
    }
}
