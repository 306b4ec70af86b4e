using Engine.Animation;
using Engine.Audio;
using Engine.Ui;
using Tutorials;

namespace UI.LevelUI;

/// <summary>What the player is to do in the scripted first match, and how much of it is done.</summary>
public sealed class LevelObjectiveDisplay : AViewBehaviour
{
    private const string ReachedSound = "HappyStringInstrumentChime";

    [Authored] private LocalizedText objectiveText = null!;
    [Authored] private SceneObject? objectiveParent;
    [Authored] private SceneObject? objectiveCheckmark;
    [Authored] private Text progressText = null!;
    [Authored] private Image progressFill = null!;
    /// <summary>In seconds.</summary>
    [Authored] public float fillAnimDuration = 1;
    /// <summary>How far the box swells when all is done, and when one goal is.</summary>
    [Authored] public Vector3 largePunch = new(0.2f, 0.6f, 0.2f);
    [Authored] public Vector3 smallPunch = new(0.1f, 0.3f, 0.1f);

    private LevelObjectiveData? _currentObjective;
    private bool _isVisible = true;
    private float _currentProgressBarStepSize;
    private Tween? _punch;
    private Tween? _filling;

    public void DisplayNewObjective(LevelObjectiveData newObjective, int index)
    {
        if (!objectiveCheckmark.Exists() || !objectiveParent.Exists())
            return;
        _currentObjective = newObjective;
        _currentProgressBarStepSize = 1f / Math.Max(1, newObjective.GetKeyObjectivesCount());
        var hasReachedGoal = newObjective.GetHexTutorialStep(Math.Max(0, index - 1))!.IsKeyObjective;
        objectiveParent.SetActive(_isVisible);
        objectiveCheckmark.SetActive(false);
        UpdateProgressBar(newObjective.GetFinishedKeyObjectivesCount(Math.Max(0, index)), hasReachedGoal);
        if (hasReachedGoal)
            SoundSystem.Play(ReachedSound);
        var term = newObjective.GetHexTutorialStep(index)!.ObjectiveTitleTerm.Term;
        if (term != objectiveText.Term)
            objectiveText.Term = term;
    }

    public void UpdateProgressBar(int currentKeyStepIndex, bool animatePunch)
    {
        if (_currentObjective == null)
            return;
        EndMovement();
        var reached = Math.Max(0, currentKeyStepIndex);
        progressText.Value = $"{reached}/{_currentObjective.GetKeyObjectivesCount()}";
        var target = _currentProgressBarStepSize * reached;
        if (target > 0 && animatePunch)
            Punch(smallPunch, 0.2f, vibrato: 1, () => _filling = progressFill.TweenFillAmount(target, fillAnimDuration));
        else
            progressFill.FillAmount = target;
    }

    public void SetObjectiveListAsCompleted()
    {
        EndMovement();
        var count = _currentObjective?.GetKeyObjectivesCount() ?? 0;
        progressFill.FillAmount = 1;
        progressText.Value = $"{count}/{count}";
        objectiveCheckmark?.SetActive(true);
        Punch(largePunch, 0.3f, vibrato: 2, null);
    }

    /// <summary>Makes room for what stands in the same place. A match without a goal shows none afterwards either.</summary>
    public void SetObjectiveDisplayVisibility(bool visible)
    {
        _isVisible = visible;
        objectiveParent?.SetActive(visible && _currentObjective != null);
    }

    /// <summary>What comes next begins at the size of rest, and with a bar of its own.</summary>
    private void EndMovement()
    {
        _punch?.Complete();
        _filling?.Kill();
    }

    private void Punch(Vector3 size, float seconds, int vibrato, Action? after) =>
        _punch = objectiveParent!.Transform.TweenPunchScale(size, seconds, vibrato, elasticity: 0).OnComplete(() => after?.Invoke());
}
