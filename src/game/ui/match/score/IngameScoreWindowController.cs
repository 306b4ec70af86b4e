using Engine.Rendering;
using Engine.Ui;
using Map.Rules;
using Tavu.View.Window;

namespace UI.LevelUI;

/// <summary>How the player stands in the running match: points by what they were earned for, and all players by rank.</summary>
public sealed class IngameScoreWindowController : BaseWindowController
{
    private const float NameBrightness = 1.2f;

    [Authored] public ScoreView ScoreView = null!;
    [Authored, Term] public string CombatCategoryTitle = "";
    [Authored, Term] public string EconomyCategoryTitle = "";
    [Authored, Term] public string ExplorationCategoryTitle = "";

    public readonly record struct Params(HexPlayer? CurrentPlayer, IReadOnlyList<ABasePlayer> AllPlayers);

    /// <summary>One row of the ranking.</summary>
    /// <param name="ShowDiffer">On a ground of its own.</param>
    /// <param name="IsOwn">The row of the player before the screen.</param>
    public readonly record struct ScoreViewPlayer(string PlayerName, Color Color, int Points, bool Winner, bool Surrended, bool Dead, bool ShowDiffer, bool IsOwn = false);

    public override void PrepareToOpenWindow(object? context)
    {
        if (context is Params { CurrentPlayer: { } player, AllPlayers: var players })
            Fill(player, players);
        base.PrepareToOpenWindow(context);
    }

    private void Fill(HexPlayer player, IReadOnlyList<ABasePlayer> players)
    {
        ScoreView.SetTotalScore(player.GetTotalScore());
        ScoreView.ResetEntries();
        var scores = AGame.Service<ScoreManager>();
        AddCategory(player, ExplorationCategoryTitle, ScoreView.ExplorationCategoryIcon, scores.ExplorationActions);
        AddCategory(player, EconomyCategoryTitle, ScoreView.EconomyCategoryIcon, scores.EconomyActions);
        AddCategory(player, CombatCategoryTitle, ScoreView.CombatCategoryIcon, scores.CombatActions);
        ShowRanking(players);
        ScoreView.SetupShowDetailsButton();
    }

    private void AddCategory(HexPlayer player, string title, Sprite? icon, IReadOnlyList<ScoreAction> actions)
    {
        ScoreView.AddEntry(title, icon, actions.Sum(player.GetScore), useShadowDiffer: true, isTotal: true);
        foreach (var action in actions)
            ScoreView.AddEntry(action.Title, null, player.GetScore(action), useShadowDiffer: false, isTotal: false);
    }

    /// <summary>Those with as many points keep the order of the match.</summary>
    private void ShowRanking(IReadOnlyList<ABasePlayer> players)
    {
        ScoreView.ResetOtherPlayers();
        var place = 0;
        foreach (var player in players.Cast<HexPlayer>().OrderByDescending(player => player.GetTotalScore()))
        {
            var isShaded = place++ % 2 == 1;
            if (player.PlayerNumber != 0)
                ScoreView.AddPlayerOrdered(new ScoreViewPlayer(player.PlayerName ?? "", Brighten(player.BaseData.Color), player.GetTotalScore(),
                    Winner: false, Surrended: false, player.BaseData.IsDefeated, isShaded, player.IsLocalPlayer));
        }
    }

    private static Color Brighten(Color color) => new(color.R * NameBrightness, color.G * NameBrightness, color.B * NameBrightness, color.A);
}
