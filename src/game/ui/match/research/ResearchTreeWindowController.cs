/*
 * Fills a board of authored items from a player's research tree and opens a card for the one
 * chosen. PrepareToOpenWindow takes the player and an optional technology to focus on, scrolls
 * there and draws; OnWindowReady then explains that technology. Each unlocked research redraws the
 * board through UpdateResearchItems. Explain and CloseCard share _card, by which the callback of a
 * closing card can tell whether it is still the current one.
 */
using Engine.Ui;
using Tavu.TurnBasedGame.Research;
using UI.ResearchUI;

namespace UI.Window;

/// <summary>The board with all researches of a player. A tap explains one beside it, where it can be bought.</summary>
public sealed class ResearchTreeWindowController : BaseWindowController
{
    [Authored] public ResearchPresetUILink[]? ResearchItems;
    [Authored] public Text ResearchCountText = null!;
    [Authored] public WindowDefinition ResearchWindowDefinition = null!;
    /// <summary>Which picture of a currency stands beside prices.</summary>
    [Authored] public CurrencySpriteID? CurrencySpriteID;
    /// <summary>What the player can spend.</summary>
    [Authored] private CurrencyController? _coins;
    /// <summary>Seen while no research is explained.</summary>
    [Authored] private SceneObject? _advice;
    [Authored] private ScrollView? _scrollRect;
    [Authored] private RectTransform? _contentPanel;

    private readonly EventSubscriptions _subscriptions = new();
    /// <summary>
    /// Exactly the items that carry HandleOnClick, so that it can be taken off again.
    /// </summary>
    private readonly List<ResearchPresetUILink> _linkedItems = [];
    private InputArgs _inputArgs;
    /// <summary>
    /// Stays set when the player closes the card, so it may point to a closed window.
    /// </summary>
    private WindowDetail? _card;

