using Engine.Ui;

namespace Tavu.Debugging.Cheats;

/// <summary>Tells testers in a match which brains play. Players never see it.</summary>
public sealed class CheatBrainsIdsDisplay : Component
{
    [Authored] private SceneObject entriesParent = null!;
    [Authored] private List<Text> entries = [];

    /// <summary>More names than there are places for are left out.</summary>
    public void SetEntries(List<string> names)
    {
        for (var i = 0; i < entries.Count; i++)
        {
            entries[i].SceneObject.SetActive(i < names.Count);
            if (i < names.Count)
                entries[i].Value = names[i];
        }
    }

    public void ToggleActivity() => entriesParent.SetActive(!entriesParent.ActiveSelf);
}
