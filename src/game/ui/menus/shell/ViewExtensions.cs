using ItemRewards;
using Shop;
using Tavu.View;
using Tavu.View.BaseEvents;
using Tavu.View.Screen;
using UI.Menu.Shop;

namespace UI.Menu;

/// <summary>
/// What all screens and windows of the menu share: the navigation below them, the currencies above them, and the overlays
/// that cover them while something loads. What the scene lacks is passed over.
/// </summary>
public sealed partial class ViewExtensions : AServiceManager<ViewExtensions>
{
    private const float SecondsBetweenCards = 0.1f;

    [Authored] private WindowDefinition? ShopWindowDefinition;
    [Authored] private SceneObject? _loadingOverlay;
    /// <summary>Catches all touches and shows nothing.</summary>
    [Authored] private SceneObject? _loadingOverlayInvisible;
    [Authored] private LoadingOverlay? levelLoadingOverlay;
    /// <summary>Shines while currencies fly in, which start there.</summary>
    [Authored] private ABaseViewBehaviour? _claimCurrencyShine;
    [Authored] private DynamicCurrencyOverlay? _currencyOverlay;
    /// <summary>Runs whenever the player comes to the play view.</summary>
    [Authored] private TaskQueue? playViewOnShowTaskQueue;
    [Authored] private ViewIdentifier? playViewIdentifier;

    /// <summary>Cards that still fly.</summary>
    private int _currentAddedAnimations;
    private LoadingHolders _loadingOverlayCallers = null!;
    private LoadingHolders _loadingInvisibleOverlayCallers = null!;
    private WindowDetail? _shopWindowDetail;

    public DynamicCurrencyOverlay? CurrencyOverlay => _currencyOverlay;
    public LoadingOverlay? LevelLoadingOverlay => levelLoadingOverlay;
    public TaskQueue? PlayViewOnShowTaskQueue => playViewOnShowTaskQueue;
    public ViewIdentifier? PlayViewIdentifier => playViewIdentifier;

    /// <summary>The page that the shop's screen and its window share; null until it exists.</summary>
    public ShopViewController? ShopViewController { get; set; }

    /// <summary>Whether somebody sells what the player is short of.</summary>
    public bool HasShop => ShopWindowDefinition.Exists();

    /// <summary>The player is on the play view.</summary>
    public Signal PlayViewFocused { get; } = new();

    /// <summary>The army shows its first cards.</summary>
    public Signal ScrollEquipToTop { get; } = new();

    /// <summary>Something was too dear, in this currency.</summary>
    public Signal<ABaseCurrencyDefinition> NotEnoughCurrencyHandler { get; } = new();

    /// <summary>Until every caller has let go.</summary>
    public void ShowLoadingOverlay(object caller) => _loadingOverlayCallers.Add(caller);
    public void HideLoadingOverlay(object caller) => _loadingOverlayCallers.Remove(caller);

    /// <summary>The shield for ways without return: until every caller has let go, neither pointer nor keys do anything, and no window opens.</summary>
    public void ShowInvisibleLoadingOverlay(object caller) => SetShield(holders => holders.Add(caller));
    public void HideInvisibleLoadingOverlay(object caller) => SetShield(holders => holders.Remove(caller));

    /// <summary>The currencies above the screen or window in front; null for none.</summary>
    public void SetRequiredCurrencies(IReadOnlyList<ABaseCurrencyDefinition>? currencies) => _currencyOverlay?.SetWindowCurrencies(currencies);

    /// <summary>Lets go in advance of what the next one will not need.</summary>
    public void WillRequireCurrencies(IReadOnlyList<ABaseCurrencyDefinition>? currencies) => _currencyOverlay?.WillRequireCurrencies(currencies);

    /// <summary>For screens with numbers of their own at the top.</summary>
    public void ClearCurrencies()
    {
        SetRequiredCurrencies(null);
        _currencyOverlay?.ClearLingering();
    }

    /// <summary>The counter of what the player could not pay with turns red. Tell it before anything takes the place of the counters.</summary>
    public void ShowShortage(ABaseCurrencyDefinition? missing)
    {
        if (missing.Exists() && _currencyOverlay.Exists())
            _currencyOverlay.IndicateNotEnoughCurrency(missing);
    }

    public bool IsCurrencyAnimating() => _currencyOverlay is { IsAnimatingAddedChunks: true };

    /// <summary>The player sees what he has got.</summary>
    /// <param name="from">Where it comes from; the shine beside the counters when nothing is named.</param>
    public void PerformCurrencyFlyIn(IReadOnlyList<IUpdateCurrencyDisplayValue> currencyDisplays, Transform? from = null)
    {
        from ??= _claimCurrencyShine?.Transform;
        foreach (var change in currencyDisplays)
        {
            if (_currencyOverlay.Exists() && from.Exists())
                change.Animate(from.Position, delay: 0);
            else
                change.ApplyToDisplayValue();
        }
    }

    /// <summary>Cards fly to the army, one shortly after the other.</summary>
    /// <param name="InGameReward">There is no army to fly to during a match.</param>
    /// <inheritdoc cref="PerformCurrencyFlyIn"/>
    public void PerformRewardFlyIn(IReadOnlyList<IUpdateCurrencyDisplayValue>? currencyDisplays, IReadOnlyList<IUpdateItemDisplayValue>? itemDisplays = null,
        bool InGameReward = false, Transform? from = null)
    {
        if (currencyDisplays != null)
            PerformCurrencyFlyIn(currencyDisplays, from);
        from ??= _claimCurrencyShine?.Transform;
        if (itemDisplays is { Count: > 0 } && !InGameReward && from.Exists() && _currencyOverlay.Exists() && _EquipmentGO.Exists())
            StartRoutine(FlyToArmy([.. itemDisplays], from.Position, _EquipmentGO.Transform));
    }

