using Currency;
using Tavu.Timer;

namespace Questboard;

/// <summary>With a new season all steps begin anew; only the bank stays.</summary>
public sealed partial class BattlePassManager
{
    /// <summary>On whenever none of the others is.</summary>
    [Authored] private UniversalBattlePassSeasonDefinition universalSeasonDefinition = null!;
    /// <summary>In the order of their dates.</summary>
    [Authored] private List<BattlePassSeasonDefinition> seasonDefinitions = [];
    [Authored] private RemoteConfigValueUpdater remoteSeasonDefinitions = new();
    /// <summary>Ends with the season.</summary>
    [Authored] private TimerListener seasonTimerListener = new();
    /// <summary>More energy for everybody while there is a season.</summary>
    [Authored] private HexRegenCurrencyIntModifier? energyChange;
    [Authored] private RemoteConfigValueUpdater energyChangeRemoteDefinition = new();
    /// <summary>From then on the player sees the season. What he has beaten before counts too.</summary>
    [Authored] private ICondition? UnlockCondition;

    private ITimerManager _timers = null!;

    /// <summary>There is a season for this player.</summary>
    public bool SeasonAvailable => _season != null && (UnlockCondition?.Evaluate() ?? true);

    public int CurrentSeasonIndex => _season?.SeasonIndex ?? 0;
    public string? CurrentSeasonID => _season?.SeasonId;
    public TimerListener SeasonTimer => seasonTimerListener;

    /// <summary>The player has looked at the present season.</summary>
    public bool HasSeenLatestSeason
    {
        get => Saved.HasSeenLatestSeason;
        set
        {
            if (value == HasSeenLatestSeason)
                return;
            Saved.HasSeenLatestSeason = value;
            SeasonStateChanged.DispatchGuarded();
        }
    }

    public int MaxEnergyIncrease => energyChange?.RegenMaxIncrement ?? 0;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _timers = AGame.Service<ITimerManager>();
        seasonTimerListener.Enable();
        if (CurrentTier < 1)
            CurrentTier = 1;
        RemoteConfigFetcher.DoWhenFetchFinished(BeginSeasons);
    }

    protected override void WhenDestroyed()
    {
        seasonTimerListener.Dispose();
        DisableBonusEnergy();
        base.WhenDestroyed();
    }

    private void BeginSeasons()
    {
        energyChangeRemoteDefinition.ReplaceValue<HexRegenCurrencyIntModifier>(value => energyChange = value);
        remoteSeasonDefinitions.ReplaceValue<List<BattlePassSeasonDefinition>>(value =>
        {
            seasonDefinitions = [.. value.OrderBy(season => season.StartDate)];
            ValidateSeasonDefinitions();
        });
        remoteDefinitionData.ReplaceValue<BattlePassDefinitionData>(value => definitionData = value.skipTierPrice.CurrencyDefinition.Exists() ? value : definitionData);
        TryResolveCurrentSeason();
        seasonTimerListener.SignalOnTimerStateChange.AddListener(OnSeasonTimerChanged);
    }

    /// <summary>Faults are only told: of two seasons at once, the first one is on.</summary>
    private void ValidateSeasonDefinitions()
    {
        var previousEnd = DateTime.MinValue;
        foreach (var season in seasonDefinitions)
        {
            if (previousEnd > season.StartDate)
                Debug.LogError($"Season starts [] before the previous Season end! - [{season.StartDate} - {season.ExpirationDate}]");
            previousEnd = season.ExpirationDate;
            if (season.StartDate >= season.ExpirationDate)
                Debug.LogError($"Season {season.SeasonId} ends before its start! - [{season.StartDate} - {season.ExpirationDate}]");
        }
    }

    /// <summary>Finds the season that is on now, and begins it if it is another one than before.</summary>
    private void TryResolveCurrentSeason()
    {
        var now = _timers.GetCurrentLocalDateTime();
        var hadSeason = PassUnlocked;
        _season = seasonDefinitions.Find(season => season.StartDate <= now && now < season.ExpirationDate);
        if (_season == null)
        {
            universalSeasonDefinition.UpdateState();
            _season = universalSeasonDefinition;
        }
        if (!hadSeason)
            AGame.AddOnServiceCallback<OrbitanneCurrencyManager>(AddBonusEnergy);
        if (Saved.CurrentSeasonId != _season.SeasonId)
        {
            Saved.ChangeSeason(_season.SeasonId);
            RestartTimer();
            SeasonStateChanged.DispatchGuarded();
            Debug.Log($"[BattlePass] Season {_season.SeasonId} started!");
        }
        else if (!seasonTimerListener.IsActive)
            RestartTimer();
    }

    private void OnSeasonTimerChanged(TimerState state)
    {
        if (state is TimerState.Expired or TimerState.NotRunning)
            TryResolveCurrentSeason();
    }

    private void RestartTimer() => _timers.CreateTimerUntil(seasonTimerListener.TimerID!, _season!.ExpirationDate);

    private void AddBonusEnergy(OrbitanneCurrencyManager currencies)
    {
        if (energyChange != null)
            currencies.AddRegenCurrencyModifier(energyChange);
    }

    private void DisableBonusEnergy()
    {
        if (!AGame.HasInstance)
            return;
        AGame.RemoveOnServiceCallback<OrbitanneCurrencyManager>(AddBonusEnergy);
        if (energyChange != null && AGame.TryGetService(out OrbitanneCurrencyManager? currencies))
            currencies.RemoveRegenCurrencyModifier(energyChange);
    }
}
