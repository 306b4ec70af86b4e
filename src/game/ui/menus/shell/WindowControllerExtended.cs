using Engine.Audio;
using Tavu.Currency;
using Tavu.View.Window;

namespace UI.Menu;

/// <summary>A window of the game: it says which currencies are shown with it, and can be heard.</summary>
public class WindowControllerExtended : BaseWindowController
{
    [Authored] public List<ABaseCurrencyDefinition> CurrenciesInOverlay = [];
    /// <summary>Groups of sounds.</summary>
    [Authored] public string OpeningSound = "";
    [Authored] public string ClosingSound = "";

    public override void OnWindowStateChange()
    {
        base.OnWindowStateChange();
        if (!HasFocus)
            return;
        if (State == WindowDetail.WindowState.Opening)
            AGame.Service<ViewExtensions>().WillRequireCurrencies(CurrenciesInOverlay);
        else if (State == WindowDetail.WindowState.Opened)
            AGame.Service<ViewExtensions>().SetRequiredCurrencies(CurrenciesInOverlay);
    }

    public override void OnWindowOpening() => Play(OpeningSound);
    public override void OnWindowClosing() => Play(ClosingSound);

    private static void Play(string sound)
    {
        if (!string.IsNullOrEmpty(sound))
            SoundSystem.Play(sound);
    }
}
