/*
 * Shows a premium brain with either a select button or a purchase button and its price. The window
 * fills the row through DisplayBrain and then picks the face; clicks go back to it as named events
 * with the brain, and it does the buying and selecting.
 */
using Engine.Ui;

namespace UI.LevelUI;

/// <summary>A better brain: to be chosen, or first to be paid for this match. Its window hears which.</summary>
public sealed class AutoplayPremiumBrainTypeSelector : AutoplayBrainTypeDisplay
{
    public const string SELECT_PREMIUM_BRAIN = "SelectPremiumBrain";
    public const string PURCHASE_PREMIUM_BRAIN = "PurchasePremiumBrain";

    [Authored] private Button? _SelectButton;
    [Authored] private Button? _PurchaseButton;
    [Authored] private CurrencyDisplay? _PriceDisplay;

    public CurrencyDisplay? PriceDisplay => _PriceDisplay;

    public void ShowAvailableForPurchase(ICurrencyAmount price)
    {
        ShowFace(isUnlocked: false);
        // Set only on this path; ShowUnlocked leaves the old amount in place.
        _PriceDisplay?.SetAmount(price);
    }

    public void ShowUnlocked() => ShowFace(isUnlocked: true);

    public void OnSelectClicked() => SendGameEvent(SELECT_PREMIUM_BRAIN, Brain, skipSelfHandle: true);
    /// <summary>
    /// Asks for the purchase only. The button changes when the manager reports the unlock and the
    /// window fills its rows anew.
    /// </summary>
    public void OnPurchaseClicked() => SendGameEvent(PURCHASE_PREMIUM_BRAIN, Brain, skipSelfHandle: true);

    protected override void OnShow()
    {
        base.OnShow();
        _SelectButton?.Clicked.Add(OnSelectClicked);
        _PurchaseButton?.Clicked.Add(OnPurchaseClicked);
    }

    protected override void OnHide()
    {
        base.OnHide();
        _SelectButton?.Clicked.Remove(OnSelectClicked);
        _PurchaseButton?.Clicked.Remove(OnPurchaseClicked);
    }

    /// <summary>
    /// One flag drives both buttons, so exactly one of them is active.
    /// </summary>
    private void ShowFace(bool isUnlocked)
    {
        _SelectButton?.SceneObject.SetActive(isUnlocked);
        _PurchaseButton?.SceneObject.SetActive(!isUnlocked);
    }
}
