using Engine.Ui;
using UI.LevelUI;

namespace UI.Menu;

/// <summary>Says what the chosen level is like: rivals, turns, and what a victory pays.</summary>
public sealed class LevelFacts : Component
{
    [Authored] private Text _about = null!;
    /// <summary>With the level, the rivals and the turns.</summary>
    [Authored, Term] private string _aboutTerm = "";
    [Authored] private Text _gold = null!;
    [Authored] private Text _experience = null!;

    /// <param name="levelIndex">From 0.</param>
    public void Show(WorldDefinition world, int levelIndex)
    {
        var level = AGame.Service<AdaptiveDifficultyManager>().GetPreview(world, levelIndex);
        _about.Value = Localization.TranslateWith(_aboutTerm, ("Level", $"{levelIndex + 1}"), ("Rivals", $"{level.AIPlayers.Count}"), ("Turns", $"{level.MaxTurnsLimit}"));
        var rewards = AfterLevelRewards.OfVictory(world, levelIndex + 1);
        (_gold.Value, _experience.Value) = (rewards.Gold.Value.InLanguage(), rewards.Experience.InLanguage());
    }
}
