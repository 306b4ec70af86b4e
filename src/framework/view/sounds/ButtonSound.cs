/*
 * Plays the inherited sound on each click of the button, listening only between WhenEnabled and
 * WhenDisabled so that re-enabling adds no second listener.
 */
using Engine.Ui;

namespace Tavu.View;

/// <summary>The sound of the button beside it.</summary>
[Requires(typeof(Button))]
public sealed class ButtonSound : SoundGroupPlayer
{
    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Require<Button>().Clicked.Add(PlaySoundAndForget);
    }

    protected override void WhenDisabled()
    {
        Require<Button>().Clicked.Remove(PlaySoundAndForget);
        base.WhenDisabled();
    }
}
