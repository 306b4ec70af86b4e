namespace ItemRewards;

/// <summary>A claimed card that the screen has still to show.</summary>
public interface IUpdateItemDisplayValue
{
    ItemRewardInstance UpdatedItem { get; }
    bool IsValid { get; }
}

public sealed record ItemPocket(ItemRewardInstance UpdatedItem) : IUpdateItemDisplayValue
{
    public bool IsValid => true;
}

/// <summary>Notes the cards that are claimed while it exists.</summary>
public readonly struct UpdatedItemCollector : IDisposable
{
    private readonly IClaimItemRewardUpdateValue _targetRewardClaimer;
    private readonly EventHandler<IUpdateItemDisplayValue> _listener;

    public UpdatedItemCollector(IClaimItemRewardUpdateValue targetRewardClaimer)
    {
        var updatedItems = UpdatedItems = [];
        _targetRewardClaimer = targetRewardClaimer;
        _listener = (_, updatedItem) => updatedItems.Add(updatedItem);
        _targetRewardClaimer.OnSilentClaimEvent += _listener;
    }

    /// <summary>In the order of the claims.</summary>
    public List<IUpdateItemDisplayValue> UpdatedItems { get; }

    public void Dispose() => _targetRewardClaimer.OnSilentClaimEvent -= _listener;
}
