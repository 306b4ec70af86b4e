/*
 * Adds one inhabitant to a city, shown where possible as a pooled figure that jumps there. The
 * constructors settle whether the flight may be seen, and TryGetAnimation then builds the tween or
 * refuses. Land gives the figure back and raises the population; the jump calls it on completion,
 * and HandleActionCompleted calls it if that has not happened. The flag _hasLanded keeps the end
 * of the action from counting the same inhabitant again.
 */
using Engine.Animation;
using Engine.Audio;
using Tavu.TurnBasedGame.Map.GameActions;

namespace Map.Presentation;

/// <summary>A new inhabitant hops into a city and counts when it lands. Where nobody sees it, the city just grows.</summary>
public sealed class AddCityPopulationSAction : CustomTweenSequenceAction, IMakeInstantAction
{
    private const float JumpPower = 2;

    private static readonly Vector3 _welcome = new(0.1f, 0.3f, 0.1f);

    private readonly WorldGraphics _worldGraphics;
    private readonly HexCity _targetCity;
    private readonly float _time;
    private readonly Vector3 _fromPosition;
    private readonly Vector3 _toPosition;
    private readonly bool _isValidPosition;
    private SceneObject? _animatedObject;
    private bool _hasLanded;

    /// <param name="time">Of the flight, in seconds.</param>
    public AddCityPopulationSAction(WorldGraphics worldGraphics, HexCity targetCity, float time)
    {
        StringID = "AddCityPopulation";
        (_worldGraphics, _targetCity, _time) = (worldGraphics, targetCity, time);
        // Read once, when the action is made: a cell that is revealed while the action waits on
        // the track does not bring the flight back.
        _isValidPosition = targetCity.BaseCell.IsRevealed;
        _toPosition = targetCity.GetPosition();
    }

    /// <param name="sourceEntity">What feeds it, and where it comes from.</param>
    public AddCityPopulationSAction(WorldGraphics worldGraphics, HexCity targetCity, float time, IMapEntity? sourceEntity) : this(worldGraphics, targetCity, time) =>
        _isValidPosition &= sourceEntity == null || sourceEntity.TryGetParentContainerPosition(out _fromPosition);

    /// <summary>
    /// The start is taken as given here, so only the revealed cell decides whether there is a
    /// flight.
    /// </summary>
    public AddCityPopulationSAction(WorldGraphics worldGraphics, HexCity targetCity, float time, Vector3 fromPosition) : this(worldGraphics, targetCity, time) =>
        _fromPosition = fromPosition;

    public bool IsInstant { get; set; }
    public bool SkipBlockingWindows { get; set; }

    protected override bool TryGetAnimation([NotNullWhen(true)] out Tween? tween)
    {
        tween = null;
        if (!_isValidPosition || IsInstant || !_targetCity.Exists() || !_worldGraphics.Exists())
            return false;
        _animatedObject = _worldGraphics.GetPopulationPool().TakeOut(_worldGraphics.PopulationAnimationTransform!, _fromPosition, Quaternion.Identity);
        var flight = new TweenSequence().Append(_animatedObject.Transform.TweenJump(_toPosition, JumpPower, 1, _time).Eased(Ease.InQuint).OnComplete(Land));
        // Appended behind the jump, so the city bounces after the inhabitant has landed. Without a
        // visible model the jump stands alone.
        if (_targetCity.TryGetVisibleModelTransform(out var model))
            flight.Append(model.TweenPunchScale(_welcome, 0.3f, vibrato: 2, elasticity: 0));
        tween = flight;
        return true;
    }

    /// <summary>A flight that was skipped, or that nobody saw, still brings its inhabitant.</summary>
    protected override void HandleActionCompleted()
    {
        if (!_hasLanded)
            Land();
    }

    private void Land()
    {
        // Set before the checks below, so a landing counts as done even if the city is gone by
        // then.
        _hasLanded = true;
        if (_animatedObject.Exists() && _worldGraphics.Exists())
            _worldGraphics.GetPopulationPool().Recycle(_animatedObject);
        _animatedObject = null;
        if (!_targetCity.Exists())
            return;
        _targetCity.AddPopulation(1);
        // An inhabitant who comes without a tween makes no sound.
        if (Tween != null)
            SoundSystem.Play("FoodBlip");
    }
}
