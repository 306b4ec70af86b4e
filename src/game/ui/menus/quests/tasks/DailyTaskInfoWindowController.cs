/*
 * Fills a window with the rules of one task, the time and starts it has left, and a small table of
 * scores and rewards. Everything is set in Prepare from the task handed over on opening; nothing
 * here listens for later changes.
 */
using Engine.Ui;
using Tavu.Timer.View;
using Tavu.View;
using UI.Menu;

namespace Questboard;

/// <summary>All about a task: its rules, and what which score earns.</summary>
public sealed class DailyTaskInfoWindowController : WindowControllerExtended<DailyTaskDefinition>
{
    /// <summary>
    /// Parts of the target score, one row each: a target of 150 gives rows for 0, 75 and 150.
    /// </summary>
    private static readonly float[] Shares = [0, 0.5f, 1];

    [Authored] private Text Title = null!;
    [Authored] private ScenePicture Picture = null!;
    /// <summary>Only while it is on offer.</summary>
    [Authored] private SceneObject taskActiveToggle = null!;
    [Authored] private SimpleTimerView TimeLeft = null!;
    [Authored] private Text Rivals = null!;
    [Authored] private Text Turns = null!;
    [Authored] private Text Starts = null!;
    [Authored] private Text Words = null!;
    /// <summary>For no score, half of the target and all of it.</summary>
    [Authored] private RowList Steps = null!;

    protected override void Prepare(DailyTaskDefinition task)
    {
        Title.Value = task.NameLocalized;
        Picture.Show(task.BigImage);
        var tasks = AGame.Service<DailyTasksManager>();
        taskActiveToggle.SetActive(tasks.IsTaskActive(task));
        TimeLeft.TimerListener.SetTimerID(tasks.FindTimerID(task));
        var level = task.GetPreview();
        (Rivals.Value, Turns.Value, Starts.Value) = ($"{level.AIPlayers.Count}", $"{level.MaxTurnsLimit}", $"{task.TotalAvailableStarts - task.CurrentStartCount}");
        Words.Value = $"{task.DescriptionLocalized} {Localization.Translate("Task/Rule")}";
        // The rewards depend on the furthest world reached in the normal mode, so it is looked up
        // once for all rows.
        var world = AGame.Service<WorldManager>().GetHighestReachedWorld(WorldModeDiffType.Normal);
        Steps.Fill(Shares, (row, share) =>
        {
            var score = Maths.Round(task.TargetScore * share);
            // The parts of a row are found by name: its template needs Score with a child Number,
            // and Reward, or this fails.
            row.Transform.FindChild("Score")!.FindChild("Number")!.Require<Text>().Value = score.InLanguage();
            row.Transform.FindChild("Reward")!.Require<RewardAmounts>().Show(task.TryGetDisplayRewardForWorld(world, out var reward, score) ? reward : null);
        });
    }
}
