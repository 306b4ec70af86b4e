using Engine.Ui;
using Questboard;

namespace UI.LevelUI;

/// <summary>How the player stands in the running match: points by what they were earned for, and all players by rank.</summary>
public sealed class IngameScoreWindowController : BaseWindowController
{
    [Authored] public ScoreView ScoreView = null!;
    /// <summary>How the match is won, or what a daily task asks for.</summary>
    [Authored] private Text Goal = null!;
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
            ScoreView.Fill(player, players, ExplorationCategoryTitle, EconomyCategoryTitle, CombatCategoryTitle);
        Goal.Value = DailyTaskDefinition.TryGetPlayed(out var task)
            ? Localization.TranslateWith("Task/Goal", ("Score", task.TargetScore.InLanguage()), ("More", task.TargetScoreWhenLost.InLanguage()))
            : Localization.Translate("Score/Goal");
        base.PrepareToOpenWindow(context);
    }
}
