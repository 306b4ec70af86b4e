/*
 * Fills icon, title and description from a brain and keeps that brain, so that derived rows can
 * send it along with their events.
 */
using Engine.Ui;
using Tavu.TurnBasedGame.AI;

namespace UI.LevelUI;

/// <summary>Introduces a computer player.</summary>
public class AutoplayBrainTypeDisplay : ParentViewBehaviour
{
    [Authored] private Image? _Icon;
    [Authored] private Text? _Title;
    [Authored] private Text? _Desctiption;

    /// <summary>The one that is shown.</summary>
    protected PlayerBrain? Brain { get; private set; }

    public void DisplayBrain(PlayerBrain brain)
    {
        // Kept even if a picture or text is not assigned, since the rows' events depend on it.
        Brain = brain;
        _Icon?.Sprite = brain.Icon;
        _Title?.Value = brain.Title;
        _Desctiption?.Value = brain.Description;
    }
}
