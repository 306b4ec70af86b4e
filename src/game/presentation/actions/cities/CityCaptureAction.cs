using Map.Rules;

namespace Map.Presentation;

/// <summary>
/// A city changes hands. Its units, its owner and its borders change as soon as the action is made; a village is replaced by a new
/// city when the action plays. When it is over, the soldier cheers and everybody hears of it.
/// </summary>
public sealed class CityCaptureAction : Sequence
{
    private const float ShrinkTime = 0.5f;

    private readonly AGameStateController _gameStateController;
    private readonly HexPlayer? _previousOwner;
    private readonly ABasePlayer _newOwner;
    private readonly ABaseCell _onCell;
    private readonly ABaseUnit? _capturingUnit;

    /// <param name="level">Of the city that takes the place of a village.</param>
    public CityCaptureAction(AGameStateController gameStateController, BaseCity city, ABasePlayer newOwner, ABaseUnit? capturingUnit, int level, Direction direction)
    {
        StringID = "CityCapture";
        ObjectID = capturingUnit;
        _gameStateController = gameStateController;
        _previousOwner = city.GetRootOwner() as HexPlayer;
        _newOwner = newOwner;
        _onCell = city.BaseCell;
        _capturingUnit = capturingUnit;

        var graphics = (WorldGraphics)gameStateController.World.Graphics;
        if (_onCell.IsRevealed)
            graphics.PlayCityCapturedParticles(_onCell.Transform.Position);
        if (city.HasPlayerOwner)
        {
            CityConquest.TakeOver(city, newOwner, gameStateController.World);
        }
        else
        {
            Append(new CityDestroyAction(city, graphics, ShrinkTime, playParticle: true));
            Append(new CityCreateAction(gameStateController, _onCell, newOwner.PlayerNumber, level, direction));
        }
        using var land = TempList<ABaseCell>.GetList();
        Events.Trigger(new RevealCellsEvent(city.GetCityLandCells(land), newOwner.PlayerNumber, IncludingShadows: true, Immediate: false));
    }

    protected override void SetAsComplete()
    {
        base.SetAsComplete();
        if (_capturingUnit.Exists())
            UnitAnimation.Begin(_capturingUnit, 1).Trigger("Taunt");
        if (_onCell.Exists() && _onCell.TryGetMapEntityOnCell(out BaseCity? city))
            Events.Trigger(new CityCapturedEvent(city, _previousOwner, _newOwner));
    }

    private IEventAggregator Events => _gameStateController.World.MapEventAggregator;
}
