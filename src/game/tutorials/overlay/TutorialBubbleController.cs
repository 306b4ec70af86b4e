/*
 * Shows and hides the bubble of a step through its animator. ShowBubble only remembers the term;
 * the words change when UpdateBubbleText is called, which therefore has to come after it.
 */
using Engine.Rendering;
using Engine.Animation;
using Engine.Ui;

namespace Tavu.Tutorials;

/// <summary>What is said about a step. Its animation changes the words while nobody can read them.</summary>
public sealed class TutorialBubbleController : Component
{
    private static readonly int Shown = NameId.Of("Shown"), UpdateTrigger = NameId.Of("Update");

    [Authored] private Animator? _bubbleAnimator;
    [Authored] public LocalizedText? BubbleLocalize;

    private string? _nextTerm;

    public Animator? BubbleAnimator => _bubbleAnimator;
    public bool IsShown { get; private set; }

    public void ShowBubble(ATutorialStep step)
    {
        _nextTerm = step.GetBubbleTerm();
        IsShown = true;
        _bubbleAnimator.OrNull()?.SetBool(Shown, true);
        _bubbleAnimator.OrNull()?.SetTrigger(UpdateTrigger);
    }

    /// <summary>
    /// Leaves term and text as they are, so the words stay readable while the bubble goes.
    /// </summary>
    public void HideBubble()
    {
        IsShown = false;
        _bubbleAnimator.OrNull()?.SetBool(Shown, false);
    }

    public void UpdateBubbleText() => BubbleLocalize.OrNull()?.Term = _nextTerm ?? "";
}
