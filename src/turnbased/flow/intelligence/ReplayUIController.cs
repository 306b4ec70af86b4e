/*
 * Connects two buttons and a text to a ReplayActionsIntelligence. Each click passes its command on
 * and then refreshes the panel from the state that results. Setting ReplayIntelligence refreshes
 * nothing, so UpdateDisplay has to be called after it.
 */
using Engine.Ui;
using Tavu.StateControls.Toggle;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>The panel with which a tester steps through a recorded turn.</summary>
public class ReplayUIController : Component
{
    /// <summary>On while there is something to replay.</summary>
    [Authored] public AToggleableBehaviour? ShowHideToggle;
    [Authored] public Button InvokeActionButton = null!;
    /// <summary>Hands the turn to the player's own brain.</summary>
    [Authored] public Button StartOriginalAIButton = null!;
    [Authored] public Text ActionInfoText = null!;

    public ReplayActionsIntelligence? ReplayIntelligence { get; set; }

    public void UpdateDisplay()
    {
        if (ReplayIntelligence == null)
            return;
        // Stays true after the last action: with 3 events the index ends at 3, not -1, so the
        // panel remains and the text says that no action is available.
        var hasActions = ReplayIntelligence.HasReplayActionsForPlayer();
        if (hasActions)
        {
            ActionInfoText.Value = ReplayIntelligence.GetNextActionInfo();
            // Hidden for a local player's brain, because StartOriginalAI returns at once for it.
            StartOriginalAIButton.SceneObject.SetActive(ReplayIntelligence.ActiveBrain is not { IsLocalPlayer: true });
        }
        if (ShowHideToggle != null)
            ShowHideToggle.State = hasActions;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        InvokeActionButton.Clicked.Add(HandleInvokeActionClick);
        StartOriginalAIButton.Clicked.Add(HandleStartOriginalAIClick);
    }

    protected override void WhenDestroyed()
    {
        InvokeActionButton.Clicked.Remove(HandleInvokeActionClick);
        StartOriginalAIButton.Clicked.Remove(HandleStartOriginalAIClick);
        base.WhenDestroyed();
    }

    private void HandleInvokeActionClick()
    {
        // Does nothing while a map event is playing; the index then stays put and the same action
        // is shown again.
        ReplayIntelligence?.PlayAction();
        UpdateDisplay();
    }

    private void HandleStartOriginalAIClick()
    {
        ReplayIntelligence?.StartOriginalAI();
        UpdateDisplay();
    }
}