    /// <param name="FocusPreset">Is looked up and explained at once.</param>
    public readonly record struct InputArgs(ATechPlayer? TargetPlayer, TechnologyPreset? FocusPreset);

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        // Any other context, null included, ends in an exception before something is subscribed.
        _inputArgs = context is InputArgs args ? args : throw new ArgumentException("Parameter for research window is not ResearchTree", nameof(context));
        _subscriptions.Add<ResearchUnlockedEvent>(VevIvaz.Map.EventAggregator, OnResearchUnlocked);
        if (_coins.Exists())
            _coins.SetWalletAndCurrency(_inputArgs.TargetPlayer?.Wallet, VevIvaz.Map.GameWorld?.MapData.MainCurrency);
        if (_inputArgs.FocusPreset != null)
            SnapTo(_inputArgs.FocusPreset);
        Mark(null);
        UpdateResearchItems();
    }

    public override void OnWindowReady()
    {
        base.OnWindowReady();
        // The board was scrolled during preparation; the card waits until the window is ready.
        // When it closes, the item's HighlightFocus is called.
        if (_inputArgs.FocusPreset != null && FindItem(_inputArgs.FocusPreset) is { } item)
            Explain(item, item.UIController.HighlightFocus);
    }

    public override void OnWindowClosed(bool onPreload)
    {
        base.OnWindowClosed(onPreload);
        _subscriptions.End();
    }

    /// <summary>The card beside the board goes with it.</summary>
    public override void OnWindowClosing()
    {
        base.OnWindowClosing();
        CloseCard();
    }

    public void UpdateResearchItems()
    {
        if (_inputArgs.TargetPlayer is not { } player || ResearchItems == null)
            return;
        // The board is redrawn after each unlock. Without this, handlers would pile up and one tap
        // would explain the item several times.
        ClearLinkedItems();
        DisplayResearchCount();
        foreach (var item in ResearchItems)
        {
            var research = player.ResearchTree.GetResearch(item.ResearchPreset);
            // An item whose research is not in this player's tree is hidden and gets no handler.
            item.SceneObject.SetActive(research != null);
            if (research == null)
                continue;
            Show(item.UIController, research, player);
            _linkedItems.Add(item);
            item.OnClick += HandleOnClick;
        }
    }

    /// <summary>
    /// With 3 of 12 unlocked it reads 3/12; without a tree, 0/?.
    /// </summary>
    public void DisplayResearchCount() => ResearchCountText.Value = _inputArgs.TargetPlayer?.ResearchTree.OrNull() is { } tree
        ? $"{tree.ResearchItems.Count(research => research.IsUnlocked)}/{tree.ResearchItems.Length}"
        : "0/?";

    /// <summary>Scrolls the research of this technology to the middle; sideways the board stays.</summary>
    public void SnapTo(TechnologyPreset technologyPreset)
    {
        if (!_scrollRect.Exists() || !_contentPanel.Exists() || FindItem(technologyPreset) is not { } item)
            return;
        // Both points are measured in the space of the scroll view, so the present scroll drops
        // out of their difference. With the content at 100 and the item at -250, the new Y is 350.
        var content = _scrollRect.Transform.ToLocal(_contentPanel.Position);
        var target = _scrollRect.Transform.ToLocal(item.Transform.Position);
        _contentPanel.AnchoredPosition = _contentPanel.AnchoredPosition with { Y = content.Y - target.Y };
    }

    public void ClearLinkedItems()
    {
        foreach (var item in _linkedItems)
            item.OnClick -= HandleOnClick;
        _linkedItems.Clear();
    }

    protected override void HandleGameEvent(string eventID, out bool stopPropagation, object? param)
    {
        // Sent with the preset to show, which the cast below requires. Other events go to the base
        // class, which then decides about stopPropagation itself.
        stopPropagation = eventID == ResearchWindowController.ShowOnBoardEvent;
        if (stopPropagation)
            HandleOnClick((ResearchPreset)param!);
        else
            base.HandleGameEvent(eventID, out stopPropagation, param);
    }

    private void Show(ResearchUIController view, Research research, ATechPlayer player)
    {
        view.SetTitle(research.Preset!.TitleTerm);
        view.SetResearch(research);
        var cost = player.ResearchTree.GetResearchCost(research, player);
        // Costs of another type leave the price and its icon untouched.
        if (cost is CurrencyAmountInt price)
        {
            view.SetPrice(price.Value);
            view.SetPriceIcon(price.CurrencyDefinition.OrNull()?.GetSprite(CurrencySpriteID));
        }
        // The first match wins: an unavailable research looks so whatever it costs, and the wallet
        // is asked only about one that is available and still locked.
        if (!research.IsAvailable)
            view.SetUnavailable();
        else if (research.IsUnlocked)
            view.SetUnlocked();
        else if (player.Wallet.HasEnoughCurrency(cost))
            view.SetAffordable();
        else
            view.SetNotAffordable();
    }

    /// <summary>
    /// Goes from the technology to its research and from there to the item; a missing link at any
    /// step gives null.
    /// </summary>
    private ResearchPresetUILink? FindItem(TechnologyPreset technologyPreset) =>
        _inputArgs.TargetPlayer?.ResearchTree.GetResearchWithTechnologyPreset(technologyPreset)?.Preset is { } preset ? FindItem(preset) : null;

    private ResearchPresetUILink? FindItem(ResearchPreset preset) => ResearchItems?.FirstOrDefault(item => item.ResearchPreset == preset);

    private void OnResearchUnlocked(ResearchUnlockedEvent unlocked) => UpdateResearchItems();

    private void HandleOnClick(ResearchPreset preset)
    {
        if (FindItem(preset) is { } item)
            Explain(item, null);
    }

    /// <summary>One at a time.</summary>
    private void Explain(ResearchPresetUILink item, Action? closed)
    {
        // The old card goes before the new item is marked, so that its closing cannot disturb the
        // new mark.
        CloseCard();
        Mark(item);
        var research = new ResearchWindowController.Params(_inputArgs.TargetPlayer!, item.ResearchPreset!, IsBesideBoard: true);
        // Declared before the window opens because the callback compares it with _card when the
        // card closes.
        WindowDetail? card = null;
        card = VevIvaz.WindowManager.OpenWindow(ResearchWindowDefinition, this, research, _ =>
        {
            // True when the player closes the current card: the mark goes and the advice returns.
            // A card closed by CloseCard no longer matches, so the mark is left to the caller.
            if (_card == card)
                Mark(null);
            closed?.Invoke();
        });
        _card = card;
    }

    private void CloseCard()
    {
        var card = _card;
        // Cleared before closing, since the callback of the card reads this field.
        _card = null;
        if (card != null && VevIvaz.WindowManager.IsWindowOpened(card))
            VevIvaz.WindowManager.CloseWindowImmediately(card);
    }

    private void Mark(ResearchPresetUILink? chosen)
    {
        // With null no item matches, so all lose their mark and the advice is shown.
        foreach (var item in ResearchItems ?? [])
            item.Require<ResearchUIController>().SetChosen(item == chosen);
        _advice?.SetActive(chosen == null);
    }
}
