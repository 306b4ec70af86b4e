using Engine.Ui;
using Tavu.StateControls.Toggle;

namespace Tavu.Services;

/// <summary>Leads to other games of ours, and calls out now and then.</summary>
[Requires(typeof(Button))]
public sealed class CrossPromoButtonController : ParentViewBehaviour
{
    /// <summary>Tells the store which button it was.</summary>
    [Authored] private string _SourceId = "";
    [Authored] private Text _CallToActionText = null!;
    [Authored] private AToggleableBehaviour _ButtonAvailabilityToggle = null!;
    [Authored] private AToggleableBehaviour _CallToActionVisibiltyToggle = null!;

    private static CrossPromotionManager Manager => AGame.Service<CrossPromotionManager>();

    /// <summary>Also while there is nothing to show, which may change.</summary>
    protected override void OnWanted(bool isWanted)
    {
        base.OnWanted(isWanted);
        if (!isWanted)
        {
            Require<Button>().Clicked.Remove(Open);
            Manager.Changed.RemoveListener(UpdateState);
            return;
        }
        Require<Button>().Clicked.Add(Open);
        Manager.Changed.AddListener(UpdateState);
        UpdateState();
    }

    private void Open() => Manager.OpenPopupWindow(_SourceId);

    private void UpdateState()
    {
        _ButtonAvailabilityToggle.State = Manager.CanCrossPromotionBeShown;
        _CallToActionVisibiltyToggle.State = Manager.IsCallToActionActive;
        _CallToActionText.Value = Manager.CallToActionText;
    }
}
