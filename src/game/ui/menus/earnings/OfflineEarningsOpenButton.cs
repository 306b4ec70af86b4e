using Engine.Ui;
using Shop;
using Tavu.StateControls.Toggle;

namespace UI.Menu;

/// <summary>Leads to what gathers while the player is away, once he has the talent for it.</summary>
public sealed class OfflineEarningsOpenButton : AViewBehaviour
{
    [Authored] private Button button = null!;
    [Authored] private AToggleableBehaviour buttonToggle = null!;

    private static OfflineEarningsManager Earnings => AGame.Service<OfflineEarningsManager>();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        button.Clicked.Add(static () => Earnings.OpenEarningsWindow());
    }

    protected override void OnShow()
    {
        base.OnShow();
        buttonToggle.State = Earnings.EarningsEnabled;
    }
}
