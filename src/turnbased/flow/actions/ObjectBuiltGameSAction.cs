using Engine.Animation;

namespace Tavu.TurnBasedGame.Map.GameActions;

/// <summary>A new object rises out of the ground. It sinks into it as soon as the action is made, so make it only when it will be played.</summary>
public class ObjectBuiltGameSAction : MoveSingleGraphicSAction
{
    private static readonly Vector3 Depth = new(0, -2.5f, 0);

    private readonly bool _hasSunk;

    public ObjectBuiltGameSAction(IBuildableMapObject mapObject, float time, Ease ease) : this(mapObject, Depth, time, ease) { }

    /// <param name="offset">From where it comes.</param>
    public ObjectBuiltGameSAction(IBuildableMapObject mapObject, Vector3 offset, float time, Ease ease) : base(mapObject, time, -offset, ease)
    {
        StringID = "ObjectBuilt";
        if (!mapObject.IsGraphicVisible() || !mapObject.TryGetModelOnRevealedCell(out var model))
            return;
        model.Position += offset;
        _hasSunk = true;
    }

    protected override bool TryGetAnimation([NotNullWhen(true)] out Tween? tween)
    {
        tween = null;
        return _hasSunk && base.TryGetAnimation(out tween);
    }

    protected override void HandleActionCompleted()
    {
        if (_hasSunk)
            base.HandleActionCompleted();
    }
}
