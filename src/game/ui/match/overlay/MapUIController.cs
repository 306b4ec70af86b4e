using Engine.Ui;

namespace UI.LevelUI;

/// <summary>Makes the plates, numbers and signs that stand over the map.</summary>
public sealed class MapUIController : AMapUIController
{
    [Authored] public CanvasGroup MapUICanvasGroup = null!;

    public override IMapObjectUIController? CreateMapUI(IMapEntity forMapEntity) => null;

    public void SetInteractible(bool state) => MapUICanvasGroup.Interactable = state;
}
