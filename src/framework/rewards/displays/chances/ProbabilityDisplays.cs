/*
 * Shows the chance held by a RandomRewardDefinitionDisplay on the same object as a number, a
 * toggle or a phrase. The base class subscribes to that display while shown and calls
 * UpdateDisplay, which each subclass fills in for its own output.
 */
using Engine.Ui;
using Tavu.StateControls.Toggle;
using Tavu.View.Behaviour;

namespace Tavu.Rewards;

/// <summary>Follows the chance that the display on its object shows.</summary>
public abstract class AProbabilityDisplay : AViewBehaviour
{
    private RandomRewardDefinitionDisplay? _followed;

    public abstract void UpdateDisplay(RandomRewardDefinitionDisplay display);

    protected override void OnShow()
    {
        base.OnShow();
        _followed = Get<RandomRewardDefinitionDisplay>();
        if (_followed == null)
            return;
        _followed.OnDisplayChanged += OnDisplayChanged;
        // Changes made while this was hidden raised no call here, so the current state is read at
        // once.
        UpdateDisplay(_followed);
    }

    protected override void OnHide()
    {
        base.OnHide();
        if (_followed != null)
            _followed.OnDisplayChanged -= OnDisplayChanged;
        // The display is looked up anew on the next show.
        _followed = null;
    }

    private void OnDisplayChanged(object sender, EventArgs arguments)
    {
        if (sender is RandomRewardDefinitionDisplay display)
            UpdateDisplay(display);
    }
}

public sealed class ProbabilityNumericDisplay : AProbabilityDisplay
{
    [Authored] private Text? ProbabilityText;

    public override void UpdateDisplay(RandomRewardDefinitionDisplay display)
    {
        // A certain reward reads 100% here, because its NormalizedProbability is 1.
        if (ProbabilityText.Exists())
            ProbabilityText.Value = $"{display.NormalizedProbability * 100:0.##}%".InLanguage();
    }
}

/// <summary>On for rewards that are left to chance.</summary>
public sealed class ProbabilityToggleDisplay : AProbabilityDisplay
{
    [Authored] private AToggleableBehaviour? ProbabilityToggle;

    public override void UpdateDisplay(RandomRewardDefinitionDisplay display)
    {
        // Reads the flag, not the number: a chance of 1 that is still left to a random mode keeps
        // the toggle on.
        if (ProbabilityToggle.Exists())
            ProbabilityToggle.State = !display.IsRandomTurnedOff;
    }
}

/// <summary>Says it in words.</summary>
public sealed class ProbabilityVerbalDisplay : AProbabilityDisplay
{
    [Authored] private LocalizedText? LocalizedProbability;
    [Authored] private AProbabilityTranslator? ProbabilityTranslator;

    public override void UpdateDisplay(RandomRewardDefinitionDisplay display)
    {
        // A translator must be assigned wherever the text is. It returns a term, which is handed
        // to the text untranslated.
        if (LocalizedProbability.Exists())
            LocalizedProbability.Term = ProbabilityTranslator!.GetTermForProbability(display.NormalizedProbability);
    }
}
