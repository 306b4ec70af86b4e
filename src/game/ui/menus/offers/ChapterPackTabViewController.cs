/*
 * Lists the chapter packs that can be bought as pages of a scroller, filtered by the chosen mode.
 * Showing the tab, pressing a mode button and completing a purchase all end in UpdateOffers, which
 * rebuilds rows and pages from the manager's present list. The chosen mode is kept in
 * _currentState, so a purchase refreshes the list without changing the mode. The arrows are set
 * again after each rebuild and each change of page.
 */
using Engine.Ui;
using Tavu.StateControls.StateChange;
using Tavu.View;

namespace Shop.ChapterPacks.UI;

/// <summary>The packs of the isles, those of summer or those of winter.</summary>
public sealed class ChapterPackTabViewController : ShopTabViewItem
{
    /// <summary>What the player looks at.</summary>
    private enum ModeSelectorState { Disabled, Normal, Hard }

    /// <summary>As many as are seen at a time.</summary>
    private const int PagesPerClick = 3;

    [Authored] private SnapScroll scroller = null!;
    [Authored] private ScrollView scrollRect = null!;
    [Authored] private RowList contentRoot = null!;
    [Authored] private AMultiStateBehaviour modeSwitcher = null!;
    [Authored] private Button normalPacksButton = null!;
    [Authored] private Button hardPacksButton = null!;
    /// <summary>Gone until there are isles in winter.</summary>
    [Authored] private SceneObject ModeChoice = null!;
    [Authored] private SceneObject noOffersText = null!;
    [Authored] private Button Back = null!;
    [Authored] private Button Forward = null!;

    private ModeSelectorState _currentState;

    private static ChapterPacksManager Packs => AGame.Service<ChapterPacksManager>();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        normalPacksButton.Clicked.Add(() => SetMode(ModeSelectorState.Normal));
        hardPacksButton.Clicked.Add(() => SetMode(ModeSelectorState.Hard));
        Back.Clicked.Add(() => scroller.GoTo(scroller.Page - PagesPerClick));
        Forward.Clicked.Add(() => scroller.GoTo(scroller.Page + PagesPerClick));
        scroller.PageChanged.Add(_ => UpdateArrows());
    }

    protected override void OnShow()
    {
        base.OnShow();
        AGame.Service<PurchaseManager>().Purchased.AddListener(OnPurchased);
        ModeChoice.SetActive(AGame.Service<WorldManager>().ModeUnlocked(WorldModeDiffType.Hard));
        // Each showing starts in Normal, whatever was chosen before, or in Disabled if there is
        // nothing to sell.
        SetMode(Packs.HasAnyAvailableOffers() ? ModeSelectorState.Normal : ModeSelectorState.Disabled);
    }

    protected override void OnHide()
    {
        if (AGame.TryGetService(out PurchaseManager? counter))
            counter.Purchased.RemoveListener(OnPurchased);
        base.OnHide();
    }

    private void OnPurchased(PurchasedProduct product) => UpdateOffers();

    private void SetMode(ModeSelectorState state)
    {
        _currentState = state;
        modeSwitcher.ApplyState(state);
        UpdateOffers();
    }

    /// <summary>
    /// Rows must be filled before they are added as pages, and the layout updated before the arrows
    /// are set, because those read the scroller's page and last page.
    /// </summary>
    private void UpdateOffers()
    {
        var available = Packs.GetAllAvailableOffers();
        // One whose isle belongs to no campaign is shown in both.
        var otherMode = _currentState == ModeSelectorState.Hard ? WorldModeDiffType.Normal : WorldModeDiffType.Hard;
        // Leaves out only the opposite mode. Disabled counts as Normal here, so it too leaves out
        // Hard.
        var shown = available.FindAll(offer => offer.World!.WorldModeDiff != otherMode);
        scroller.RemoveAllPages();
        contentRoot.Fill<ChapterPackOfferDefinition, ChapterPackItemDisplay>(shown, (item, offer) => item.SetOffer(offer));
        foreach (var item in contentRoot.Rows.ToList())
            scroller.AddPage(item);
        scroller.UpdateLayout();
        // Counts both modes, while the text below looks only at the chosen one. With four packs,
        // all Normal, the Hard list shows the text and still keeps the arrows, since 4 > 3.
        scrollRect.IsEnabled = available.Count > 1;
        noOffersText.SetActive(shown.Count == 0);
        // They stay for both modes: without them the choice beside them would move under the pointer.
        Back.SceneObject.SetActive(available.Count > PagesPerClick);
        Forward.SceneObject.SetActive(available.Count > PagesPerClick);
        UpdateArrows();
    }

    private void UpdateArrows()
    {
        // On page 0 only Forward can work, and on the last page only Back.
        Back.Interactable = scroller.Page > 0;
        Forward.Interactable = scroller.Page < scroller.LastPage;
    }
}
