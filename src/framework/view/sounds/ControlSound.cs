using Engine.Ui;

namespace Tavu.View;

/// <summary>The sound of the switch or list beside it, when somebody taps it. It stands before the control, whose change may lock it.</summary>
public sealed class ControlSound : SoundGroupPlayer, IPointerClick
{
    public void WhenPointerClick(PointerEvent e)
    {
        if (Get<Control>()?.Hears(e) == true)
            PlaySoundAndForget();
    }
}
