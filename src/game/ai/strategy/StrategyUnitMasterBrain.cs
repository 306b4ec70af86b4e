using Tavu.TurnBasedGame.AI;

namespace Map.AI;

/// <summary>Hands every unit to the part of the brain that knows its kind.</summary>
public class StrategyUnitMasterBrain : ABaseSubBrain
{
    /// <summary>Commands all others.</summary>
    [Authored] private StrategyUnitSubBrain? _DefaultUnitSubBrain;
    [Authored] private UnitSubBrainOverride[] _UnitSubBrainOverrides = [];

    /// <summary>Units of one kind are commanded in another way.</summary>
    public sealed class UnitSubBrainOverride
    {
        [Authored] public BaseUnitPreset _UnitPreset = null!;
        [Authored] public StrategyUnitSubBrain? _Brain;
    }

    public override void Initialize(PlayerBrainParams? brainParams)
    {
        _DefaultUnitSubBrain = Own(_DefaultUnitSubBrain, brainParams);
        _UnitSubBrainOverrides = Array.ConvertAll(_UnitSubBrainOverrides,
            entry => new UnitSubBrainOverride { _UnitPreset = entry._UnitPreset, _Brain = Own(entry._Brain, brainParams) });
        base.Initialize(brainParams);
    }

    /// <param name="targetCityPriorities">The enemy cities that the player knows, the best last.</param>
    public IEnumerator CommandUnit(ABaseUnit unit, AGameStateController gameStateController, int playerNumber, IRandom customRandom,
        PriorityList<CityPriority>? targetCityPriorities)
    {
        if (!unit.Exists())
            LogWarning("Unit is null");
        else if (GetBrainForUnitPreset(unit.BaseData.BaseUnitPersistentData.UnitPreset) is { } brain)
            yield return brain.CommandUnit(unit, gameStateController, playerNumber, customRandom, targetCityPriorities);
    }

    /// <summary>An entry that names no brain leaves its units alone.</summary>
    public StrategyUnitSubBrain? GetBrainForUnitPreset(BaseUnitPreset? unitPreset) =>
        Array.Find(_UnitSubBrainOverrides, entry => entry._UnitPreset == unitPreset) is { } found ? found._Brain : _DefaultUnitSubBrain;
}
