using Engine.Animation;

namespace Tavu.TurnBasedGame.Map.GameActions;

/// <summary>A new object rises out of the ground. It sinks into it as soon as the action is made, so make it only when it will be played.</summary>
public class ObjectBuiltGameSAction : MoveSingleGraphicSAction
{
    private static readonly Vector3 Depth = new(0, -2.5f, 0);

    public ObjectBuiltGameSAction(IBuildableMapObject mapObject, float time, Ease ease) : this(mapObject, Depth, time, ease) { }

    /// <param name="offset">From where it comes.</param>
    public ObjectBuiltGameSAction(IBuildableMapObject mapObject, Vector3 offset, float time, Ease ease) : base(mapObject, time, -offset, ease)
    {
        StringID = "ObjectBuilt";
        if (mapObject.IsGraphicVisible() && mapObject.TryGetModelOnRevealedCell(out var model))
            model.Position += offset;
    }
}
