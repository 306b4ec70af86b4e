/*
 * Takes the followed id from a preset and starts the timer with the preset's values where the
 * caller gives none.
 */
namespace Tavu.Timer;

public class PresetTimerController : BaseTimerController
{
    [Authored] private TimerPreset? _timerPreset;

    public TimerPreset? Preset { get => _timerPreset; set => SetTimerPreset(value); }

    public void SetTimerPreset(TimerPreset? preset)
    {
        _timerPreset = preset;
        SetTimerID(preset?.TimerID);
    }

    public bool StartTimerFromPreset(float? duration = null, string? param = null) => _timerPreset?.StartTimerFromPreset(duration, param) ?? false;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // A preset replaces the authored id, which stays in force without one.
        if (_timerPreset != null)
            SetTimerPreset(_timerPreset);
    }
}
