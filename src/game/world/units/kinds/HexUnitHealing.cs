namespace Map.World;

/// <summary>Lets a unit rest at the end of its turn. By hand, a player may heal one unit a turn in each of the two ways.</summary>
public sealed class HexUnitHealing : BasicUnitHealing
{
    public override bool IsHealAvailable(IGameWorldState gameWorldState, UnitHealType healType) =>
        Unit?.BaseData is IHealableUnit { IsHealAvailable: true }
        && healType switch
        {
            UnitHealType.EndOfTurnAuto => true,
            UnitHealType.FreeManual => Player?.LastFreeSelfHealTurn != gameWorldState.TurnNumber,
            UnitHealType.AdManual => Player?.LastAdSelfHealTurn != gameWorldState.TurnNumber,
            _ => false,
        }
        && base.IsHealAvailable(gameWorldState, healType);

    private HexPlayer? Player => Unit?.GetOwnerPlayer() as HexPlayer;
}
