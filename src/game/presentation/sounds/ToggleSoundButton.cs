/*
 * Ties a button and a toggle to one of the mute settings. A click only writes the inverted flag to
 * SoundSettings; the toggle changes when the matching event comes back, so other enabled buttons
 * for the same option follow too. The component listens only while it is enabled.
 */
using Engine.Ui;
using Tavu.StateControls.Toggle;

namespace Map.Presentation;

/// <summary>Switches a kind of sounds on and off.</summary>
[Requires(typeof(Button))]
public sealed class ToggleSoundButton : Component
{
    public enum MuteOptions { MuteAll, MuteMusic, MuteEffects }

    /// <summary>On while it can be heard.</summary>
    [Authored] public AToggleableBehaviour SoundToggle = null!;
    [Authored] public MuteOptions MuteOption;

    private bool IsMute => MuteOption switch
    {
        MuteOptions.MuteAll => SoundSettings.GetMuteAll(),
        MuteOptions.MuteMusic => SoundSettings.GetMuteMusic(),
        MuteOptions.MuteEffects => SoundSettings.GetMuteEffects(),
        _ => throw new ArgumentOutOfRangeException(nameof(MuteOption), MuteOption, null),
    };

    public void OnClicked()
    {
        // An unknown option would reach the last branch, but IsMute is evaluated first and throws
        // before anything is stored.
        if (MuteOption == MuteOptions.MuteAll)
            SoundSettings.SetMuteAll(!IsMute);
        else if (MuteOption == MuteOptions.MuteMusic)
            SoundSettings.SetMuteMusic(!IsMute);
        else
            SoundSettings.SetMuteEffects(!IsMute);
    }

    /// <summary>
    /// Concerns each option, since muting all silences music and effects too: with music unmuted
    /// but everything muted, the music toggle is off.
    /// </summary>
    public void OnMuteAllChanged() => SoundToggle.State = !SoundSettings.GetMuteAll() && !IsMute;
    public void OnMuteMusicChanged() => Refresh(MuteOptions.MuteMusic);
    public void OnMuteEffectsChanged() => Refresh(MuteOptions.MuteEffects);

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        SoundSettings.OnMuteAllChanged += OnMuteAllChanged;
        SoundSettings.OnMuteMusicChanged += OnMuteMusicChanged;
        SoundSettings.OnMuteEffectsChanged += OnMuteEffectsChanged;
        Require<Button>().Clicked.Add(OnClicked);
        // Changes made while the component was disabled have not reached it, so it reads the
        // current flags now.
        OnMuteAllChanged();
    }

    protected override void WhenDisabled()
    {
        SoundSettings.OnMuteAllChanged -= OnMuteAllChanged;
        SoundSettings.OnMuteMusicChanged -= OnMuteMusicChanged;
        SoundSettings.OnMuteEffectsChanged -= OnMuteEffectsChanged;
        // Tolerates a button that is already gone, unlike the Require on enabling.
        Get<Button>()?.Clicked.Remove(OnClicked);
        base.WhenDisabled();
    }

    private void Refresh(MuteOptions changed)
    {
        if (MuteOption == changed)
            SoundToggle.State = !IsMute;
    }
}
