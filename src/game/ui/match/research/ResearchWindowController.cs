using Engine.Ui;
using Tavu.CustomUI.DynamicObjectList;
using Tavu.StateControls.Toggle;
using Tavu.TurnBasedGame.Research;
using Tavu.View.Window.Events;
using UI.ResearchUI;

namespace UI.Window;

/// <summary>What a research teaches, and what it costs or what must come before it.</summary>
public sealed class ResearchWindowController : BaseWindowController
{
    /// <summary>Asks the board to explain another research in the place of this one.</summary>
    public const string ShowOnBoardEvent = "_ShowOnBoard";

    [Authored] public LocalizedText? ResearchTitle;
    [Authored] public CurrencyDisplay Price = null!;
    /// <summary>On once nothing must come before it.</summary>
    [Authored] public AToggleableBehaviour Available = null!;
    /// <summary>On while the player can pay it.</summary>
    [Authored] public AToggleableBehaviour Purchasable = null!;
    /// <summary>On when it is known.</summary>
    [Authored] public AToggleableBehaviour Purchased = null!;
    [Authored] public SceneObject TechInfoPrefab = null!;
    [Authored] public Transform TechInfoParent = null!;
    [Authored] public SceneObject PrerequisiteButtonPrefab = null!;
    [Authored] public Transform PrerequisiteButtonParent = null!;
    [Authored] public WindowDefinition? TechnologyPopupWindow;
    /// <summary>Shows what must come first.</summary>
    [Authored] public WindowDefinition? ResearchPopupWindow;
    [Authored] public Button PurchaseButton = null!;
    [Authored] private ResearchDisplay researchDisplay = null!;

    /// <summary>Not needed beside the board, which closes with all that belongs to it.</summary>
    [Authored] private SceneObject? _close;
    [Authored] private LocalizedText? _prerequisiteWords;
    [Authored, Term] private string _learnFirst = "";
    /// <summary>Any of several opens it.</summary>
    [Authored, Term] private string _learnOneOf = "";

    private Params? _researchParams;
    private Research? _displayedResearch;
    private DynamicSceneObjectList<TechnologyInfoController>? _technologyInfo;
    private DynamicButtonList<ShowResearchButtonController>? _researchPrerequisites;

    /// <param name="IsBesideBoard">The board can be seen and used next to it.</param>
    public sealed record Params(ATechPlayer TargetPlayer, ResearchPreset ResearchPreset, bool IsBesideBoard = false);

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        _researchParams = context as Params ?? throw new ArgumentNullException(nameof(context), "The research window needs a research");
        _displayedResearch = _researchParams.TargetPlayer.ResearchTree.GetResearch(_researchParams.ResearchPreset);
        PurchaseButton.Clicked.Remove(OnPurchaseClicked);
        PurchaseButton.Clicked.Add(OnPurchaseClicked);
        // It may lie where the card of another research was clicked away.
        PurchaseButton.Deafen();
        _close?.SetActive(!_researchParams.IsBesideBoard);
    }

    public override void ShowWindow()
    {
        UpdateView();
        base.ShowWindow();
    }

    public override void HideWindow()
    {
        base.HideWindow();
        UnlinkButtons();
    }

    /// <summary>The board has the only cross for both, and the key does the same.</summary>
    public override void HandleBackKeyPress()
    {
        if (_researchParams is { IsBesideBoard: true })
            SendGameEvent(CloseWindowEvent.EventName, new CloseWindowEvent(immediately: false), skipSelfHandle: true);
        else
            base.HandleBackKeyPress();
    }

    public override void OnWindowClosed(bool onPreload)
    {
        PurchaseButton.Clicked.Remove(OnPurchaseClicked);
        _researchParams = null;
        _displayedResearch = null;
        UnlinkButtons();
        base.OnWindowClosed(onPreload);
    }

    /// <summary>Leaves out those that speak for themselves.</summary>
    public void ShowTechnologies(IReadOnlyList<Technology>? technologies)
    {
        _technologyInfo ??= new(TechInfoPrefab, TechInfoParent);
        _technologyInfo.Fill([.. (technologies ?? []).Where(technology => technology.Preset is { ShowInResearch: true })],
            (view, technology) => view.SetTechnology(technology.Preset));
    }

    protected override void HandleGameEvent(string eventID, out bool stopPropagation, object? param)
    {
        stopPropagation = eventID == TechnologyButtonController.ShowTechnologyPopupEvent;
        if (!stopPropagation)
            base.HandleGameEvent(eventID, out stopPropagation, param);
        else if (TechnologyPopupWindow.Exists())
            VevIvaz.WindowManager.OpenWindow(TechnologyPopupWindow, this, param);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // What designers have put there to see how it looks.
        foreach (var parent in (Transform[])[PrerequisiteButtonParent, TechInfoParent])
            foreach (var child in parent.Children)
                DestroyNow(child.SceneObject);
    }

    private void UpdateView()
    {
        if (_displayedResearch is not { } research || _researchParams is not { TargetPlayer: var player })
            return;
        var cost = player.ResearchTree.GetResearchCost(research, player);
        ShowTechnologies(research.Technologies);
        ResearchTitle.OrNull()?.Term = research.Preset!.TitleTerm;
        researchDisplay.SetResearch(research);
        Available.State = research.IsAvailable;
        if (!research.IsAvailable)
        {
            ShowPrerequisites(player.ResearchTree.GetResearchPrerequisite(research) ?? []);
            return;
        }
        Price.SetAmount(cost);
        Purchasable.State = player.Wallet.HasEnoughCurrency(cost);
        Purchased.State = research.IsUnlocked;
    }

    private void ShowPrerequisites(Research[] prerequisites)
    {
        UnlinkButtons();
        if (_prerequisiteWords.Exists())
            _prerequisiteWords.Term = prerequisites.Length > 1 ? _learnOneOf : _learnFirst;
        _researchPrerequisites ??= new(PrerequisiteButtonPrefab, PrerequisiteButtonParent);
        _researchPrerequisites.Fill(prerequisites, (button, research) =>
        {
            button.OnClicked += OnPrerequisiteClicked;
            button.SetResearch(research);
        });
    }

    private void UnlinkButtons() => _researchPrerequisites?.CallOnRest(0, button => button.OnClicked -= OnPrerequisiteClicked);

    /// <summary>The rules ask once more whether the player can pay.</summary>
    private void OnPurchaseClicked()
    {
        MapEvents.Raise(new UnlockResearchPAEvent(_researchParams!.TargetPlayer, _researchParams.ResearchPreset));
        CloseWindow();
    }

    /// <summary>What was learned above this window may have opened its own research.</summary>
    private void ShowWhatIsOpenNow()
    {
        if (_researchParams != null)
            UpdateView();
    }

    private void OnPrerequisiteClicked(object sender, EventArgs arguments)
    {
        if (sender is not ShowResearchButtonController { Research.Preset: { } preset })
            return;
        if (_researchParams!.IsBesideBoard)
            SendGameEvent(ShowOnBoardEvent, preset, skipSelfHandle: true);
        else
            VevIvaz.WindowManager.OpenWindow(ResearchPopupWindow, this, new Params(_researchParams.TargetPlayer, preset), _ => ShowWhatIsOpenNow());
    }
}
