using UI.Menu.EquipView;

namespace UI.Menu;

/// <summary>The player arrives at an army that is all there.</summary>
public sealed class ArmyScreenController : ScreenControllerExtended
{
    [Authored] private EquipmentDisplayController Army = null!;

    public override IEnumerator InitializeScreen() => Army.FillIn();
}
