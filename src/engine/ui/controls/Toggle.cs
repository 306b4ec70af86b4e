/*
 * Holds an on/off state, shows it with two marks and reports changes. Clicks and code both end in
 * Switch, which asks the group, if there is one, for leave to go off and has it turn the others
 * off. A toggle belongs to its group's list while it is enabled.
 */
namespace Engine.Ui;

/// <summary>A switch, alone or as one choice of a group.</summary>
public sealed class Toggle : Control, IPointerClick
{
    private bool _isOn;

    [Authored]
    public bool IsOn
    {
        get => _isOn;
        set => Switch(value);
    }

    [Authored] public ToggleGroup? Group { get; set; }
    /// <summary>Shown while it is on.</summary>
    [Authored] public SceneObject? Mark { get; set; }
    /// <summary>Shown while it is off.</summary>
    [Authored] public SceneObject? OffMark { get; set; }
    [Authored] public BoundEvent<bool> Changed { get; private set; } = new();

    public void WhenPointerClick(PointerEvent e)
    {
        if (Hears(e))
            IsOn = !IsOn;
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        if (Group.Exists())
            Group.Join(this);
        ShowMark();
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        if (Group.Exists())
            Group.Leave(this);
    }

    private void Switch(bool on)
    {
        if (_isOn == on || !on && IsActiveAndEnabled && Group.Exists() && !Group.MayTurnOff(this))
            return;
        _isOn = on;
        ShowMark();
        // The state must be set before this call: the others may go off because the group already
        // finds this one on. Their Changed events come before this one's.
        if (on && IsActiveAndEnabled && Group.Exists())
            Group.TurnOffOthers(this);
        Changed.Invoke(on);
    }

    private void ShowMark()
    {
        if (Mark.Exists())
            Mark.SetActive(IsOn);
        if (OffMark.Exists())
            OffMark.SetActive(!IsOn);
    }
}
