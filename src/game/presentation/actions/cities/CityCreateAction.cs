/*
 * Founds a city when the action plays, not when it is constructed, and lets its model grow to full
 * size in half a second. TryGetAnimation creates the city first and only then decides whether
 * there is anything to animate. HandleActionCompleted uses the city kept in _city to announce its
 * borders.
 */
using Engine.Animation;
using Tavu.TurnBasedGame.Map.GameActions;

namespace Map.Presentation;

/// <summary>A new city of a player comes into the match and grows out of the ground.</summary>
public sealed class CityCreateAction : CustomTweenSequenceAction, IMakeInstantAction
{
    private const float GrowTime = 0.5f;

    private readonly AGameStateController _gameStateController;
    private readonly ABaseCell _onCell;
    private readonly int _ownerNumber;
    private readonly int _level;
    private readonly Direction _direction;
    private HexCity? _city;

    public CityCreateAction(AGameStateController gameStateController, ABaseCell onCell, int ownerNumber, int level, Direction direction)
    {
        StringID = "CityCreate";
        (_gameStateController, _onCell, _ownerNumber, _level, _direction) = (gameStateController, onCell, ownerNumber, level, direction);
    }

    public bool IsInstant { get; set; }
    public bool SkipBlockingWindows { get; set; }

    protected override bool TryGetAnimation([NotNullWhen(true)] out Tween? tween)
    {
        tween = null;
        var world = _gameStateController.World;
        var owner = (HexPlayer)world.GetPlayerByItsNumber(_ownerNumber)!;
        _city = (HexCity)world.CreateNewCity(owner.CityPreset!, _onCell, _level, owner, _direction);
        // The city is already in the world at this point, so returning false leaves out the growth
        // and nothing else.
        if (IsInstant || !_city.TryGetVisibleModelTransform(out var model))
            return false;
        // The full scale is the target of the tween and must be read before the model is set to
        // zero.
        var scale = model.LocalScale;
        model.LocalScale = Vector3.Zero;
        tween = model.TweenScale(scale, GrowTime);
        return true;
    }

    protected override void HandleActionCompleted()
    {
        if (_city.Exists())
            _gameStateController.World.MapEventAggregator.Trigger(new CityUpdateBorderEvent(_city, BorderIncreased: false));
    }
}
