using Engine.Ui;

namespace UI.LevelUI;

/// <summary>Stands at the end of a row of offers that is too long, and unfolds it.</summary>
public sealed class CellActionShowAllButtonController : Component
{
    [Authored] public Text? NotShownCountText;
    [Authored] private Button _showAllButton = null!;

    public Button ShowAllButton => _showAllButton;

    public void SetShowAllButton(int numberOfNotShownItems) => NotShownCountText.OrNull()?.Value = numberOfNotShownItems.ToString();
}
