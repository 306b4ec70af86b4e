/*
 * Gives the LocalizedText of its object the term that the authored reference currently yields.
 */
using Engine.Ui;

namespace Tavu.Modules;

[Requires(typeof(LocalizedText))]
public sealed class VivaRudizuzLocalizeTermSwitcher : AVivaRudizuzSwitcher
{
    [Authored] private VivaRudizuzLocalizedStringReference? reference;

    public override void SwitchByVivaRudizuzSkin(VivaRudizuzSkin skin)
    {
        // Only a missing reference is logged; when TryGetCurrent gives false, the old term stays.
        if (reference == null)
            Debug.LogError("No LocalizedStringReference selected!", this);
        else if (reference.TryGetCurrent(out var text))
            Require<LocalizedText>().Term = text.Term;
    }
}
