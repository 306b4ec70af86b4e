/*
 * Runs the settings window, with the credits as a layer inside it that ShowCredits switches
 * together with the title. PrepareToOpenWindow picks the state for menu or match and starts
 * without the credits; ShowWindow and HideWindow then attach and detach the same four button
 * handlers. Surrendering and saving both go through Ask, which opens a second window on top. Only
 * a yes there closes this one, with an event ID of LevelUIController as its result, so the match
 * itself is not ended here.
 */
using Engine.Ui;
using Tavu.BugReport;
using Tavu.StateControls.StateChange;
using Tavu.View.Window.Util;
using UI.LevelUI;

namespace UI.Menu;

/// <summary>The settings, in a match with two ways out of it. It answers which of them the player has taken.</summary>
public sealed class SettingsWindowController : WindowControllerExtended
{
    /// <summary>
    /// Handed to ApplyState as they are, so a text changed here must also change in the states set
    /// up for StatePresetBehaviour.
    /// </summary>
    public const string MenuDisplayMode = "Menu";
    public const string LevelDisplayMode = "Level";

    [Authored] private Button _surrenderMapButton = null!;
    [Authored] private Button _saveAndQuitMapButton = null!;
    /// <summary>Both ask before they do it.</summary>
    [Authored] private WindowDefinition? _surrenderMapWindow;
    [Authored] private WindowDefinition? _saveAndQuitMapWindow;
    [Authored] private ConfirmationWindowSetup? _surrenderMapQuestion;
    [Authored] private ConfirmationWindowSetup? _saveAndQuitMapQuestion;

    [Authored] private Button _creditsOpenButton = null!;
    [Authored] private Button _creditsCloseButton = null!;
    [Authored] private SceneObject _creditsParent = null!;
    /// <summary>Gone while reports have no place to go.</summary>
    [Authored] private SceneObject _reportRow = null!;
    [Authored] private LocalizedText? _title;
    [Authored, Term] private string _settingsTerm = "";
    [Authored, Term] private string _creditsTerm = "";
    /// <summary>What is offered in a match and what in the menu.</summary>
    [Authored] private AMultiStateBehaviour StatePresetBehaviour = null!;

    /// <param name="context">One of the display modes.</param>
    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        // A context that is null or no string gives the menu state; any string goes through
        // unchecked.
        StatePresetBehaviour.ApplyState(context as string ?? MenuDisplayMode);
        _reportRow.SetActive(CustomBugReportSettings.HasHost);
        // A window that was kept may still show the credits from the last time; this also resets
        // the title.
        CloseCredits();
    }

    public override void ShowWindow()
    {
        base.ShowWindow();
        _surrenderMapButton.Clicked.Add(AskToSurrender);
        _saveAndQuitMapButton.Clicked.Add(AskToSaveAndQuit);
        _creditsOpenButton.Clicked.Add(OpenCredits);
        _creditsCloseButton.Clicked.Add(CloseCredits);
    }

    public override void HideWindow()
    {
        // Must mirror ShowWindow, or a handler left behind would be added again at the next
        // showing.
        _surrenderMapButton.Clicked.Remove(AskToSurrender);
        _saveAndQuitMapButton.Clicked.Remove(AskToSaveAndQuit);
        _creditsOpenButton.Clicked.Remove(OpenCredits);
        _creditsCloseButton.Clicked.Remove(CloseCredits);
        base.HideWindow();
    }

    /// <summary>One layer at a time.</summary>
    public override void HandleBackKeyPress()
    {
        // With the credits open, the first press only leads back to the settings; the second
        // reaches the base class.
        if (_creditsParent.ActiveSelf)
            CloseCredits();
        else
            base.HandleBackKeyPress();
    }

    private void AskToSurrender() => Ask(_surrenderMapWindow, _surrenderMapQuestion, LevelUIController.QuitMapEventID);
    private void AskToSaveAndQuit() => Ask(_saveAndQuitMapWindow, _saveAndQuitMapQuestion, LevelUIController.SaveQuitMapEventID);

    private void Ask(WindowDefinition? window, ConfirmationWindowSetup? question, string answer)
    {
        // Without a window to ask in, the click does nothing, rather than leave the match unasked.
        if (window.Exists())
            VevIvaz.WindowManager.OpenWindowOnRoot(window, question, closed =>
            {
                // A result of false, or one that is no bool, leaves the settings open.
                if (closed.TryCastResult<bool>(out var isSure) && isSure)
                    CloseWindow(answer);
            });
    }

    private void OpenCredits() => ShowCredits(true);
    private void CloseCredits() => ShowCredits(false);

    private void ShowCredits(bool state)
    {
        _creditsParent.SetActive(state);
        if (_title.Exists())
            _title.Term = state ? _creditsTerm : _settingsTerm;
    }
}
