using Engine.Ui;
using Tavu.StateControls.Toggle;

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
    /// <summary>Below the coins.</summary>
    [Authored] private LocalizedText? _coinsWords;
    [Authored, Term] private string _coinsTerm = "";
    [Authored, Term] private string _coinsAndIncomeTerm = "";
    /// <summary>On when something new would take the place of the match.</summary>
    [Authored] private AToggleableBehaviour? _toggleIsWarning;

    public void ToggleIsWarning(bool state) => _toggleIsWarning?.SetState(state);
    public void ToggleLevelNumber(bool state) => _levelNumberDisplayParent?.SetActive(state);
    public void SetDescription(string text) => _descriptionText.OrNull()?.Value = text;
    public void SetMapSize(int width, int height) => _mapSizeText.OrNull()?.Value = $"{width}x{height}";
    public void SetScore(int score) => _scoreText.OrNull()?.Value = score.InLanguage();
    public void SetLevel(int levelNumber) => _levelNumber.OrNull()?.Value = $"{levelNumber}";
    public void SetNumberOfOpponents(int count) => _numberOfOpponentsText.OrNull()?.Value = $"{count}";
    public void SetTurns(int turnNumber) => _turnsText.OrNull()?.Value = $"{turnNumber}";
    public void SetTurns(int turnNumber, int maxTurns) => _turnsText.OrNull()?.Value = $"{turnNumber}/{maxTurns}";
    public void SetCoins(CurrencyAmountInt amount) => _coinsAmountDisplay?.SetAmount(amount);

    /// <summary>Whether the match goes on by paying the income of its turn.</summary>
    public void ToggleIncome(bool state) => _coinsWords.OrNull()?.Term = state ? _coinsAndIncomeTerm : _coinsTerm;
}
