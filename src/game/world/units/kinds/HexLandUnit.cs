namespace Map.World;

/// <summary>A unit on land; animals are no more than that.</summary>
public class HexLandUnit : BaseHexUnit
{
    private AHexUnitData _data = null!;

    public override IHexUnitData HexData => _data;

    public void Initialize(AHexUnitData data, IMapEntityContainerLocation? containerLocation)
    {
        _data = data;
        Initialize(containerLocation);
    }
}

/// <summary>A soldier, who can capture a city if he has stood in it since the turn before.</summary>
public sealed class HumanoidHexUnit : HexLandUnit
{
    public HumanoidHexUnitData UnitData => (HumanoidHexUnitData)HexData;
    public bool CanCaptureCity => UnitData.CanCaptureCity;

    public void Initialize(HumanoidHexUnitData data, IMapEntityContainerLocation? containerLocation) => base.Initialize(data, containerLocation);

    public bool IsInEnemyCity() => City is { } city && city.GetOwnerPlayer() is { } owner && owner.GetRelationTo(this.GetOwnerPlayer()) == EntityRelation.Enemy;

    /// <summary>The siege must be older than this turn.</summary>
    public bool CanCaptureCityThisTurn(int currentTurn) =>
        ActionPoints > 0 && City is { SiegeTurn: >= 0 } city && city.SiegeTurn < currentTurn && IsInEnemyCity();

    public override void OnStartMyTurn(IGameWorldState gameWorldState)
    {
        base.OnStartMyTurn(gameWorldState);
        UnitData.CanCaptureCity = UnitData.CapableOfCityCapture && CanCaptureCityThisTurn(gameWorldState.TurnNumber);
    }

    /// <summary>Whoever leaves lets go of the city, also if he comes back.</summary>
    protected override void OnMovingChanged(bool state)
    {
        if (state)
            UnitData.CanCaptureCity = false;
    }

    private BaseCity? City => (ContainerLocation as ABaseCell)?.GetMapEntityOnCell<BaseCity>();
}
