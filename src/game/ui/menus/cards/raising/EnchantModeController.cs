/*
 * Lets the player pay tokens and cards for the grades of one card and previews the result. The
 * choice itself lives in the entries of the grid; RefreshValues adds up its worth, hands it to the
 * helper and updates values, price and bar from there. Confirming spends the choice, then Finish
 * blocks input and, after any pay-back window, starts Celebrate. That ends in Refresh, which
 * builds helper and grid anew, and EndCelebration gives input back.
 */
using Engine.Animation;
using Engine.Audio;
using Engine.Ui;
using InventorySystem;
using Tavu.View;
using UI.Menu.EquipView.InventoryDisplayPool;

namespace UI.Menu.EquipView;

/// <summary>Tokens and other cards bring a card to its next stars. The bar shows how far they reach.</summary>
public sealed class EnchantModeController : AUpgradePanel
{
    [Authored] private EquipItemDisplay itemDisplay = null!;
    [Authored] private StarRowDisplay targetStars = null!;
    [Authored] private DeltaProgressBarController progressBar = null!;
    [Authored] private Text progressText = null!;
    [Authored] private CurrencyDisplay ConfirmPrice = null!;
    [Authored] private UpgradeEffectsController upgradeEffectsController = null!;
    [Authored, Term] private string TitleTerm = "";
    [Authored, Term] private string enchantTokensMaxedLocalized = "";
    /// <summary>Seconds in which the bar fills one grade.</summary>
    [Authored] private float tweenTimeSpeed = 1;
    [Authored] private Ease tweenEase = Ease.OutQuad;

    private ItemInstance _currentItem = null!;
    private EnchantmentHelper _enchantmentHelper = null!;
    /// <summary>
    /// The token total that the bar shows at this moment. It trails behind the helper's total while
    /// the tween runs.
    /// </summary>
    private float _totalTokenFill;
    private Tween? _fillTweener;

    private static ICurrencyManager Currencies => AGame.Service<ICurrencyManager>();

    /// <summary>The card has got its last star before the player's eyes.</summary>
    public Action? OnMaxGradeFinished { get; set; }

    private IEnumerable<InventoryCurrencyDisplayData> Tokens => inventoryDisplayPool.InventoryData.OfType<InventoryCurrencyDisplayData>();
    private IEnumerable<InventoryItemDisplayData> Cards => inventoryDisplayPool.InventoryData.OfType<InventoryItemDisplayData>();
    /// <summary>
    /// Gathered afresh from the grid at each reading, so it matches what is selected at that
    /// moment.
    /// </summary>
    private List<CurrencyAmountInt> GivenTokens =>
        [.. Tokens.Where(token => token.SelectedAmount > 0).Select(token => new CurrencyAmountInt(token.Currency, token.SelectedAmount))];
    private List<ItemInstance> GivenCards => [.. Cards.Where(card => card.Selected).Select(card => card.Item)];

    public override void Show(ItemInstance item)
    {
        base.Show(item);
        Title.Value = Localization.Translate(TitleTerm);
        _currentItem = item;
        Refresh(upgrading: false);
    }

    private void Refresh(bool upgrading)
    {
        // A tween still running would go on writing the old total over the one set below.
        _fillTweener?.Kill();
        // The helper is made from the card as it is now, so it must be replaced after an upgrade,
        // and before the calls below that read it.
        _enchantmentHelper = new EnchantmentHelper(_currentItem);
        _totalTokenFill = _enchantmentHelper.CurrentTotalTokens;
        itemDisplay.SetItem(_currentItem, false, false);
        PopulateInventory();
        SetProgressBar(_enchantmentHelper.GetCurrentState());
        RefreshConfirmPrice();
        // After an upgrade the input is still blocked here; EndCelebration, passed as the
        // callback, is what releases it.
        PopulateAttributes(upgrading, upgrading ? EndCelebration : null);
    }

    /// <summary>The plainest cards first: they are missed least.</summary>
    private void PopulateInventory() => Offer(
    [
        .. Inventory.AllTokenCurrencies.OrderByDescending(token => token.TokenValue)
            .Select(token => new InventoryCurrencyDisplayData(token, Currencies.GetAmount(token), () => _enchantmentHelper.CanAddTokens, RefreshValues))
            .Where(token => token.OwnedAmount > 0),
        .. Inventory.GetSortedInventoryToShow(card => card != _currentItem).AsEnumerable().Reverse().Select(card => new InventoryItemDisplayData(card, OnItemDisplayClicked)),
    ]);

    private void OnItemDisplayClicked(InventoryItemDisplayData card)
    {
        // Refuses only further cards; one already selected can still be taken back when the limit
        // is reached.
        if (!card.Selected && !_enchantmentHelper.CanAddTokens)
        {
            var messages = AGame.Service<MessagesManager>();
            messages.SpawnHintMessage(enchantTokensMaxedLocalized, messages.ColorNegative, progressText.Transform.Position, MessageLayerType.WindowLayer);
            return;
        }
        card.Selected = !card.Selected;
        RefreshValues();
    }

