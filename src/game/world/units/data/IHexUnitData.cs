using Engine.Hosting;

namespace Map.World;

/// <summary>The numbers of a unit of this game.</summary>
public interface IHexUnitData : ITechUnitData
{
    HexUnitPreset? Preset { get; }
    IHexUnitPersistentData HexUnitPersistentData { get; }

    /// <summary>What it was born with.</summary>
    HexUnitLeveledStats CurrentLeveledStats { get; }

    /// <summary>The authored numbers of its rank.</summary>
    BaseUnitPresetStats CurrentStatPreset { get; }

    int BaseAttackFactor { get; }
    int BaseDefenceFactor { get; }
    Damage MainAttackDamage { get; }
    Damage CounterAttackDamage { get; }
    IReadOnlyList<ICombatEffect>? AttackEffects { get; }
    bool CapableOfCityCapture { get; }

    event IntValueChangedHandler? OnAttackChanged;
    event IntValueChangedHandler? OnDefenceChanged;

    /// <summary>Lays an effect on the unit, which is saved with it.</summary>
    void ApplyStatusEffect(IEffect effect);

    void NotifyDataChange();

    /// <summary>
    /// Puts hit points and movement back to what the file says, once all effects have reached the unit of a loaded match:
    /// each effect has moved them again. A unit that is new keeps what the effects gave it.
    /// </summary>
    void RestoreSavedPoints();
}

/// <summary>A unit that can discover the place on which it stands.</summary>
public interface IAbleToDiscoverInteractibleObject
{
    DiscoverInteractible DiscoverInteractible { get; }
    bool CanDiscoverInteractibleNow { get; }
}

/// <summary>Whether a unit may discover the place on which it stands in this turn.</summary>
public sealed class DiscoverInteractible
{
    private bool _canDiscover;

    public event Action<bool>? OnCanDiscoverInteractableMapObjectChanged;

    public bool CanDiscoverInteractableMapObject { get => _canDiscover; set => SetCanDiscoverInteractableMapObject(value); }

    public void SetCanDiscoverInteractableMapObject(bool state)
    {
        if (_canDiscover == state)
            return;
        _canDiscover = state;
        Guard.Raise(OnCanDiscoverInteractableMapObjectChanged, state);
    }
}
