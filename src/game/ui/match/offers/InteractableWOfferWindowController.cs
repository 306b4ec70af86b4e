/*
 * Shows a trader's gift and deals, and remembers whether the gift was claimed. A tap on the gift
 * only sets a flag and redraws; the reward leaves the window as its answer when it closes, so
 * whoever opened it has to hand it over. Deals do not touch the answer: when one is consumed, its
 * place and offer are written into the turn's ledger.
 */
using Engine.Ui;
using Shop;
using Tavu.I2Utils.UniversalTranslation;
using Tavu.Offers;
using Tavu.Purchasing.Display.Buttons;
using Tavu.StateControls.Toggle;
using UI.Menu;

namespace UI.LevelUI;

/// <summary>What a trader has: a gift, which is the answer once it was taken, and up to two deals, which sell themselves.</summary>
public sealed class InteractableWOfferWindowController : WindowControllerExtended
{
    [Authored] private Button closeWindowButton = null!;
    /// <summary>For a song of the bard.</summary>
    [Authored] private ShopDealItemDisplay? adOfferDisplay;
    [Authored] private ShopDealItemDisplay? currencyOfferDisplay;
    [Authored] private Image ingameRewImage = null!;
    [Authored] private I2UniversalTranslationBehaviour ingameRewText = null!;
    [Authored] private Button freeIngameRewardButton = null!;
    /// <summary>On once the gift was taken.</summary>
    [Authored] private AToggleableBehaviour freeIngameRewardClaimedToggle = null!;

    /// <summary>
    /// Cleared at each opening, so a claim at one trader does not count at the next.
    /// </summary>
    private bool _claimedFreeReward;
    private InteractableWOfferWindowContext? _context;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        _claimedFreeReward = false;
        _context = context as InteractableWOfferWindowContext;
        // Null or another kind of context ends the opening here, before SetupWindow reads from it.
        if (_context == null)
        {
            CloseWindowImmediately();
            return;
        }
        closeWindowButton.Clicked.Add(OnButtonCloseClicked);
        SetupWindow();
    }

    public override void ShowWindow()
    {
        base.ShowWindow();
        // Heard only while the window is shown; HideWindow removes it again, so repeated showing
        // does not add it twice.
        freeIngameRewardButton.Clicked.Add(OnFreeIngameRewardClicked);
    }

    public override void HideWindow()
    {
        base.HideWindow();
        freeIngameRewardButton.Clicked.Remove(OnFreeIngameRewardClicked);
    }

    public override void OnWindowClosed(bool onPreload)
    {
        base.OnWindowClosed(onPreload);
        closeWindowButton.Clicked.Remove(OnButtonCloseClicked);
    }

    /// <summary>Nothing that was taken is lost.</summary>
    public override void HandleBackKeyPress() => OnButtonCloseClicked();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // Subscribed once for the window's life, not per opening. The handler reads _context at
        // the moment of the sale, so the place is that of the current trader.
        foreach (var display in new[] { adOfferDisplay, currencyOfferDisplay })
            if (display.OrNull()?.Get<AVCOfferExchangeButton>() is { } button)
                button.OnOfferConsumedEvent += (_, sold) => TurnLedger.Current.Take(_context!.PlaceID, sold.OfferID);
    }

    /// <summary>
    /// Runs at opening and again after a claim; it sets everything from the context and the flag,
    /// so repeating it is harmless.
    /// </summary>
    private void SetupWindow()
    {
        var gift = _context!.FreeReward;
        ingameRewImage.Sprite = gift?.Icon;
        ingameRewText.SetTranslation(gift?.TitleTranslation ?? default);
        freeIngameRewardClaimedToggle.State = _claimedFreeReward;
        Show(adOfferDisplay, _context.ADOffer);
        Show(currencyOfferDisplay, _context.CurrencyOffer);
    }

    /// <summary>What the trader does not have leaves no gap.</summary>
    private static void Show(ShopDealItemDisplay? display, IVirtualCurrencyOfferInstance? offer)
    {
        if (!display.Exists())
            return;
        display.SceneObject.SetActive(offer != null);
        display.SetOffer(offer);
    }

    private void OnFreeIngameRewardClicked()
    {
        // A second tap changes nothing, since the gift is answered once, at closing.
        _claimedFreeReward = true;
        SetupWindow();
    }

    /// <summary>
    /// Cross and back key both end here; an unclaimed gift gives null.
    /// </summary>
    private void OnButtonCloseClicked() => CloseWindow(_claimedFreeReward ? _context!.FreeReward : null);
}
