/*
 * Turns a pocket's animated changes into flying or falling chunks. Subclasses hand over the pocket
 * through LinkCurrencyPocket, and Follow then listens to it only while the view is visible and
 * auto update is on. Each signal goes to the inherited Animate, which reports arrivals back to the
 * pocket's displayed number.
 */
namespace Tavu.Currency;

/// <summary>Animates the changes of a pocket while it is shown. Chunks that are under way arrive even after that.</summary>
public abstract class AWalletChunksManager : CurrencyChunksManager
{
    [Authored] private ABaseCurrencyDefinition? _currencyDefinition;
    [Authored] private bool _autoUpdate = true;

    public ACurrencyPocket? CurrencyPocket { get; private set; }
    /// <summary>
    /// Setting this stores the definition only; the pocket stays linked until LinkCurrencyPocket
    /// runs.
    /// </summary>
    public virtual ABaseCurrencyDefinition? CurrencyDefinition { get => _currencyDefinition; set => _currencyDefinition = value; }

    /// <summary>Follows the pocket by itself.</summary>
    public bool AutoUpdate
    {
        get => _autoUpdate;
        set
        {
            _autoUpdate = value;
            Follow();
        }
    }

    protected void LinkCurrencyPocket(ACurrencyPocket? pocket)
    {
        // Must come before the assignment, or the old pocket would keep this listener.
        CurrencyPocket?.SignalOnAnimateDifference.RemoveListener(OnCurrencyAnimatedValueChange);
        CurrencyPocket = pocket;
        Follow();
    }

    protected override void UpdateCurrency(int chunkSize) => CurrencyPocket?.AddDisplayDifference(chunkSize);

    protected override void OnShow()
    {
        base.OnShow();
        Follow();
    }

    protected override void OnHide()
    {
        base.OnHide();
        Follow();
    }

    private void Follow()
    {
        if (_autoUpdate && IsVisible)
            CurrencyPocket?.SignalOnAnimateDifference.AddListener(OnCurrencyAnimatedValueChange);
        else
            CurrencyPocket?.SignalOnAnimateDifference.RemoveListener(OnCurrencyAnimatedValueChange);
    }

    /// <summary>
    /// Arrivals are bound to the pocket that signalled, so late chunks still credit it after
    /// another pocket is linked.
    /// </summary>
    private void OnCurrencyAnimatedValueChange(ACurrencyPocket pocket, CurrencyAnimatedDifference change) =>
        Animate(change.Difference, pocket.Definition, change.FromPosition, pocket.AddDisplayDifference);
}
