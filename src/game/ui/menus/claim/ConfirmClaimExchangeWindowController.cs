/*
 * Puts the offer from the context on one exchange button and, where the window has a text for it,
 * describes the currency on offer. PrepareToOpenWindow chooses by the type of the context. Both
 * buttons, the back key and CloseEventID all end in OnCloseWindow; a chest's button sends that
 * event once its timer is started or its reward is unpacked.
 */
using Currency;
using Engine.Ui;
using Tavu.Offers;
using Tavu.Rewards.CurrencyRewards;

namespace UI.Menu;

/// <summary>Asks before something is bought. The button in it sells; whichever button is pressed, the window closes.</summary>
public sealed class ConfirmClaimExchangeWindowController : WindowControllerExtended
{
    /// <summary>Sent by parts of the window that close it later than by their press.</summary>
    public const string CloseEventID = "closeConfirmWindow";

    [Authored] private AZNConfirmOfferExchangeButton ConfirmExchangeButton = null!;
    [Authored] private Button? CloseButton;
    [Authored] private Button? ConfirmButton;
    /// <summary>Tells what a currency is for. Nothing is said of other offers.</summary>
    [Authored] private bool ShowDescription;
    [Authored] private Text? DescriptionText;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        switch (context)
        {
            case IVirtualCurrencyOfferDefinition definition:
                ConfirmExchangeButton.SetOffer(definition, createAndShowInstance: false, updateGraphic: true);
                break;
            case IVirtualCurrencyOfferInstance instance:
                ConfirmExchangeButton.SetOffer(instance, updateGraphic: true);
                break;
            // A chest's context needs a ZnTimedChestButton in the window, or the cast throws. The
            // offer goes first, because InitializeState reads the ID of the button's
            // OfferDefinition.
            case TimedChestContext chest:
                ConfirmExchangeButton.SetOffer(chest.OfferDefinition, createAndShowInstance: false, updateGraphic: true);
                ((ZnTimedChestButton)ConfirmExchangeButton).InitializeState(chest.Controller);
                break;
            default:
                throw new ArgumentException($"{GetType().Name} opens with an offer, not with {context ?? "nothing"}", nameof(context));
        }
        if (!DescriptionText.Exists())
            return;
        // The call stands before the flag so that description is assigned even when
        // ShowDescription is off; it is used below either way.
        var hasDescription = TryGetDescription(context, out var description) && ShowDescription;
        DescriptionText.SceneObject.SetActive(hasDescription);
        DescriptionText.Value = description;
    }

    public override void HandleBackKeyPress() => OnCloseWindow();

    protected override void HandleGameEvent(string eventID, out bool stopPropagation, object? param)
    {
        // Only the window's own event is stopped here; for others the base method sets the value
        // anew.
        stopPropagation = eventID == CloseEventID;
        if (stopPropagation)
            OnCloseWindow();
        else
            base.HandleGameEvent(eventID, out stopPropagation, param);
    }

    protected override void OnShow()
    {
        base.OnShow();
        // Paired with the removal in OnHide, so that showing the window again doesn't add a second
        // listener.
        CloseButton?.Clicked.Add(OnCloseWindow);
        ConfirmButton?.Clicked.Add(OnCloseWindow);
    }

    protected override void OnHide()
    {
        base.OnHide();
        CloseButton?.Clicked.Remove(OnCloseWindow);
        ConfirmButton?.Clicked.Remove(OnCloseWindow);
    }

    /// <summary>The answer tells whether something was too dear. The button deals with that itself.</summary>
    private void OnCloseWindow() => CloseWindow(false);

    private static bool TryGetDescription(object? context, out string description)
    {
        // Only a currency reward matches, in a definition or in an instance. A TimedChestContext
        // falls to null, which hides the text.
        var currency = context switch
        {
            IOfferDefinition { RewardDefinition: ICurrencyRewardDefinition reward } => reward.CurrencyDefinition,
            IRewardInstanceHolder { RewardInstance: ICurrencyRewardInstance reward } => reward.CurrencyDefinition,
            _ => null,
        };
        // A currency without a description gives "" and still returns true, so the text is then
        // shown empty.
        description = currency?.CurrencyDescription ?? "";
        return currency != null;
    }
}
