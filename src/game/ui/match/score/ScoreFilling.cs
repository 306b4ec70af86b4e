using Engine.Rendering;
using Map.Rules;
using static UI.LevelUI.IngameScoreWindowController;

namespace UI.LevelUI;

/// <summary>Fills the score block with one player's points and with all players by rank, in a running match and after it.</summary>
public static class ScoreFilling
{
    private const float NameBrightness = 1.2f;

    /// <param name="result">None while the match goes on.</param>
    public static void Fill(this ScoreView view, HexPlayer player, IReadOnlyList<ABasePlayer> players, string exploration, string economy, string combat,
        WorldLevelResultType? result = null)
    {
        view.SetTotalScore(player.GetTotalScore());
        view.ResetEntries();
        var (scores, isOver) = (AGame.Service<ScoreManager>(), result != null);
        view.AddCategory(player, exploration, view.ExplorationCategoryIcon, scores.ExplorationActions, isShaded: true, isOver);
        view.AddCategory(player, economy, view.EconomyCategoryIcon, scores.EconomyActions, isShaded: !isOver, isOver);
        view.AddCategory(player, combat, view.CombatCategoryIcon, scores.CombatActions, isShaded: true, isOver);
        view.ShowRanking(player, players, result);
        view.SetupShowDetailsButton();
    }

    /// <param name="alternates">Its deeds are shaded in turns, beginning with the other shade.</param>
    private static void AddCategory(this ScoreView view, HexPlayer player, string title, Sprite? icon, IReadOnlyList<ScoreAction> actions, bool isShaded, bool alternates)
    {
        view.AddEntry(title, icon, actions.Sum(player.GetScore), isShaded, isTotal: true);
        foreach (var action in actions)
            view.AddEntry(action.Title, null, player.GetScore(action), alternates && (isShaded = !isShaded), isTotal: false);
    }

    /// <summary>Those with as many points keep the order of the match. Nature has a place, but no row.</summary>
    private static void ShowRanking(this ScoreView view, HexPlayer own, IReadOnlyList<ABasePlayer> players, WorldLevelResultType? result)
    {
        view.ResetOtherPlayers();
        var place = 0;
        foreach (var player in players.Cast<HexPlayer>().OrderByDescending(player => player.GetTotalScore()))
        {
            var isShaded = place++ % 2 == 1;
            if (player.PlayerNumber == 0)
                continue;
            var (isOwn, isDead) = (player == own, player.BaseData.IsDefeated);
            view.AddPlayerOrdered(new ScoreViewPlayer(player.PlayerName ?? "", Brighten(player.BaseData.Color), player.GetTotalScore(),
                Winner: result != null && (isOwn ? result == WorldLevelResultType.Won : !isDead),
                Surrended: isOwn && result == WorldLevelResultType.Surrender, isDead, isShaded, isOwn));
        }
    }

    private static Color Brighten(Color color) => new(color.R * NameBrightness, color.G * NameBrightness, color.B * NameBrightness, color.A);
}