    /// <summary>As much as the next star needs: first tokens, as few as possible and none too many, then cards.</summary>
    private protected override void OnAutoSelect()
    {
        var state = _enchantmentHelper.GetCurrentState();
        if (state.CurrentGrade >= _currentItem.MaxGrade)
            return;
        // What is still missing to the next star. With 70 of 300 reached, 230 is wanted.
        var wanted = state.NextNeededValue - (int)state.CurrentProgress;
        // Nothing is missing to the value shown, so the price of the following grade is taken as
        // the goal.
        if (wanted == 0)
            wanted = _currentItem.GradeDefinition!.GetExpTokenPrice(state.CurrentGrade + 1);
        // Tokens come in order of falling value, and the division rounds down, so no kind
        // overshoots. For 230 with five tokens of 100 and one of 10, it gives two and one, which
        // leaves 20.
        foreach (var token in Tokens)
            Give(token, Math.Min(token.OwnedAmount - token.SelectedAmount, Math.Max(0, wanted) / token.Currency.TokenValue));
        // Covers a remainder with one token more. The last kind with any left has the lowest
        // value: in the example the 10 is used up, so a third 100 goes in and wanted falls to -80.
        if (wanted > 0 && Tokens.LastOrDefault(token => token.SelectedAmount < token.OwnedAmount) is { } larger)
            Give(larger, 1);
        // TakeWhile looks at wanted again before each card, so the loop ends as soon as the cards
        // selected so far cover it.
        foreach (var card in Cards.Where(card => !card.Selected).TakeWhile(_ => wanted > 0))
        {
            card.Selected = true;
            wanted -= card.Item.GetTotalExpTokenValue();
        }
        // Setting the amounts and selections above redraws their displays but does not call
        // OnChange or the click handler, so the totals are brought up to date once, here.
        RefreshValues();

        void Give(InventoryCurrencyDisplayData token, int amount)
        {
            if (amount > 0)
                token.SelectedAmount += amount;
            wanted -= amount * token.Currency.TokenValue;
        }
    }

    private void RefreshValues()
    {
        // Has to be first: the attributes, the price and the target of the bar are all read from
        // the helper after this.
        _enchantmentHelper.SelectedTokens = InventoryManager.GetTokenValue(GivenTokens, GivenCards);
        PopulateAttributes(upgrading: false, null);
        RefreshConfirmPrice();

        var (from, to) = (_enchantmentHelper.GetState(_totalTokenFill), _enchantmentHelper.GetCurrentState());
        // Both ends are capped at the highest grade, so tokens beyond it add no time. From 1.5 to
        // 3 grades at a speed of 1 takes 1.5 seconds; the absolute value covers a choice taken
        // back.
        var grades = Math.Min(_currentItem.MaxGrade, to.TotalFill) - Math.Min(_currentItem.MaxGrade, from.TotalFill);
        _fillTweener?.Kill();
        // Starts from the total now on show, so a quick second tap carries on from where the bar
        // stands. Rounding makes the text count in whole tokens.
        _fillTweener = Tweens.To(() => _totalTokenFill, value => _totalTokenFill = value, _enchantmentHelper.CurrentTotalTokens, Math.Abs(grades) * tweenTimeSpeed)
            .Eased(tweenEase).RealTime().On(this).OnUpdate(() => SetProgressBar(_enchantmentHelper.GetState(MathF.Round(_totalTokenFill))));
    }

    private void PopulateAttributes(bool upgrading, Action? finished) => attributeController.PopulateAttributes(
        _currentItem, _enchantmentHelper.GetCurrentState().CurrentGrade, _currentItem.Rarity!, _currentItem.Level, upgrading, finished);

    private void SetProgressBar(TokenState state)
    {
        progressText.Value = $"{(int)state.CurrentProgress}/{state.NextNeededValue}";
        // The bar is capped at full, whereas the text above shows the progress as it is.
        progressBar.JumpToProgress(Math.Min(1, state.CurrentFill));
        targetStars.SetStars(state.MaxGrade, state.CurrentGrade, _currentItem.Grade);
    }

    private void RefreshConfirmPrice()
    {
        ConfirmPrice.SetAmount(Inventory.GetEnchantPrice(_currentItem, _enchantmentHelper.SelectedTokens));
        confirmButton.Interactable = _enchantmentHelper.SelectedTokens > 0;
    }

    private protected override void OnConfirmed()
    {
        var price = Inventory.GetEnchantPrice(_currentItem, _enchantmentHelper.SelectedTokens);
        // Too little money opens the way to get more and leaves the selection as it was.
        if (!Currencies.HasEnoughCurrency((ICurrencyAmount)price))
            windowController.ShowWhereToGet(price);
        else if (Inventory.TryEnchant(_currentItem, GivenTokens, GivenCards, out var payBack))
            Finish(payBack, () => StartRoutine(Celebrate()));
    }

    /// <summary>
    /// The card has already grown, but the panel keeps showing the old state until Refresh at the
    /// end, so the effects play before the new values appear.
    /// </summary>
    private IEnumerator Celebrate()
    {
        yield return Wait.Seconds(0.3f);
        targetStars.Transform.TweenPunchScale(new Vector3(0.6f), 0.5f, 2, 0.4f).RealTime();
        upgradeEffectsController.Shake();
        SoundSystem.Play("ItemGradeUp");
        yield return Wait.Seconds(0.7f);
        Refresh(upgrading: true);
    }

    private void EndCelebration()
    {
        // Counterpart of the block set in Finish; it comes before the callback, so whoever listens
        // finds the input free.
        windowController.ToggleBlockInput(false);
        if (_currentItem.IsMaxGrade)
            OnMaxGradeFinished?.Invoke();
    }
}
