/*
 * Cuts time into rounds of equal length, counted from a first date, and offers the present round
 * as a season. UpdateState works out number, id and dates and keeps them until its next call, so
 * it must run before they are read; tiers and bank values come straight from the definition, which
 * remote config can replace.
 */
using Currency;
using Newtonsoft.Json;
using Tavu.Timer;

namespace Questboard;

/// <summary>The season that comes round for ever, whenever no other is on.</summary>
public sealed class UniversalBattlePassSeasonDefinition : DataAsset, IBattlePassSeasonDefinition, IRemoteConfigUpdatable
{
    [Authored] private UniversalRemoteBattlePassSeasonDefinition definition = new();
    [Authored] private RemoteConfigValueUpdater remoteDefinition = new();

    public string SeasonId { get; private set; } = "";
    public int SeasonIndex { get; private set; }
    public DateTime StartDate { get; private set; }
    public DateTime ExpirationDate { get; private set; }

    public int MaxTier => definition.MaxTier;
    public int BonusBankRequiredKilledEnemies => definition.BonusBankRequiredKilledEnemies;
    public int BonusBankTiers => definition.BonusBankTiers;
    public int BonusBankRewardMaterialAmount => definition.BonusBankRewardMaterialAmount;
    public List<RangeWeightedCurrency> BonusBankCurrencies => definition.BonusBankCurrencies;

    public BattlePassTierDefinition? GetTierDefinition(int tier) => definition.GetTierDefinition(tier);

    /// <summary>Finds the one that is on now.</summary>
    public void UpdateState()
    {
        var (first, length) = (definition.universalStartDate.dateTime, definition.duration.timeSpan);
        // Floor, not a cast alone, keeps times before the first date right: with 7 days a round,
        // day 10 gives 1.43 and round 1, three days before gives -0.43 and round -1.
        var round = (int)Math.Floor((double)(AGame.Service<ITimerManager>().GetCurrentLocalDateTime() - first).Ticks / length.Ticks);
        SeasonIndex = round + definition.indexOffset;
        // Saved progress hangs on this id, so another indexOffset makes the manager change season.
        SeasonId = $"UniversalSeason{SeasonIndex}";
        StartDate = first + round * length;
        // Exclusive: at this very moment the next round is already on.
        ExpirationDate = StartDate + length;
    }

    public void OnRemoteUpdate() => remoteDefinition.ReplaceValue<UniversalRemoteBattlePassSeasonDefinition>(value => definition = value);
}

public sealed class UniversalRemoteBattlePassSeasonDefinition : BaseBattlePassSeasonDefinition
{
    /// <summary>Of the first one.</summary>
    [Authored, JsonProperty("start")] public UDateTime universalStartDate = new();
    /// <summary>The number of the first one.</summary>
    [Authored, JsonProperty] public int indexOffset;
    /// <summary>
    /// Another length moves the borders of the rounds and can renumber the present one.
    /// </summary>
    [Authored, JsonProperty] public UTimeSpan duration = new();
}
