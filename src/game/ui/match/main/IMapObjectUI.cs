namespace UI.LevelUI;

/// <summary>A panel about the thing that the player has chosen on the map.</summary>
public interface IMapObjectUI
{
    /// <param name="target">A cell or a unit. Panels leave out what they are not about.</param>
    void DisplayUI(AGameStateController gameStateController, object target);
    void HideUI();
}
