using Tavu.Currency;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

/// <summary>Notes what the screen has still to show of the silent claims that are made while it exists.</summary>
public readonly struct UpdatedCurrencyCollector : IDisposable
{
    private readonly IClaimCurrencyRewardUpdateValue _targetRewardClaimer;
    private readonly EventHandler<IUpdateCurrencyDisplayValue> _listener;

    public UpdatedCurrencyCollector(IClaimCurrencyRewardUpdateValue targetRewardClaimer)
    {
        var updatedCurrencies = UpdatedCurrencies = [];
        _targetRewardClaimer = targetRewardClaimer;
        _listener = (_, change) => updatedCurrencies.Add(change);
        _targetRewardClaimer.OnSilentClaimEvent += _listener;
    }

    /// <summary>In the order of the claims.</summary>
    public List<IUpdateCurrencyDisplayValue> UpdatedCurrencies { get; }

    public void Dispose() => _targetRewardClaimer.OnSilentClaimEvent -= _listener;
}
