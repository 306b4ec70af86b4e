using Engine.Rendering;
using Engine.Ui;
using Tavu.I2Utils.UniversalTranslation;

namespace Tavu.TurnBasedGame.Map;

/// <summary>A unit that appears in the city or at the place from which the reward comes. Whoever stands there makes room.</summary>
public abstract class ASpawnUnitReward : ABaseIngameReward
{
    [Authored, Term] private string _titleTerm = "";
    [Authored] public string UnitParamName = "Unit";

    /// <summary>The one that the interface shows.</summary>
    public abstract BaseUnitPreset UnitPreset { get; }
    public override Sprite? Icon => UnitPreset.Icon;
    public override I2UniversalTranslation TitleTranslation => new(_titleTerm, 0, [new TermLocalizeParam(UnitParamName, UnitPreset.TitleTerm)]);

    /// <summary>The one that the player gets.</summary>
    public abstract BaseUnitPreset GetUnitForPlayer(IPlayer? player);

    public override void ApplyReward(IPlayer player, IMapEntity? sourceEntity, IMapEntity? targetEntity)
    {
        if (sourceEntity?.ContainerLocation is not ABaseCell cell)
        {
            Debug.LogError($"[{this}] Source entity {sourceEntity} is not on base cell");
            return;
        }
        if (cell is { IsTaken: true, Units: [var unit, ..] })
            MakeRoom(player, unit, cell);
        if (!AGame.TryGetService(out IMapSequencer? sequencer))
        {
            Debug.LogError($"[{this}] Couldn't find map sequencer service");
            return;
        }
        var owner = sourceEntity as BaseCity ?? (IOwnerEntity)player;
        sequencer.AppendMapEvent(() => MapEvents.Raise(new CreateFreeUnitPAEvent(GetUnitForPlayer(player), cell, owner, player.PlayerNumber)));
    }

    /// <summary>The unit steps aside. Where it can't, it is lost.</summary>
    private static void MakeRoom(IPlayer player, ABaseUnit unit, ABaseCell cell)
    {
        if (cell.GetCachedNeighbours()?.FirstOrDefault(neighbour => neighbour.Exists() && CanStepAside(unit, neighbour)) is { } aside)
            MapEvents.Raise(new UnitMoveEvent(unit, new CellPath(cell, [aside], Fixed64.Zero), player, DirectMoveByPlayer: false, SpeedMultiplier: 1, Rotate: true));
        else
            MapEvents.Raise(new UnitDisbandedEvent(unit, AddCurrency: false));
    }

    /// <summary>It may be an enemy who besieges the city: his own boats count.</summary>
    private static bool CanStepAside(ABaseUnit unit, ABaseCell cell) =>
        unit.IsCellMovableTo(cell)
        && (unit.IsCellAccessible(cell)
            || unit.GetOwnerPlayer() is ATechPlayer owner && owner.HasTransformationAllowingMovementToCell(unit.BaseData.BaseUnitPersistentData.UnitPreset!, cell));
}

/// <summary>The same unit for everybody.</summary>
public sealed class SpawnUnitReward : ASpawnUnitReward
{
    [Authored] private BaseUnitPreset? _unitPreset;

    public override BaseUnitPreset UnitPreset => _unitPreset!;
    public override BaseUnitPreset GetUnitForPlayer(IPlayer? player) => _unitPreset!;
}
