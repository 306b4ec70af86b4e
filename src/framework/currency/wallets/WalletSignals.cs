/*
 * Holds three signals about the pockets of one wallet and clears the listeners of all three in one
 * call, so a signal added here must be cleared there too.
 */
namespace Tavu.Currency;

/// <summary>The changes of all pockets of one wallet.</summary>
internal sealed class WalletSignals
{
    public Signal<ACurrencyPocket, object> Changed { get; } = new();
    public Signal<ACurrencyPocket, object> DisplayChanged { get; } = new();
    public Signal<ACurrencyPocket, object, Vector3?> Animated { get; } = new();

    public void RemoveAllListeners()
    {
        Changed.RemoveAllListeners();
        DisplayChanged.RemoveAllListeners();
        Animated.RemoveAllListeners();
    }
}
