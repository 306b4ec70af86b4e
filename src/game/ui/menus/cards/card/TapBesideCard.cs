using Engine.Ui;

namespace UI.Menu.EquipView;

/// <summary>On the ground of a card's window: a tap beside the frame closes it, as the back key does.</summary>
public sealed class TapBesideCard : Component, IPointerClick
{
    [Authored] private ACardWindow Window = null!;

    public void WhenPointerClick(PointerEvent e) => Window.HandleBackKeyPress();
}
