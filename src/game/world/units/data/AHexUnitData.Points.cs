/*
 * Writes a unit's points through to its saved record and tells listeners what changed. A setter
 * limits the value where a maximum applies, returns if nothing differs, stores it in Record,
 * raises its own event with the new value and the delta, then calls NotifyDataChange. The counters
 * share Change for this, while Level and MovementPoints spell it out. The HitPoints setter is the
 * exception: it just stores, and the limit and the events come from ChangeHitPointsBy.
 */
using Engine.Hosting;

namespace Map.World;

/// <summary>What the unit spends and earns: hit points, movement, actions and kills.</summary>
public abstract partial class AHexUnitData
{
    public event IntValueChangedHandler? OnLevelChanged;
    public event Fixed64ValueChangedHandler? OnMovementPointsChanged;
    public event IntValueChangedHandler? OnMovementActionPointsChanged;
    public event IntValueChangedHandler? OnActionPointsChanged;
    public event IntValueChangedHandler? OnRetaliatePointsChanged;
    public event IntValueChangedHandler? OnKillCountChanged;
    public event IntValueChangedHandler? OnTotalKillCountChanged;

    public int HitPoints { get => Record.HitPoints; set => Record.HitPoints = value; }

    public int Level
    {
        get => Record.Level;
        set
        {
            var delta = value - Record.Level;
            if (delta == 0)
                return;
            // Stored before anybody is told, because CurrentStatPreset looks its numbers up by
            // Record.Level. Listeners of OnLevelChanged still read the old cached maxima, since
            // UpdateEffects runs after them.
            Record.Level = value;
            Raise(OnLevelChanged, value, delta);
            UpdateEffects(notify: true);
            NotifyDataChange();
        }
    }

    public Fixed64 MovementPoints
    {
        get => Record.MovementPoints;
        set
        {
            value = Fixed64.Clamp(value, Fixed64.Zero, (Fixed64)MaxMovementPoints);
            var delta = value - Record.MovementPoints;
            // Compared after the clamp: asking for 5 when the unit already has its maximum of 3
            // gives 0, and nobody is told.
            if (delta == Fixed64.Zero)
                return;
            Record.MovementPoints = value;
            foreach (var listener in Delegate.EnumerateInvocationList(OnMovementPointsChanged))
                Guard.Call(static call => call.listener(call.value, call.delta), (listener, value, delta));
            NotifyDataChange();
        }
    }

    public int MovementActionPoints
    {
        get => Record.MovementActionPoints;
        set => Change(Record.MovementActionPoints, Math.Clamp(value, 0, MaxMovementActionPoints), points => Record.MovementActionPoints = points, OnMovementActionPointsChanged);
    }

    public int ActionPoints
    {
        get => Record.ActionPoints;
        set => Change(Record.ActionPoints, Math.Clamp(value, 0, TotalActionPoints), points => Record.ActionPoints = points, OnActionPointsChanged);
    }

    public int RetaliatePoints
    {
        get => Record.RetaliatePoints;
        set => Change(Record.RetaliatePoints, Math.Clamp(value, 0, TotalRetaliatePoints), points => Record.RetaliatePoints = points, OnRetaliatePointsChanged);
    }

    public int KillCount
    {
        get => Record.KillCount;
        set => Change(Record.KillCount, value, kills => Record.KillCount = kills, OnKillCountChanged);
    }

    public int TotalKillCount
    {
        get => Record.TotalKillCount;
        set => Change(Record.TotalKillCount, value, kills => Record.TotalKillCount = kills, OnTotalKillCountChanged);
    }

    /// <summary>Answers the new value, or 0 when nothing has changed.</summary>
    public int SetHitPoints(int amount, bool notify) => ChangeHitPointsBy(amount - HitPoints, notify) == 0 ? 0 : HitPoints;

    /// <summary>Answers by how much they really changed.</summary>
    public int ChangeHitPointsBy(int byAmount, bool notify)
    {
        // The delta is what fits between 0 and the maximum: with 8 of 10, a change by 5 gives 2
        // and a change by -20 gives -8.
        var delta = Math.Clamp(HitPoints + byAmount, 0, MaxHitPoints) - HitPoints;
        if (delta == 0)
            return 0;
        HitPoints += delta;
        if (notify)
            Raise(OnHitPointsChanged, HitPoints, delta);
        NotifyDataChange();
        return delta;
    }

    public int ResetHitPoints(bool notify) => SetHitPoints(MaxHitPoints, notify);

    public void AddKill()
    {
        // Both go through their setters, so OnDataChanged fires twice, and listeners of the first
        // still see the old total.
        KillCount++;
        TotalKillCount++;
    }

    /// <summary>
    /// Expects a value that the caller has already limited. The record's property cannot be passed
    /// by reference, hence the store delegate; it runs before the event so that listeners read the
    /// new number.
    /// </summary>
    private void Change(int before, int after, Action<int> store, IntValueChangedHandler? changed)
    {
        if (before == after)
            return;
        store(after);
        Raise(changed, after, after - before);
        NotifyDataChange();
    }
}
