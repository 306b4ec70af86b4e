using Engine.Ui;
using Questboard;
using Tavu.Currency;
using UI.Menu;

namespace Levels;

/// <summary>What the window is opened with.</summary>
/// <param name="IsWarning">Something new would take the place of the match.</param>
public sealed record ResumeProgressContext(ILevelContext? LevelContext, bool IsWarning);

/// <summary>Tells about the match that waits, and answers whether the player goes on with it. He may also give it up here.</summary>
public sealed class ResumeProgressWindowController : WindowControllerExtended
{
    private const int LocalPlayerNumber = 1;
    /// <summary>The player himself and nature.</summary>
    private const int PlayersWhoAreNoOpponents = 2;

    [Authored] private ResumeProgressView _view = null!;
    [Authored] private LocalizedString _normalModeString;
    [Authored] private LocalizedString _hardModeString;
    [Authored] private LocalizedString _eventModeLocalized;
    [Authored] private Button _loseProgressButton = null!;

    public override void PrepareToOpenWindow(object? context)
    {
        if (context is ResumeProgressContext progress)
            Fill(progress);
        base.PrepareToOpenWindow(context);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _loseProgressButton.Clicked.Add(OnDeleteProgressClicked);
    }

    private static void OnDeleteProgressClicked() => AGame.Service<LevelManager>().DeleteSavedLevel(null);

    private void Fill(ResumeProgressContext context)
    {
        _view.ToggleIsWarning(context.IsWarning);
        using (var match = new SinglePlayerMapData(LevelManager.SaveName))
            if (match.MapDS != null)
                ShowMatch(match);

        var level = context.LevelContext as WorldLevelContext;
        _view.ToggleLevelNumber(level != null);
        _view.SetLevel(level?.LevelNumber ?? 0);
        _view.SetDescription(context.LevelContext switch
        {
            WorldLevelContext { World: var world } => $"{world.WorldNumber}. {world.NameLocalized} ({(world.WorldModeDiff == WorldModeDiffType.Normal ? _normalModeString : _hardModeString)})",
            DailyTaskLevelContext { Definition: var task } => $"{task.NameLocalized} ({_eventModeLocalized})",
            _ => "",
        });
    }

    private void ShowMatch(SinglePlayerMapData match)
    {
        var player = match.GamePersistentData.Players.Find(player => player.PlayerNumber == LocalPlayerNumber);
        _view.SetScore((player as HexPlayerPersistentData)?.Score.GetTotalScore() ?? 0);
        if (match.MaxTurnsLimitEnabled)
            _view.SetTurns(match.TurnNumber, match.MaxTurnsLimit);
        else
            _view.SetTurns(match.TurnNumber);
        // It was saved before the turn began, and the first turn pays nothing.
        _view.ToggleIncome(match.TurnNumber > 1);
        _view.SetMapSize(match.MapSize.Width, match.MapSize.Height);
        _view.SetNumberOfOpponents(match.GamePersistentData.Players.Count - PlayersWhoAreNoOpponents);
        if (player?.PlayerWalletData?.CurrencyPocketSOs.OfType<CurrencyPocketIntSO>().FirstOrDefault(pocket => pocket.CurrencyID == match.MainCurrency.UniqueID) is { } coins)
            _view.SetCoins(new CurrencyAmountInt(match.MainCurrency, coins.ProtectedValue));
    }
}
