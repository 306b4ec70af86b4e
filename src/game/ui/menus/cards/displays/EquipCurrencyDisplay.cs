/*
 * Shows how much of a currency the player owns and, if asked to, how much of it is selected.
 * SetCurrency comes first, because it reads the total that limits each selection. Taps are left to
 * the owner, who listens to both buttons and sets the amount.
 */
using Engine.Audio;
using Engine.Ui;

namespace UI.Menu.EquipView;

/// <summary>A material or token that the player owns. Where some can be given away, it counts those, too.</summary>
public sealed class EquipCurrencyDisplay : ParentViewBehaviour
{
    [Authored] private Image currencyImage = null!;
    [Authored] private CurrencySpriteID Look = null!;
    [Authored] private Text? Name;
    [Authored] private Text amountText = null!;
    [Authored] private Button button = null!;
    [Authored] private Button unselectButton = null!;

    private bool _showSelected;
    /// <summary>
    /// Read once in SetCurrency; after the player gains or spends some, SetCurrency must be called
    /// again.
    /// </summary>
    private int _totalAmount;
    private int _selectedAmount;

    public CurrencyDefinitionInt? Currency { get; private set; }
    public Button Button => button;
    public Button UnselectButton => unselectButton;
    public bool CanSelectMore => _selectedAmount < _totalAmount;

    public int SelectedAmount
    {
        get => _selectedAmount;
        set => SetSelectedAmount(value, playSound: false);
    }

    public void SetCurrency(CurrencyDefinitionInt currency, bool showSelected)
    {
        Currency = currency;
        _totalAmount = AGame.Service<ICurrencyManager>().GetAmount(currency);
        _showSelected = showSelected;
        currencyImage.Sprite = currency.GetSprite(Look);
        Name.OrNull()?.Value = currency.CurrencyTitle;
        unselectButton.SceneObject.SetActive(false);
        amountText.Value = _totalAmount.InLanguage();
        RefreshSelected(playSound: false);
    }

    public void SetSelectedAmount(int value, bool playSound)
    {
        // Kept between nothing and all: of 5 owned, 8 becomes 5 and -1 becomes 0. Before
        // SetCurrency the total is 0, and so is the result.
        _selectedAmount = Math.Clamp(value, 0, _totalAmount);
        RefreshSelected(playSound);
    }

    private void RefreshSelected(bool playSound)
    {
        // Without selection the plain total from SetCurrency stays, and no sound plays.
        if (!_showSelected)
            return;
        unselectButton.SceneObject.SetActive(_selectedAmount > 0);
        amountText.Value = $"{_selectedAmount.InLanguage()}/{_totalAmount.InLanguage()}";
        if (playSound)
            SoundSystem.Play(_selectedAmount > 0 ? "UnitAddToDissolve" : "UnitRemoveFromDissolve");
    }
}
