using Tavu.Currency;
using Tavu.View.Window;

namespace UI.LevelUI;

/// <summary>The interface of a match. The match's controller hands it the rules, and says whose coins and score it shows.</summary>
public class LevelUIController : Component
{
    [Authored] private WindowDefinition? _settingsWindow;

    public AGameStateController GameStateController { get; private set; } = null!;
    public int TopUITargetPlayer { get; private set; }
    public ABaseCurrencyDefinition? MainCurrency { get; private set; }
    public ABaseCurrencyDefinition? ScoreCurrency { get; private set; }

    public virtual void Initialize(AGameStateController gameStateController) => GameStateController = gameStateController;

    public virtual void SetTopUITargetPlayer(int playerNumber, ABaseCurrencyDefinition mainCurrency, ABaseCurrencyDefinition scoreCurrency) =>
        (TopUITargetPlayer, MainCurrency, ScoreCurrency) = (playerNumber, mainCurrency, scoreCurrency);

    public virtual void ShowSettings()
    {
        if (_settingsWindow.Exists() && AGame.TryGetService(out WindowManager? windows))
            windows.OpenWindowOnRoot(_settingsWindow);
    }
}
