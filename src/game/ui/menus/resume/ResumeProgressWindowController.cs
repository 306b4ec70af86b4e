using Engine.Ui;
using Questboard;
using Tavu.View.Window.Util;
using UI.Menu;

namespace Levels;

/// <summary>What the window is opened with.</summary>
/// <param name="IsWarning">Something new would take the place of the match.</param>
public sealed record ResumeProgressContext(ILevelContext? LevelContext, bool IsWarning);

/// <summary>Tells about the match that waits, and answers whether the player goes on with it. He may also give it up here.</summary>
public sealed class ResumeProgressWindowController : WindowControllerExtended<ResumeProgressContext>
{
    [Authored] private ResumeProgressView _view = null!;
    [Authored] private LocalizedString _normalModeString;
    [Authored] private LocalizedString _hardModeString;
    [Authored] private LocalizedString _eventModeLocalized;
    [Authored] private Button _loseProgressButton = null!;
    [Authored] private WindowDefinition _dropWindow = null!;
    [Authored] private ConfirmationWindowSetup _dropQuestion = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _loseProgressButton.Clicked.Add(AskToDrop);
    }

    protected override void Prepare(ResumeProgressContext context)
    {
        _view.ToggleIsWarning(context.IsWarning);
        if (AGame.Service<LevelManager>().SavedMatch is { } match)
            ShowMatch(match);

        var level = context.LevelContext as WorldLevelContext;
        _view.ToggleLevelNumber(level != null);
        _view.SetLevel(level?.LevelNumber ?? 0);
        _view.SetDescription(context.LevelContext switch
        {
            WorldLevelContext { World: var world } => $"{world.WorldNumber}. {Describe(world)}",
            DailyTaskLevelContext { Definition: var task } => $"{task.NameLocalized} ({_eventModeLocalized})",
            _ => "",
        });
    }

    /// <summary>The isles of winter have it in their names already.</summary>
    private string Describe(WorldDefinition world)
    {
        var (name, mode) = ($"{world.NameLocalized}", $"{(world.WorldModeDiff == WorldModeDiffType.Normal ? _normalModeString : _hardModeString)}");
        return name.Contains(mode, StringComparison.OrdinalIgnoreCase) ? name : $"{name} ({mode})";
    }

    private void AskToDrop() => VevIvaz.WindowManager.OpenWindowOnRoot(_dropWindow, _dropQuestion, answer =>
    {
        if (answer.TryCastResult<bool>(out var isSure) && isSure)
            Drop();
    });

    private void Drop()
    {
        AGame.Service<LevelManager>().DeleteSavedLevel(null);
        CloseWindow(false);
    }

    private void ShowMatch(MatchSummary match)
    {
        _view.SetScore(match.Score);
        if (match.MaxTurns > 0)
            _view.SetTurns(match.Turn, match.MaxTurns);
        else
            _view.SetTurns(match.Turn);
        // It was saved before the turn began, and the first turn pays nothing.
        _view.ToggleIncome(match.Turn > 1);
        _view.SetMapSize(match.MapSize.Width, match.MapSize.Height);
        _view.SetNumberOfOpponents(match.Opponents);
        if (match.Coins != null)
            _view.SetCoins(match.Coins);
    }
}