    /// <summary>Opens the shop, once at a time. Who stands in it already is led to what he needs.</summary>
    /// <param name="currency">What the player is short of.</param>
    public void ShowShop(ABaseCurrencyDefinition? currency)
    {
        if (_shopWindowDetail != null || AGame.TryGetService(out ScreenManager? screens) && screens.CurrentScreenID == ScreenIDs.SHOP_SCREEN)
        {
            ShowOpenShop();
            if (currency.Exists())
                NotEnoughCurrencyHandler.Dispatch(currency);
            return;
        }
        if (!ShopWindowDefinition.Exists() || !AGame.TryGetService(out WindowManager? windows))
            return;
        _shopWindowDetail = windows.OpenWindowOnRoot(ShopWindowDefinition, currency, _ => _shopWindowDetail = null);
    }

    /// <summary>The shared page has been made.</summary>
    public void RegisterShopView(ShopViewController controller)
    {
        if (ShopViewController.Exists())
            Debug.LogError("There already is ShopView registered");
        ShopViewController = controller;
    }

    /// <summary>Does nothing, and never calls back, while there is no shop.</summary>
    /// <param name="tab">A <see cref="global::Shop.ShopTab"/>.</param>
    public void ScrollShopToTab(int tab, bool immediate, Action? completedCallback = null) =>
        ShopViewController.OrNull()?.TabScroller.ScrollToTab((ShopTab)tab, immediate, completedCallback);

    /// <summary>Closes all windows at once.</summary>
    public void ClearMainUI()
    {
        foreach (var child in VevIvaz.WindowManager.MainUI!.Children)
            child.Get<BaseWindowController>()?.CloseWindowImmediately();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _loadingOverlayCallers = new LoadingHolders(_loadingOverlay, "LoadingOverlay");
        _loadingInvisibleOverlayCallers = new LoadingHolders(_loadingOverlayInvisible, "InvisibleLoadingOverlay");
        VevIvaz.EventAggregator?.Register<ShowShopEvent>(HandleShowShopEvent);
        AGame.AddOnServiceCallback<ScreenManager>(ListenToScreens);
        if (_currencyOverlay.Exists())
            _currencyOverlay.OnChunksAnimationStateEvent += ShowShine;
        TryUnlockViews();
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        if (_currencyOverlay.Exists())
            VevIvaz.WindowManager.AddViewToTopUI(_currencyOverlay.Transform, _currencyOverlay, asFirstChild: true);
        HideNavigationAtStart();
        SetRequiredCurrencies(null);
    }

    protected override void WhenDestroyed()
    {
        VevIvaz.EventAggregator?.Unregister<ShowShopEvent>(HandleShowShopEvent);
        if (AGame.HasInstance)
            AGame.RemoveOnServiceCallback<ScreenManager>(ListenToScreens);
        if (AGame.HasInstance && AGame.TryGetService(out ScreenManager? screens))
        {
            screens.OnNewScreenShownSignal.RemoveListener(OnNewScreenShown);
            screens.OnScreenChangedSignal.RemoveListener(OnScreenChanged);
        }
        if (_currencyOverlay.Exists())
            _currencyOverlay.OnChunksAnimationStateEvent -= ShowShine;
        base.WhenDestroyed();
    }

    private void SetShield(Action<LoadingHolders> change)
    {
        change(_loadingInvisibleOverlayCallers);
        if (AGame.TryGetService(out WindowManager? windows))
            windows.IsShut = _loadingInvisibleOverlayCallers.IsHeld;
    }

    private void ListenToScreens(ScreenManager screens)
    {
        screens.OnNewScreenShownSignal.AddListener(OnNewScreenShown);
        screens.OnScreenChangedSignal.AddListener(OnScreenChanged);
    }

    private IEnumerator FlyToArmy(IUpdateItemDisplayValue[] items, Vector3 from, Transform army)
    {
        foreach (var item in items)
        {
            if (item.UpdatedItem.Item?.Definition?.Icon is { } icon)
            {
                _currentAddedAnimations++;
                ShowShine();
                _currencyOverlay!.MultiCurrencyChunksManager.AnimateItems(army, icon, from).Finally(() =>
                {
                    _currentAddedAnimations--;
                    ShowShine();
                });
            }
            yield return Wait.Seconds(SecondsBetweenCards);
        }
    }

    /// <summary>Whoever names a currency could not pay with it.</summary>
    private void HandleShowShopEvent(ShowShopEvent show)
    {
        var missing = show.Params as ABaseCurrencyDefinition;
        ShowShortage(missing);
        ShowShop(missing);
    }

    /// <summary>Whatever has been opened above it since would hide where the player is led to.</summary>
    private void ShowOpenShop()
    {
        var windows = VevIvaz.WindowManager;
        for (var i = windows.OpenedWindows.Count - 1; i >= 0 && windows.OpenedWindows[i] != _shopWindowDetail; i--)
            if (windows.OpenedWindows[i].State != WindowDetail.WindowState.Closing)
                windows.CloseWindow(windows.OpenedWindows[i]);
    }

    private void ShowShine()
    {
        if (!_claimCurrencyShine.Exists())
            return;
        if (IsCurrencyAnimating() || _currentAddedAnimations > 0)
            _claimCurrencyShine.OnShowView();
        else
            _claimCurrencyShine.OnHideView();
    }
}
