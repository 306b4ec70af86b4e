using Engine.Ui;
using Tavu.View.BaseEvents;

namespace Currency;

/// <summary>A bundle that is sold only after a window has asked.</summary>
public sealed class ShopCurrencyExchangeDisplay : ShopCurrencyExchange
{
    /// <summary>Gets the bundle, and answers whether the player wants it.</summary>
    [Authored] private WindowDefinition? WindowDefinition;
    /// <summary>Hears the answer in place of the bundle.</summary>
    [Authored] private BoundEvent<WindowReturnData>? CloseCallbackEvents;

    protected override void OnButtonClicked()
    {
        if (!WindowDefinition.Exists())
            Debug.LogError($"[{GetType().Name}] WindowDefinition is null", this);
        else
            VevIvaz.WindowManager.OpenWindowOnRoot(WindowDefinition, BundleInfo, CloseCallback);
    }

    private void CloseCallback(WindowReturnData answer)
    {
        if (CloseCallbackEvents != null)
            CloseCallbackEvents.Invoke(answer);
        else
            OnWindowClosed(answer);
    }

    /// <summary>Who wants it and cannot pay is led to what he is short of.</summary>
    private void OnWindowClosed(WindowReturnData answer)
    {
        if (answer.Result is not true)
            return;
        if (ExchangePrice is { CurrencyDefinition: { } currency } && !IsAffordable)
            VevIvaz.Tell(new ShowShopEvent(currency));
        else
            base.OnButtonClicked();
    }
}
