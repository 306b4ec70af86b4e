/*
 * Passes clicks on a board item on to listeners, together with the research preset authored for
 * it.
 */
using Tavu.TurnBasedGame.Research;
using UI.ResearchUI;

namespace UI.Window;

/// <summary>Says which research an item of the board stands for.</summary>
public sealed class ResearchPresetUILink : Component
{
    [Authored] public ResearchPreset? ResearchPreset;

    /// <summary>
    /// Looked up at first use, unless it was set from outside.
    /// </summary>
    private ResearchUIController? _uiController;

    public event Action<ResearchPreset>? OnClick;

    /// <summary>On the same object.</summary>
    public ResearchUIController UIController { get => _uiController ??= Require<ResearchUIController>(); set => _uiController = value; }

    /// <summary>
    /// Listeners get the preset as it is, so it has to be authored.
    /// </summary>
    public void HandleOnClick() => OnClick?.Invoke(ResearchPreset!);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // Both events lead to the same handler, so a research that cannot be bought is announced
        // too.
        UIController.OnClickAvailableEvent?.Add(HandleOnClick);
        UIController.OnClickUnavailableEvent?.Add(HandleOnClick);
    }

    protected override void WhenDestroyed()
    {
        UIController.OnClickAvailableEvent?.Remove(HandleOnClick);
        UIController.OnClickUnavailableEvent?.Remove(HandleOnClick);
        base.WhenDestroyed();
    }
}
