/*
 * Runs the window that pages through other games and sends the player to the store. Prepare builds
 * the pages and selector buttons from the context; a pressed selector and a scrolled page both go
 * to SetCurrentCrossPromotion, which keeps _currentSelectedIndex and fills in name, icon and
 * reward. Download opens the store address, starts Claim and closes the window, and Claim asks
 * CrossPromotionManager for the reward after a short wait.
 */
using Engine.Ui;
using Tavu.ExtensionMethods;
using Tavu.Rewards;
using Tavu.StateControls.Toggle;
using UI;
using UI.Menu;

namespace Tavu.Services;

/// <param name="Packages">In the order in which they are shown.</param>
/// <param name="Source">Where the player has come from, for the store.</param>
public sealed record CrossPromotionWindowContext(List<CrossPromotionResourcesPackage> Packages, string Source, int StartIndex = 0);

/// <summary>Pages through other games of ours, and leads to the store.</summary>
public sealed class CrossPromotionWindowController : WindowControllerExtended<CrossPromotionWindowContext>
{
    private const int MostPages = 6;
    /// <summary>
    /// Already escaped, so that %3D and %26 stay inside the one referrer parameter. It begins with
    /// &amp;, so the address it is added to needs a query already.
    /// </summary>
    private const string Referrer = "&referrer=utm_medium%3DWindowAd%26utm_source%3DWindow_CP";

    /// <summary>Seconds from the way to the store to the reward, where nobody can tell whether the game was got.</summary>
    private const float ClaimDelay = 1;

    [Authored] private Text _GameName = null!;
    [Authored] private Image _ThumbImage = null!;
    [Authored] private Button _DownloadButton = null!;
    [Authored] private SnapScroll _GamePreviewScroller = null!;
    [Authored] private RewardDefinitionDisplayController _RewardDisplay = null!;
    [Authored] private PrefabInstancer<CrossPromotionWindowPackageSelectorButton> _SelectorButtonsInstancer = null!;
    [Authored] private PrefabInstancer<CrossPromotionGamePreviewPage> _GamePreviewsInstancer = null!;

    private CrossPromotionWindowContext _context = null!;
    private int _currentSelectedIndex;

    private static AppDataSO History => SaveData.ApplicationData;

    protected override void Prepare(CrossPromotionWindowContext context)
    {
        _context = context;
        // Matches no page, so the first selection gets past the check for an unchanged index, even
        // for page 0 or when the window is prepared again.
        _currentSelectedIndex = -1;
        var pages = Math.Min(context.Packages.Count, MostPages);
        _GamePreviewsInstancer.SetCount(pages);
        _GamePreviewScroller.RemoveAllPages();
        _GamePreviewsInstancer.ForEachActive((i, page) =>
        {
            page.Show(context.Packages[i]);
            _GamePreviewScroller.AddPage(page.SceneObject);
        });
        // Comes after the pages are added and before the selection below scrolls to one of them.
        _GamePreviewScroller.UpdateLayout();
        _SelectorButtonsInstancer.SetCount(pages);
        // Chosen is assigned, not added to, so a button that is used again does not keep its
        // earlier action.
        _SelectorButtonsInstancer.ForEachActive((i, button) => button.Chosen = () => SetCurrentCrossPromotion(i));
        // Without pages the index stays -1, which Download would use to look into the list.
        _DownloadButton.Interactable = pages > 0;
        if (pages > 0)
            SetCurrentCrossPromotion(context.StartIndex);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _DownloadButton.Clicked.Add(Download);
        _GamePreviewScroller.PageChanged.Add(SetCurrentCrossPromotion);
    }

    private void SetCurrentCrossPromotion(int index)
    {
        // GoTo may report the page change back to this method. As the index is stored before
        // scrolling, that second call ends here and the impression is counted once.
        if (index == _currentSelectedIndex)
            return;
        _currentSelectedIndex = index;
        _GamePreviewScroller.GoTo(index);
        _SelectorButtonsInstancer.ForEachActive((i, button) => button.IsFilled = i == index);
        var package = _context.Packages[index];
        // These counts decide the order the next time the window is opened; the list in the open
        // window was sorted before and does not shift.
        History.IncrementCrossPromotionImpressions(package.AppPackage);
        _GameName.Value = package.Name;
        _ThumbImage.SetSprite(package.AppIcon);
        // Cleared first, since a game without a reward would otherwise show that of the page
        // before.
        _RewardDisplay.CleanDisplay();
        if (AGame.TryGetService(out CrossPromotionManager? manager) && manager.GetPromotionRewardDefinition(package) is { } reward)
            _RewardDisplay.SetRewardDefinition(reward);
    }

    private void Download()
    {
        var package = _context.Packages[_currentSelectedIndex];
        var link = package.AndroidStoreUrl;
        // An address that contains "referrer" is opened as it is. Otherwise the source is escaped
        // and joined on directly, so "Main Menu" ends the address with Window_CPMain%20Menu.
        Device.OpenAddress(link.Contains("referrer", StringComparison.Ordinal) ? link : link + Referrer + Uri.EscapeDataString(_context.Source));
        History.FlagCrossPromotionAsDownloadLinkOpened(package.AppPackage);
        // Started on VevIvaz.Instance and not on this window, which closes on the next line while
        // the claim is still waiting.
        VevIvaz.Instance!.StartRoutine(Claim(package));
        CloseWindow();
    }

    private static IEnumerator Claim(CrossPromotionResourcesPackage package)
    {
        // Raised before the wait, so a game that is not there yet after the delay stays pending,
        // and AttemptToHandlePendingCrossPromotions can pay for it later.
        History.RaiseCrossPromotionRewardPendingFlag(package.AppPackage);
        yield return Wait.RealSeconds(ClaimDelay);
        if (AGame.TryGetService(out CrossPromotionManager? manager))
            manager.AttemptToClaimReward(package);
    }
}

public sealed class CrossPromotionGamePreviewPage : Component
{
    [Authored] private Image _Image = null!;

    public void Show(CrossPromotionResourcesPackage package) => _Image.SetSprite(package.MainPromoGraphic);
}

/// <summary>A dot for each page.</summary>
[Requires(typeof(Button))]
public sealed class CrossPromotionWindowPackageSelectorButton : Component
{
    [Authored] private AToggleableBehaviour _FillActivity = null!;

    public Action? Chosen { get; set; }
    public bool IsFilled { set => _FillActivity.State = value; }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // Added once, and reads Chosen at each press, so Prepare can change the action without
        // touching the click handler.
        Require<Button>().Clicked.Add(() => Chosen?.Invoke());
    }
}
