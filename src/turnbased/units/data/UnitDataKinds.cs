using Tavu.Modules;

namespace Tavu.TurnBasedGame.Units;

/// <summary>The numbers of a unit that researches change.</summary>
public interface ITechUnitData : IBaseUnitData
{
    bool CanGatherResourcesOutsideOfCity { get; }

    /// <summary>All effects that reach the unit, those of its player included.</summary>
    EffectContainerGroup EffectContainerGroup { get; }
}

public interface ITransporterUnitData : IBaseUnitData
{
    ITransporterUnitPersistentData TransporterUnitPersistentData { get; }

    /// <summary>Whom it carries.</summary>
    IMapEntityContainer? MapEntityContainer { get; }
}
