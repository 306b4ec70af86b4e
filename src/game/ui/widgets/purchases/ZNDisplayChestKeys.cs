/*
 * Keeps a key counter in step with the player's currencies while it is visible. OnShow subscribes
 * to the currency signal and refreshes at once, since changes made while hidden were not heard;
 * OnHide unsubscribes. A change does not call UpdateDisplays directly but goes through
 * _refreshSignal, which is wired up once in WhenCreated.
 */
using Engine.Ui;

namespace Currency;

/// <summary>Shows how many keys of a chest the player has, and another look while there is none.</summary>
public sealed class ZNDisplayChestKeys : AViewBehaviour
{
    [Authored] private CurrencyDefinitionInt _keyCurrency = null!;
    [Authored] private List<SceneObject> _sceneObjectsToEnableIfKeyAvailable = [];
    [Authored] private List<SceneObject> _sceneObjectsToDisableIfKeyAvailable = [];
    [Authored] private Text? _keyAvailableValueTextDisplay;

    private readonly Signal _refreshSignal = new();

    private static ICurrencyManager Currencies => AGame.Service<ICurrencyManager>();

    public void UpdateDisplays()
    {
        var keys = Currencies.GetAmount(_keyCurrency);
        // At zero the text keeps its last number, so the object lists below have to hide it.
        if (keys > 0)
            _keyAvailableValueTextDisplay.OrNull()?.Value = $"{keys}";
        _sceneObjectsToEnableIfKeyAvailable.ForEach(part => part.SetActive(keys > 0));
        _sceneObjectsToDisableIfKeyAvailable.ForEach(part => part.SetActive(keys == 0));
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _refreshSignal.AddListener(UpdateDisplays);
    }

    protected override void OnShow()
    {
        base.OnShow();
        Currencies.SignalOnCurrencyChange.AddListener(OnCurrencyChanged);
        UpdateDisplays();
    }

    protected override void OnHide()
    {
        // The service may be gone by the time this is hidden, so it is only tried for here.
        if (AGame.TryGetService(out ICurrencyManager? currencies))
            currencies.SignalOnCurrencyChange.RemoveListener(OnCurrencyChanged);
        base.OnHide();
    }

    /// <summary>
    /// The pocket is not compared with _keyCurrency, so a change of any currency leads to a
    /// refresh.
    /// </summary>
    private void OnCurrencyChanged(ACurrencyPocket pocket, object change) => _refreshSignal.DispatchOnEOF();
}
