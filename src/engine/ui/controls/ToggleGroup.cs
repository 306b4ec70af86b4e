/*
 * Lists the enabled toggles of a group; one that joins or switches on while on turns the others
 * off.
 */
using System.Collections.Generic;

namespace Engine.Ui;

/// <summary>Keeps one of its toggles on.</summary>
public sealed class ToggleGroup : Component
{
    private readonly List<Toggle> _toggles = [];

    /// <summary>The last one may be switched off too.</summary>
    [Authored] public bool AllowAllOff { get; set; }

    internal void Join(Toggle toggle)
    {
        _toggles.Add(toggle);
        if (toggle.IsOn)
            TurnOffOthers(toggle);
    }

    internal void Leave(Toggle toggle) => _toggles.Remove(toggle);

    internal bool MayTurnOff(Toggle toggle) => AllowAllOff || _toggles.Exists(t => t != toggle && t.IsOn);

    internal void TurnOffOthers(Toggle on)
    {
        // Runs over a copy, because listeners of Changed may enable or disable toggles and so
        // alter the list.
        foreach (var toggle in _toggles.ToArray())
            if (toggle != on)
                toggle.IsOn = false;
    }
}
