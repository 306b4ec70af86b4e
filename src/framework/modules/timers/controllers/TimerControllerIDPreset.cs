using Tavu.StateControls.StateChange;

namespace Tavu.Timer.StateValuePresets;

/// <summary>Has an object follow another timer in this state.</summary>
public class TimerControllerIDPreset : AStateValuePreset<BaseTimerController, string>
{
    public override void ApplyTo(BaseTimerController target) => target.SetTimerID(PresetState);
}
