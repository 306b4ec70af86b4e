namespace UI.LevelUI;

/// <summary>The banner of a new turn.</summary>
public sealed class NewTurnPopupController : Component
{
    public const int NoLimit = -1;

    public void Show(int turnNumber, int turnLimit, int income, bool isLastTurn) { }
}
