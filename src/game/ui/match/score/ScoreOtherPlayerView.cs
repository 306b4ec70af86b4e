/*
 * Fills one row of the ranking: SetScore copies a ScoreViewPlayer onto the authored texts, flag
 * and icons. It keeps nothing of the player, so a row that is used again must be given its player
 * anew.
 */
using Engine.Ui;
using static UI.LevelUI.IngameScoreWindowController;

namespace UI.LevelUI;

/// <summary>A player in the ranking.</summary>
public sealed class ScoreOtherPlayerView : Component
{
    [Authored] public Text PlayerName = null!;
    [Authored] public Text PointsText = null!;
    [Authored] public Text OrderText = null!;
    [Authored] public Graphic? ShadowDiffer;
    [Authored] public Image Flag = null!;
    [Authored] public SceneObject IsWinnerIcon = null!;
    [Authored] public SceneObject SurrenderedIcon = null!;
    [Authored] public SceneObject IsDeadIcon = null!;
    [Authored] private SceneObject? _ownMark;

    /// <param name="order">From 1 on.</param>
    public void SetScore(int order, ScoreViewPlayer scoreViewPlayer)
    {
        OrderText.Value = $"{order}.";
        PlayerName.Value = scoreViewPlayer.PlayerName;
        PlayerName.Color = Flag.Color = scoreViewPlayer.Color;
        PointsText.Value = scoreViewPlayer.Points.InLanguage();
        ShadowDiffer.OrNull()?.IsEnabled = scoreViewPlayer.ShowDiffer;
        IsWinnerIcon.SetActive(scoreViewPlayer.Winner);
        SurrenderedIcon.SetActive(scoreViewPlayer.Surrended);
        // Surrender outranks death: a player with both marks gets only the surrendered icon, so
        // the two are never switched on together here.
        IsDeadIcon.SetActive(scoreViewPlayer is { Dead: true, Surrended: false });
        _ownMark?.SetActive(scoreViewPlayer.IsOwn);
    }
}
