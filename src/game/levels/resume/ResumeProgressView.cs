/*
 * Fills a panel about one match, part by part: a setter turns its value into text and passes it to
 * Write, or calls the part directly. A part that is null makes its setter do nothing, so the same
 * calls serve templates with different parts. No values are kept here, so a text stays as it is
 * until its setter runs again.
 */
using Engine.Ui;
using Tavu.Currency;
using Tavu.StateControls.Toggle;
using Tavu.View.Behaviour;

namespace Levels;

/// <summary>Shows how a match stands. What a template leaves out is not shown.</summary>
public sealed class ResumeProgressView : ParentViewBehaviour
{
    [Authored] private Text? _descriptionText;
    [Authored] private Text? _scoreText;
    [Authored] private Text? _turnsText;
    [Authored] private Text? _levelNumber;
    [Authored] private SceneObject? _levelNumberDisplayParent;
    [Authored] private Text? _mapSizeText;
    [Authored] private Text? _numberOfOpponentsText;
    [Authored] private CurrencyDisplay? _coinsAmountDisplay;
    /// <summary>On when something new would take the place of the match.</summary>
    [Authored] private AToggleableBehaviour? _toggleIsWarning;

    public void ToggleIsWarning(bool state) => _toggleIsWarning?.SetState(state);
    /// <summary>
    /// Switches the parent object and leaves the text alone, so SetLevel may come before or after
    /// it.
    /// </summary>
    public void ToggleLevelNumber(bool state) => _levelNumberDisplayParent?.SetActive(state);
    public void SetDescription(string text) => Write(_descriptionText, text);
    public void SetMapSize(int width, int height) => Write(_mapSizeText, $"{width}x{height}");
    public void SetScore(int score) => Write(_scoreText, $"{score}");
    public void SetLevel(int levelNumber) => Write(_levelNumber, $"{levelNumber}");
    public void SetNumberOfOpponents(int count) => Write(_numberOfOpponentsText, $"{count}");
    public void SetTurns(int turnNumber) => Write(_turnsText, $"{turnNumber}");
    /// <summary>
    /// Turn 3 of 20 gives 3/20, where the overload without a limit gives 3. Both write to the same
    /// text, so the later call wins.
    /// </summary>
    public void SetTurns(int turnNumber, int maxTurns) => Write(_turnsText, $"{turnNumber}/{maxTurns}");
    public void SetCoins(CurrencyAmountInt amount) => _coinsAmountDisplay?.SetAmount(amount);

    private static void Write(Text? text, string value) => text?.Value = value;
}
