/*
 * Shows a button with the turn of the saved match for as long as LevelManager holds one. The
 * manager may arrive after the start, so it is awaited and kept in a field that is null until
 * then; ShowButton treats that like having no match. A press opens a window about the match, and
 * its answer decides whether play resumes.
 */
using Engine.Ui;

namespace Levels;

/// <summary>A button in the menu for players whose match waits for them.</summary>
public sealed class ResumeProgressController : ParentViewBehaviour
{
    [Authored] private Button button = null!;
    /// <summary>Shown only while a match waits.</summary>
    [Authored] private SceneObject buttonParent = null!;
    [Authored] private WindowDefinition resumeProgressWindow = null!;
    [Authored] private Text _turn = null!;
    [Authored, Term] private string _turnTerm = "";

    private LevelManager? _levelManager;

    protected override void WhenStarted()
    {
        base.WhenStarted();
        AGame.WhenService<LevelManager>().Then(manager =>
        {
            _levelManager = manager;
            manager.OnLevelFinished.AddListener(OnMatchGivenUp);
        });
        button.Clicked.Add(OnContinueClicked);
        WriteInEachLanguage(ShowButton);
    }

    protected override void OnShow()
    {
        base.OnShow();
        ShowButton();
    }

    protected override void WhenDestroyed()
    {
        // The field is still null if the service has not arrived, and then there is no listener to
        // take off.
        _levelManager?.OnLevelFinished.RemoveListener(OnMatchGivenUp);
        base.WhenDestroyed();
    }

    /// <summary>Somebody else may have asked: the player wanted to begin a new one.</summary>
    private void OnMatchGivenUp(ILevelContext? match) => ShowButton();

    private void ShowButton()
    {
        var match = _levelManager?.SavedMatch;
        buttonParent.SetActive(match != null);
        if (match != null)
            _turn.Value = Localization.TranslateWith(_turnTerm, ("Number", $"{match.Turn}"));
    }

    private void OnContinueClicked()
    {
        if (_levelManager is { HasSavedMap: true })
            VevIvaz.WindowManager.OpenWindowOnRoot(resumeProgressWindow, new ResumeProgressContext(_levelManager.CurrentLevelContext, IsWarning: false), answer =>
            {
                // Giving the match up in that window closes it with false, so a deleted match is
                // not resumed.
                if (answer.Result is true)
                    _levelManager.ResumeCurrentLevel();
            });
    }
}
