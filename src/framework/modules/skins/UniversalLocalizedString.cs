/*
 * Chooses at each read between its own text and the skin's, which counts only while the switch is
 * on and the reference exists.
 */
using Engine.Ui;

namespace Tavu.Modules;

/// <summary>A translated text of its own, or the one that the game's skin has.</summary>
public struct UniversalLocalizedString
{
    [Authored] private bool switchByVivaRudizuzSkin;
    [Authored] private LocalizedString localizedString;
    [Authored] private VivaRudizuzLocalizedStringReference? localizedStringReference;

    public readonly LocalizedString LocalizedString =>
        switchByVivaRudizuzSkin && localizedStringReference.Exists() ? localizedStringReference.Current : localizedString;

    public string Term
    {
        readonly get => LocalizedString.Term;
        set
        {
            // Were the switch left on, the getter could still return the skin's text instead of
            // the term just set.
            switchByVivaRudizuzSkin = false;
            localizedString = value;
        }
    }

    public override readonly string ToString() => LocalizedString.ToString();
}
