/*
 * Fills a window with a title, a description and a numbered list of steps. The argument carries
 * only terms, which the text components receive as they are. The list is first brought to the
 * number of steps, then each active row gets its own step.
 */
using Engine.Ui;
using UI.Menu;

namespace UI.LevelUI;

/// <summary>Tells step by step how something is done.</summary>
public sealed class HintWindowController : WindowControllerExtended<HintWindowController.HintInputArgument>
{
    /// <summary>All of them terms.</summary>
    public sealed record HintInputArgument(string TitleTerm, string DescriptionTerm, string[]? Steps)
    {
        /// <summary>
        /// Gives an argument with empty terms and no steps, whose properties can then be set one by
        /// one.
        /// </summary>
        public HintInputArgument() : this("", "", null) { }

        [Authored, Term] public string TitleTerm { get; init; } = TitleTerm;
        [Authored, Term] public string DescriptionTerm { get; init; } = DescriptionTerm;
        [Authored, Term] public string[]? Steps { get; init; } = Steps;
    }

    [Authored] private LocalizedText _titleLocalize = null!;
    [Authored] private LocalizedText _descLocalize = null!;
    [Authored] private PrefabInstancer<HintStepController> _stepsList = null!;

    protected override void Prepare(HintInputArgument context)
    {
        _titleLocalize.Term = context.TitleTerm;
        _descLocalize.Term = context.DescriptionTerm;
        // Missing steps count as none, so the list is set to zero rows.
        var steps = context.Steps ?? [];
        // Must come before the loop, which uses the row's index to look into the steps.
        _stepsList.SetCount(steps.Length);
        _stepsList.ForEachActive((index, row) => row.SetStep(steps[index], index));
    }
}

public sealed class HintStepController : ParentViewBehaviour
{
    [Authored] public LocalizedText? StepLocalize;
    [Authored] public Text? NumberText;

    /// <param name="number">From 0.</param>
    public void SetStep(string StepTerm, int number)
    {
        StepLocalize.OrNull()?.Term = StepTerm;
        // Index 0 shows as "1)". A row without this text, or without the one above, simply leaves
        // it out.
        NumberText.OrNull()?.Value = $"{number + 1})";
    }
}
