/*
 * Shows one research on a button and passes the button's click on as OnClicked, with itself as the
 * sender, so that a listener such as ResearchWindowController can read Research to learn which one
 * was pressed.
 */
using Engine.Ui;
using Tavu.CustomUI.DynamicObjectList;
using Tavu.TurnBasedGame.Research;
using UI.ResearchUI;

namespace UI.Window;

/// <summary>Leads to a research that must come first.</summary>
public sealed class ShowResearchButtonController : Component, IClickableComponent
{
    [Authored] private LocalizedText? _researchTitle;
    [Authored] private Button _button = null!;
    [Authored] private ResearchDisplay researchDisplay = null!;

    public event EventHandler? OnClicked;

    public Research? Research { get; private set; }

    public void SetResearch(Research? research)
    {
        // Null changes nothing: Research, title and display stay as the last call left them.
        if (research == null)
            return;
        Research = research;
        _researchTitle.OrNull()?.Term = research.Preset!.TitleTerm;
        researchDisplay.SetResearch(research);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _button.Clicked.Add(OnBtnClicked);
    }

    protected override void WhenDestroyed()
    {
        _button.Clicked.Remove(OnBtnClicked);
        base.WhenDestroyed();
    }

    private void OnBtnClicked() => OnClicked?.Invoke(this, EventArgs.Empty);
}
