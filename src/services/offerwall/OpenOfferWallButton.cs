/*
 * Keeps a button in step with whether the ads service has an offer wall ready, and opens the wall
 * on a press. OnWanted attaches the handlers for the press and for the two ads signals, and they
 * all end in UpdateState, which shows the result in the way that WhenOfferWallAvailabilityChanged
 * selects. The ads service is looked up anew at each use and may be absent, which counts as not
 * ready.
 */
using Engine.Ui;
using Tavu.StateControls.Toggle;

namespace Tavu.Adverts.OfferWallUtils;

/// <summary>Opens the wall of offers, and shows whether there is one.</summary>
[Requires(typeof(Button))]
public sealed class OpenOfferWallButton : ParentViewBehaviour
{
    public enum ActionOnOfferWallAvailabilityChanged { SetButtonInteractable, SetToggle, SetButtonActive, SetGraphicAlpha, DispatchEvent }

    private const float AlphaWithout = 0.5f;

    [Authored] public ActionOnOfferWallAvailabilityChanged WhenOfferWallAvailabilityChanged;
    [Authored] private AToggleableBehaviour? _toggleableBehaviour;
    /// <summary>What the network calls this button.</summary>
    [Authored] private string PlacementID = "";

    public Button Button => Require<Button>();

    /// <summary>The wall did not open.</summary>
    public Signal SignalOfferWallAvailable { get; } = new();
    public Signal<bool> SignalOfferWallVisible { get; } = new();

    /// <summary>Also while the button is not there, which it may be for want of a wall.</summary>
    protected override void OnWanted(bool isWanted)
    {
        base.OnWanted(isWanted);
        // Handlers come off before any go on, so a second call with true does not attach them
        // twice and one press does not open the wall twice.
        Button.Clicked.Remove(OnClick);
        if (AGame.TryGetService(out IAds? ads))
        {
            ads.OnOfferWallLoadedChangeSignal.RemoveListener(OnLoadedChange);
            ads.OnOfferWallVisibleChangeSignal.RemoveListener(OnVisibleChange);
        }
        if (!isWanted)
            return;
        Button.Clicked.Add(OnClick);
        ads?.OnOfferWallLoadedChangeSignal.AddListener(OnLoadedChange);
        ads?.OnOfferWallVisibleChangeSignal.AddListener(OnVisibleChange);
        UpdateState(IsOfferWallReady());
    }

    private static bool IsOfferWallReady() => AGame.TryGetService(out IAds? ads) && ads.IsOfferWallReady;

    /// <summary>
    /// The argument is ignored and the service asked again, because readiness also decides the
    /// state in the other paths.
    /// </summary>
    private void OnLoadedChange(bool isLoaded) => UpdateState(IsOfferWallReady());

    private void OnVisibleChange(bool isVisible)
    {
        SignalOfferWallVisible.Dispatch(isVisible);
        UpdateState(IsOfferWallReady());
    }

    private void OnClick()
    {
        // A wall that opens sets the state to false at once, without asking the service; the next
        // loaded or visible signal reads the readiness again.
        if (AGame.TryGetService(out IAds? ads) && ads.ShowOfferWallIfReady(PlacementID))
            UpdateState(false);
        else
            OnFailedToShowOfferWall();
    }

    private void OnFailedToShowOfferWall()
    {
        SignalOfferWallAvailable.Dispatch();
        UpdateState(IsOfferWallReady());
    }

    private void UpdateState(bool ready)
    {
        // DispatchEvent has no case, so nothing on the button changes then; the public signals are
        // dispatched whatever is selected.
        switch (WhenOfferWallAvailabilityChanged)
        {
            case ActionOnOfferWallAvailabilityChanged.SetButtonInteractable:
                Button.Interactable = ready;
                break;
            case ActionOnOfferWallAvailabilityChanged.SetToggle:
                _toggleableBehaviour?.State = ready;
                break;
            case ActionOnOfferWallAvailabilityChanged.SetButtonActive:
                Button.SceneObject.SetActive(ready);
                break;
            case ActionOnOfferWallAvailabilityChanged.SetGraphicAlpha:
                // This changes the look alone: OnClick still answers a press at alpha 0.5, and
                // takes the failure path if the wall is not ready.
                Button.TargetGraphic?.Alpha = ready ? 1 : AlphaWithout;
                break;
        }
    }
}
