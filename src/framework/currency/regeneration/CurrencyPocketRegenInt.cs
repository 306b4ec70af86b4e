using Tavu.Timer;

namespace Tavu.Currency;

public interface ICurrencyPocketRegen
{
    /// <summary>Adds what has come back since the last time; false when nothing has.</summary>
    bool TryRegenerate();
}

/// <summary>
/// Refills itself when <see cref="CurrencyManagerRegen"/> asks it to. A new pocket below its maximum waits for its first
/// change before it begins.
/// </summary>
public class CurrencyPocketRegenInt : CurrencyPocketInt, ICurrencyPocketRegen
{
    private readonly CurrencyDefinitionRegenInt _regenDefinition;
    private readonly CurrencyPocketRegenIntSO _regenPocketSO;
    private DateTime? _nextRegenTime;

    public CurrencyPocketRegenInt(CurrencyDefinitionRegenInt definition, CurrencyPocketRegenIntSO record, ISaveObjectDirty saveObject)
        : base(definition, record, saveObject)
    {
        _regenDefinition = definition;
        _regenPocketSO = record;
        if (record.NextRegenTimeProtected != 0)
            _nextRegenTime = DateTimeHelper.FromEpochTime(record.NextRegenTimeProtected);
        AGame.AddOnServiceCallback<ICurrencyManager>(Register);
    }

    /// <summary>When the next unit comes; null while the pocket is full or waits for its first change.</summary>
    public DateTime? NextRegenTime
    {
        get => _nextRegenTime;
        private set
        {
            _nextRegenTime = value;
            if (value != null)
                _regenPocketSO.NextRegenTimeProtected = DateTimeHelper.ToEpochTime(value.Value);
        }
    }

    /// <summary>The local time that the refill goes by.</summary>
    public static DateTime GetCurrentDateTime() =>
        AGame.TryGetService<ITimerManager>(out var timers) ? timers.GetCurrentLocalDateTime() : Clock.Now;

    public virtual bool TryRegenerate()
    {
        if (NextRegenTime is not { } next)
            return false;
        if (IsFull)
        {
            NextRegenTime = null;
            return false;
        }
        if (_regenDefinition.RegenPerDay < 1)
            return false;

        var now = GetCurrentDateTime();
        var interval = _regenDefinition.RegenIntervalSeconds;
        // A clock that was set back must not make the player wait longer.
        var latest = now.AddSeconds(interval);
        if (next > latest)
            NextRegenTime = next = latest;
        if (next > now)
            return false;

        // One for the time itself and one for each interval since.
        var regained = 1 + (long)((now - next).TotalSeconds / interval);
        Set((int)Math.Min(Value + regained, _regenDefinition.RegenMax)).ApplyToDisplayValue();
        return true;
    }

    /// <summary>The currency starts with another amount than before: the balance moves along, but not below 0.</summary>
    public void OverrideInitialDeposit(int newInitialDeposit)
    {
        var before = _regenPocketSO.ProtectedInitialDeposit;
        _regenPocketSO.ProtectedInitialDeposit = newInitialDeposit;
        if (before != 0 && before != newInitialDeposit)
            Set(Math.Max(Value + newInitialDeposit - before, 0)).ApplyToDisplayValue();
    }

    protected override CurrencyPocketChangeEntry<int> DispatchChange(int previousValue)
    {
        UpdateRegenTime();
        return base.DispatchChange(previousValue);
    }

    private bool IsFull => Value >= _regenDefinition.RegenMax;

    /// <summary>Leaves a time that is still to come. A new one lies further off than an interval until the next check shortens it.</summary>
    private void UpdateRegenTime()
    {
        var interval = _regenDefinition.RegenIntervalSeconds;
        if (IsFull || interval <= 0)
        {
            NextRegenTime = null;
            return;
        }
        var now = GetCurrentDateTime();
        if (NextRegenTime > now)
            return;
        var begun = NextRegenTime is { } last ? (now - last).TotalSeconds % interval : 0;
        NextRegenTime = now.AddSeconds(2 * interval - begun);
    }

    private void Register(ICurrencyManager manager)
    {
        if (manager is CurrencyManagerRegen regenerating)
            regenerating.RegisterCurrency(this);
        else
            Debug.LogError("CurrencyManager must inherit from CurrencyManagerRegen!");
    }
}
