/*
 * Shows a technology in a clickable view and answers a click by sending ShowTechnologyPopupEvent
 * with the preset, which ResearchWindowController takes to open its popup. Clicks are heard only
 * between OnShow and OnHide.
 */
using Tavu.TurnBasedGame.Research;

namespace UI.ResearchUI;

/// <summary>A technology that tells more about itself when it is pressed.</summary>
public sealed class TechnologyButtonController : ParentViewBehaviour
{
    public const string ShowTechnologyPopupEvent = "_ShowTechPopupEvt";

    [Authored] public ClickableBaseItemView View = null!;
    [Authored] private TechnologyPreset? _technologyPreset;

    public void SetTechnology(TechnologyPreset? technologyPreset)
    {
        _technologyPreset = technologyPreset;
        View.SetIcon(technologyPreset?.Icon);
        // With null the icon has been set to null, but the title and description keep their last
        // terms.
        if (technologyPreset == null)
            return;
        View.SetTitleTerm(technologyPreset.TitleTerm);
        View.SetDescriptionTerm(technologyPreset.DescriptionTerm);
    }

    protected override void OnShow()
    {
        base.OnShow();
        View.AddListener(OnTechBtnClicked);
    }

    protected override void OnHide()
    {
        View.RemoveListener(OnTechBtnClicked);
        base.OnHide();
    }

    private void OnTechBtnClicked()
    {
        if (_technologyPreset.Exists())
            SendGameEvent(ShowTechnologyPopupEvent, _technologyPreset, skipSelfHandle: true);
    }
}
