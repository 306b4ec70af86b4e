/*
 * Fills a score view in two passes: first the player's own score by category, then a row for each
 * numbered player, best score first. Both lists are emptied before they are filled, so the same
 * view can be used again. A category's total is the sum of the actions listed below it.
 */
using Engine.Rendering;
using Map.Rules;
using static UI.LevelUI.IngameScoreWindowController;

namespace UI.LevelUI;

/// <summary>Fills the score block of a result.</summary>
public static class FinalScore
{
    private const float NameBrightness = 1.2f;

    public static void ShowResult(this ScoreView view, HexPlayer player, IReadOnlyList<ABasePlayer> players, WorldLevelResultType result,
        string exploration, string economy, string combat)
    {
        var scores = AGame.Service<ScoreManager>();
        view.SetTotalScore(player.GetTotalScore());
        view.ResetEntries();
        view.AddCategory(player, exploration, view.ExplorationCategoryIcon, scores.ExplorationActions, isShaded: true);
        view.AddCategory(player, economy, view.EconomyCategoryIcon, scores.EconomyActions, isShaded: false);
        view.AddCategory(player, combat, view.CombatCategoryIcon, scores.CombatActions, isShaded: true);

        view.ResetOtherPlayers();
        var place = 0;
        // The cast throws if a player is not a HexPlayer. Equal scores keep the order of the
        // incoming list.
        foreach (var other in players.Cast<HexPlayer>().OrderByDescending(other => other.GetTotalScore()))
        {
            var isShaded = place++ % 2 == 1;
            // Number 0 gets no row.
            if (other.PlayerNumber == 0)
                continue;
            var isDead = other.BaseData.IsDefeated;
            // The local player's win and surrender come from the result of the match. Others count
            // as winners as long as they are not defeated, so after a surrender the surviving
            // rivals are shown as such.
            view.AddPlayerOrdered(new ScoreViewPlayer(other.PlayerName ?? "", Brighten(other.BaseData.Color), other.GetTotalScore(),
                Winner: other.IsLocalPlayer ? result == WorldLevelResultType.Won : !isDead,
                Surrended: other.IsLocalPlayer && result == WorldLevelResultType.Surrender, isDead, isShaded, other.IsLocalPlayer));
        }
        view.SetupShowDetailsButton();
    }

    /// <summary>Its deeds are shaded in turns, beginning with the other shade.</summary>
    private static void AddCategory(this ScoreView view, HexPlayer player, string title, Sprite? icon, IReadOnlyList<ScoreAction> actions, bool isShaded)
    {
        view.AddEntry(title, icon, actions.Sum(player.GetScore), isShaded, isTotal: true);
        // The shade flips before each row: a shaded total is followed by a plain deed, then a
        // shaded one.
        foreach (var action in actions)
            view.AddEntry(action.Title, null, player.GetScore(action), isShaded = !isShaded, isTotal: false);
    }

    /// <summary>
    /// Scales the three colour channels and leaves alpha alone, so 0.5 becomes 0.6 and transparency
    /// stays.
    /// </summary>
    private static Color Brighten(Color color) => new(color.R * NameBrightness, color.G * NameBrightness, color.B * NameBrightness, color.A);
}
