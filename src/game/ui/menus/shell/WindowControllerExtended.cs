using Engine.Audio;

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

/// <summary>A window that is opened with one kind of thing. Opened with anything else it stays closed, and the log says what was wrong.</summary>
public abstract class WindowControllerExtended<TContext> : WindowControllerExtended where TContext : notnull
{
    public sealed override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        if (context is not TContext known)
            throw new ArgumentException($"{GetType().Name} opens with {typeof(TContext).Name}, not with {context ?? "nothing"}", nameof(context));
        Prepare(known);
    }

    /// <summary>Fills the window. A kept one still has what it showed the last time.</summary>
    protected abstract void Prepare(TContext context);
}
